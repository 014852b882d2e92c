import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { isAccueilTab, isDossiersTab, isNimbra } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type MainTab, setMainTab } from '@/core/store/globalStatusSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import type { PictureName } from '@/images/pictures';
import { isOwnAccount } from '@/nimbra/user/accountActedFor';
import { Choice } from '@/ui/checkbox/Choice';
import { useIsNarrow } from '@/ui/frame/useIsNarrow';
import { Picture } from '@/ui/icons/Picture';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { BORDER_GREY, middle, row, WHITE } from '@/ui/styles/shared';
import { loadConversations } from '../boites/inboxActions';
import { showSearchBar } from '../boites/messagerieSlice';

const { firstTabTitle, secondTabTitle, thirdTabTitle = '' } = getAppConfig().messages;
const GREY = '#6b6b6b';

interface Tab {
  name: string;
  route: MainTab;
  icon: PictureName;
}

const PORTAIL: Tab = { name: firstTabTitle, route: 'PortailTab', icon: 'icon-portail-white.png' };
const MESSAGERIE: Tab = { name: secondTabTitle, route: 'MessagerieTab', icon: 'icon-messagerie-white.png' };
const PATIENTS: Tab = { name: thirdTabTitle, route: 'Patients', icon: 'icon-user.png' };

const openTab =
  (route: MainTab): AppThunk =>
  (dispatch) => {
    if (route === 'MessagerieTab') void dispatch(loadConversations());
    if (route !== 'Patients') dispatch(showSearchBar(false));
    dispatch(setMainTab(route));
    NavigationService.navigate(route);
  };

/** The tab bar at the bottom of each main tab's first screen. */
export function HomeMainTabs() {
  const dispatch = useCommonDispatch();
  const isNarrow = useIsNarrow();
  const selectedRoute = useCommonSelector(({ globalStatus }) => globalStatus.selectedMainTabRoute);
  const userRights = useCommonSelector(({ connectedUserInfos }) => connectedUserInfos.userRights);

  // The rights of a colleague, or those of the account before, say nothing of the user's own messaging.
  const areOwnRights = useCommonSelector((state) => state.connectedUserInfos.areRightsOfAccount && isOwnAccount(state));

  const hasMessagerie = !isNimbra || !areOwnRights || Boolean(userRights?.CanAccessConversation);
  // Only a user without the right to messaging who is on its tab is moved. One who is reading a record or the portal
  // stays there.
  const mustLeaveMessagerie = userRights !== null && !hasMessagerie && selectedRoute === 'MessagerieTab';
  useEffect(() => {
    if (!mustLeaveMessagerie) return;
    NavigationService.navigate('PortailTab');
    dispatch(setMainTab('PortailTab'));
  }, [dispatch, mustLeaveMessagerie]);

  // The user's rights decide which tabs there are: without them nothing is shown yet.
  if (isNimbra && !userRights) return null;
  const tabs = [
    ...(isAccueilTab ? [PORTAIL] : []),
    ...(hasMessagerie ? [MESSAGERIE] : []),
    ...(isDossiersTab && userRights?.CanAccessPatientSearch ? [PATIENTS] : []),
  ];
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ name, route, icon }) => {
        const isSelected = route === selectedRoute;
        return (
          <Choice
            key={route}
            role="tab"
            isOn={isSelected}
            label={name.trim()}
            onPress={() => dispatch(openTab(route))}
            style={[styles.tab, isSelected && styles.selected]}
          >
            <Picture name={icon} size={20} color={isSelected ? WHITE : GREY} />
            <Text
              numberOfLines={1}
              style={[styles.label, isNarrow && styles.narrow, isSelected && styles.selectedLabel]}
            >
              {name}
            </Text>
          </Choice>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, height: 50, borderTopWidth: 1, borderTopColor: BORDER_GREY, backgroundColor: WHITE },
  tab: { ...row, ...middle, flex: 1, paddingHorizontal: 2 },
  selected: { backgroundColor: ACCENT_COLOR },
  label: { flexShrink: 1, marginLeft: 5, fontSize: 15, color: GREY },
  narrow: { marginLeft: 4, fontSize: 14 },
  selectedLabel: { color: WHITE },
});
