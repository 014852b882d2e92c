import { createStackNavigator } from '@react-navigation/stack';

import { PlaceholderScreen } from '../PlaceholderScreen';
import { HomeDrawerNavigator } from './HomeDrawerNavigator';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

interface Props {
  /** The main tab to open on. */
  homeMainTab: string;
}

export function UserConnectedNavigator({ homeMainTab }: Props) {
  return (
    <Stack.Navigator initialRouteName="Home" screenOptions={{ ...standardHeader(' '), gestureEnabled: false }}>
      <Stack.Screen name="Home" options={{ headerShown: false }}>
        {() => <HomeDrawerNavigator homeMainTab={homeMainTab} />}
      </Stack.Screen>
      <Stack.Screen name="ReceivedCall" getComponent={() => PlaceholderScreen} options={{ headerShown: false }} />
      <Stack.Screen name="Absence" getComponent={() => PlaceholderScreen} />
    </Stack.Navigator>
  );
}
