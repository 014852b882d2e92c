import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { NavigationState } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';

import { isNimbra } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { MainTab } from '@/core/store/globalStatusSlice';
import { useCommonSelector } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import { conversationsStatusSelector } from '@/messagerie/boites/messagerieSelectors';
import { HeaderConnection } from '@/ui/header/HeaderConnection';
import { MessagerieStack } from './MessagerieStack';
import { PatientStack } from './PatientStack';
import { PortailStack } from './PortailStack';
import { DrawsHiddenTabs, screenLayout } from './screenLayout';
import { followMove, type Origins, type TabsPlace } from './wayBack.rules';

const Tab = createBottomTabNavigator();

const getSelectedTab = () => store.getState().globalStatus.selectedMainTabRoute;

/** The main tabs. All are mounted at the start, so that a route of any tab can be opened by its name. */
export function HomeTab() {
  const [homeMainTab] = useState(() =>
    isNimbra || getSelectedTab() !== 'Patients' ? getSelectedTab() : 'MessagerieTab',
  );
  const follow = useWayBack(homeMainTab);
  return (
    <OneByOne>
      <NetworkStrip />
      <Tab.Navigator
        initialRouteName={homeMainTab}
        backBehavior="none"
        // The first screens of the tabs draw the visible tab bar.
        tabBar={() => null}
        screenOptions={{ headerShown: false, lazy: false }}
        screenLayout={screenLayout}
        screenListeners={{ state: ({ data }) => follow(data.state) }}
      >
        <Tab.Screen name="MessagerieTab" getComponent={() => MessagerieStack} />
        <Tab.Screen name="PortailTab" getComponent={() => PortailStack} />
        {isNimbra && <Tab.Screen name="Patients" getComponent={() => PatientStack} />}
      </Tab.Navigator>
    </OneByOne>
  );
}

/** How long the inbox's state must stay the same before the hidden tabs are drawn, in milliseconds. */
const A_MOMENT = 700;

/**
 * Draws the hidden tabs once the inbox, which most people see first, has had a moment to show its rows or to wait for
 * them.
 */
function OneByOne({ children }: { children: ReactNode }) {
  const [isQuiet, setIsQuiet] = useState(false);
  const status = useCommonSelector(conversationsStatusSelector);
  useEffect(() => {
    if (isQuiet) return undefined;
    const timer = setTimeout(() => setIsQuiet(true), A_MOMENT);
    return () => clearTimeout(timer);
  }, [isQuiet, status]);
  return <DrawsHiddenTabs value={isQuiet}>{children}</DrawsHiddenTabs>;
}

/** Says above all screens that the network is lost. A screen that keeps its content would otherwise look connected. */
function NetworkStrip() {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  return <HeaderConnection isConnected={isOnline} />;
}

function toPlace({ index, routes }: NavigationState): TabsPlace {
  const screens = routes.map(({ name, state }) => [name, state?.routes.slice(1).map(({ key }) => key)]);
  return { shown: routes[index].name, screens: Object.fromEntries(screens) };
}

/** Leads back to the tab from which a screen was opened, once that screen closes. */
function useWayBack(firstTab: MainTab): (state: NavigationState) => void {
  const last = useRef({
    place: { shown: firstTab, screens: {} } as TabsPlace,
    origins: {} as Origins,
    selected: firstTab,
  });
  return (state) => {
    const [place, selected] = [toPlace(state), getSelectedTab()];
    // After the user has chosen another tab himself, closing a screen no longer leads back to an earlier tab.
    const before =
      selected === last.current.selected
        ? last.current
        : { place: { ...last.current.place, shown: selected }, origins: {} };
    const { origins, leadsTo } = followMove(before.place, place, before.origins, selected);
    // The way back to a tab isn't a call from the one that it leaves.
    last.current = { place: { ...place, shown: leadsTo ?? place.shown }, origins, selected };
    if (leadsTo) NavigationService.navigate(leadsTo as MainTab);
  };
}
