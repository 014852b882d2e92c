import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import type { ReactNode } from 'react';

import { isNimbra } from '@/core/config/featureSwitchboard';
import { MenuDrawer } from '@/messagerie/home/MenuDrawer';
import { MenuNimbra } from '@/nimbra/drawer/MenuNimbra';
import { Reachable } from '@/ui/frame/Reachable';
import { isDrawerSwipeable } from './drawerSwipe';
import { HomeTab } from './HomeTab';

const Drawer = createDrawerNavigator();

export function HomeDrawerNavigator() {
  return (
    <Drawer.Navigator
      screenLayout={({ children }) => <WhileDrawer is="closed">{children}</WhileDrawer>}
      drawerContent={() => (
        <WhileDrawer is="open">
          <MenuDrawer>{isNimbra && <PatientMenu />}</MenuDrawer>
        </WhileDrawer>
      )}
      screenOptions={({ navigation }) => ({
        headerShown: false,
        drawerStyle: { width: 300 },
        overlayAccessibilityLabel: 'Fermer le menu',
        swipeEnabled: isDrawerSwipeable(navigation.getState()),
      })}
    >
      <Drawer.Screen name="HomeTab" component={HomeTab} />
    </Drawer.Navigator>
  );
}

function PatientMenu() {
  return <MenuNimbra refresh={useDrawerStatus() === 'open'} />;
}

function WhileDrawer({ is, children }: { is: 'open' | 'closed'; children: ReactNode }) {
  return <Reachable when={useDrawerStatus() === is}>{children}</Reachable>;
}
