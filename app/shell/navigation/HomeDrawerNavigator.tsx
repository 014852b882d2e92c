import { createDrawerNavigator } from '@react-navigation/drawer';

import { MenuDrawer } from '@/messagerie/home/MenuDrawer';
import { OnceDrawn } from '@/ui/frame/OnceDrawn';
import { isDrawerSwipeable } from './drawerSwipe';
import { HomeTab } from './HomeTab';

const Drawer = createDrawerNavigator();

export function HomeDrawerNavigator() {
  return (
    <Drawer.Navigator
      drawerContent={() => (
        <OnceDrawn>
          <MenuDrawer />
        </OnceDrawn>
      )}
      screenOptions={({ navigation }) => ({
        headerShown: false,
        drawerStyle: { width: 300 },
        swipeEnabled: isDrawerSwipeable(navigation.getState()),
      })}
    >
      <Drawer.Screen name="HomeTab" component={HomeTab} />
    </Drawer.Navigator>
  );
}
