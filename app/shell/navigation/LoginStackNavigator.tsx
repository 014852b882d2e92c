import { createStackNavigator } from '@react-navigation/stack';

import { CGUScreen } from '@/auth/cgu/CGUScreen';
import { EnterCodePinScreen } from '@/auth/pin/EnterCodePinScreen';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

/** Opens a paired device with its PIN. */
export function LoginStackNavigator() {
  return (
    <Stack.Navigator
      initialRouteName="enterCodePinStep"
      screenOptions={{ ...standardHeader(), headerLeft: () => null }}
    >
      <Stack.Screen name="enterCodePinStep" getComponent={() => EnterCodePinScreen} options={{ title: 'Code PIN' }} />
      <Stack.Screen name="CGUStep" getComponent={() => CGUScreen} options={{ title: 'Respect des CGU' }} />
    </Stack.Navigator>
  );
}
