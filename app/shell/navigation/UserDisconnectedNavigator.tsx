import { createStackNavigator } from '@react-navigation/stack';

import { isVorne } from '@/core/config/featureSwitchboard';
import { PlaceholderScreen } from '../PlaceholderScreen';
import { LoginStackNavigator } from './LoginStackNavigator';
import { LoginVorneStackNavigator } from './LoginVorneStackNavigator';
import { PairingStackNavigator } from './PairingStackNavigator';
import { PairingVorneStackNavigator } from './PairingVorneStackNavigator';

const Stack = createStackNavigator();

interface Props {
  appairageRequired: boolean;
}

export function UserDisconnectedNavigator({ appairageRequired }: Props) {
  return (
    <Stack.Navigator
      initialRouteName={appairageRequired ? 'UserPairing' : 'Login'}
      screenOptions={{ headerShown: false }}
    >
      <Stack.Screen name="Login" getComponent={() => (isVorne ? LoginVorneStackNavigator : LoginStackNavigator)} />
      <Stack.Screen
        name="UserPairing"
        getComponent={() => (isVorne ? PairingVorneStackNavigator : PairingStackNavigator)}
      />
      <Stack.Screen name="ReceivedCall" getComponent={() => PlaceholderScreen} />
    </Stack.Navigator>
  );
}
