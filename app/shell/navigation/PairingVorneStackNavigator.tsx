import { createStackNavigator } from '@react-navigation/stack';

import { ActivationCodeStepScreen } from '@/auth/vorne/ActivationCodeStepScreen';
import { DefinePasswordStepScreen } from '@/auth/vorne/DefinePasswordStepScreen';
import { EnterCodeOtpStepScreen } from '@/auth/vorne/EnterCodeOtpStepScreen';
import { LoginStepScreen } from '@/auth/vorne/LoginStepScreen';
import { PasswordStepScreen } from '@/auth/vorne/PasswordStepScreen';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

/** Pairs a device with a login, a password and a one-time code. */
export function PairingVorneStackNavigator() {
  return (
    <Stack.Navigator
      initialRouteName="LoginStep"
      screenOptions={{ ...standardHeader('Retour'), title: 'Activation du compte mobile' }}
    >
      <Stack.Screen name="LoginStep" getComponent={() => LoginStepScreen} options={{ headerLeft: () => null }} />
      <Stack.Screen name="PasswordStep" getComponent={() => PasswordStepScreen} />
      <Stack.Screen name="ActivationCodeStep" getComponent={() => ActivationCodeStepScreen} />
      <Stack.Screen name="DefinePasswordStep" getComponent={() => DefinePasswordStepScreen} />
      <Stack.Screen name="EnterCodeOtpStep" getComponent={() => EnterCodeOtpStepScreen} />
    </Stack.Navigator>
  );
}
