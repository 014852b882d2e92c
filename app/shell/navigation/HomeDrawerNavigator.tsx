import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { isNimbra } from '@/core/config/featureSwitchboard';
import { MenuDrawer } from '@/messagerie/home/MenuDrawer';
import { MenuNimbra } from '@/nimbra/drawer/MenuNimbra';
import { keyboard } from '@/platform/keyboard';
import { Fallback } from '@/ui/frame/Fallback';
import { Reachable } from '@/ui/frame/Reachable';
import { fill } from '@/ui/styles/shared';
import { isDrawerSwipeable } from './drawerSwipe';
import { HomeTab } from './HomeTab';

const Drawer = createDrawerNavigator();

export function HomeDrawerNavigator() {
  return (
    <Drawer.Navigator
      screenLayout={({ children }) => <WhileDrawer is="closed">{children}</WhileDrawer>}
      drawerContent={() => <Menu />}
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

/** A component, so that opening a screen doesn't draw the menu anew. */
function Menu() {
  return (
    <WhileDrawer is="open">
      <FocusedMenu>
        <MenuDrawer>{isNimbra && <PatientMenu />}</MenuDrawer>
      </FocusedMenu>
    </WhileDrawer>
  );
}

/** Takes the focus each time the drawer opens. An error in the menu leaves the screens. */
function FocusedMenu({ children }: { children: ReactNode }) {
  const isOpen = useDrawerStatus() === 'open';
  const menu = useRef<View>(null);
  useEffect(() => {
    if (isOpen && menu.current) keyboard.enter(menu.current);
  }, [isOpen]);
  return (
    <View ref={menu} tabIndex={-1} style={styles.menu}>
      <Fallback record={isOpen}>{children}</Fallback>
    </View>
  );
}

function PatientMenu() {
  return <MenuNimbra refresh={useDrawerStatus() === 'open'} />;
}

function WhileDrawer({ is, children }: { is: 'open' | 'closed'; children: ReactNode }) {
  return <Reachable when={useDrawerStatus() === is}>{children}</Reachable>;
}

const styles = StyleSheet.create({ menu: { ...fill, outlineWidth: 0 } });
