import { createStackNavigator } from '@react-navigation/stack';

import { CGUScreen } from '@/auth/cgu/CGUScreen';
import { CreateCodePinScreen } from '@/auth/pin/CreateCodePinScreen';
import { AuthenticationScreen } from '@/auth/sso/AuthenticationScreen';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

/** Pairs a device through the single sign-on and a PIN. */
export function PairingStackNavigator() {
  return (
    <Stack.Navigator
      initialRouteName="AuthenticationStep"
      screenOptions={{ ...standardHeader('Retour'), title: 'Activation du compte mobile', headerLeft: () => null }}
    >
      <Stack.Screen name="AuthenticationStep" getComponent={() => AuthenticationScreen} />
      <Stack.Screen name="PINCodeStep" getComponent={() => CreateCodePinScreen} />
      <Stack.Screen name="CGUStep" getComponent={() => CGUScreen} options={{ title: 'CGU' }} />
    </Stack.Navigator>
  );
}
