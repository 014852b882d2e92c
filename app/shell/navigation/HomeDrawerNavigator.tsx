import { createDrawerNavigator } from '@react-navigation/drawer';

import { MenuDrawer } from '@/messagerie/home/MenuDrawer';
import { OnceDrawn } from '@/ui/frame/OnceDrawn';
import { isDrawerSwipeable } from './drawerSwipe';
import { HomeTab } from './HomeTab';

const Drawer = createDrawerNavigator();

interface Props {
  homeMainTab: string;
}

export function HomeDrawerNavigator({ homeMainTab }: Props) {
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
      <Drawer.Screen name="HomeTab">{() => <HomeTab homeMainTab={homeMainTab} />}</Drawer.Screen>
    </Drawer.Navigator>
  );
}
