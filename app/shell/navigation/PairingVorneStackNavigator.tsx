import { ActivationCodeStepScreen } from '@/auth/vorne/ActivationCodeStepScreen';
import { DefinePasswordStepScreen } from '@/auth/vorne/DefinePasswordStepScreen';
import { EnterCodeOtpStepScreen } from '@/auth/vorne/EnterCodeOtpStepScreen';
import { LoginStepScreen } from '@/auth/vorne/LoginStepScreen';
import { PasswordStepScreen } from '@/auth/vorne/PasswordStepScreen';
import { RouteStack, type RouteTable } from './routeTable';
import { noBack, standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  LoginStep: { screen: () => LoginStepScreen, options: { headerLeft: noBack } },
  PasswordStep: { screen: () => PasswordStepScreen },
  ActivationCodeStep: { screen: () => ActivationCodeStepScreen },
  DefinePasswordStep: { screen: () => DefinePasswordStepScreen },
  EnterCodeOtpStep: { screen: () => EnterCodeOtpStepScreen },
};

/** Pairs a device with a login, a password and a one-time code. */
export function PairingVorneStackNavigator() {
  return (
    <RouteStack routes={ROUTES} screenOptions={{ ...standardHeader('Retour'), title: 'Activation du compte mobile' }} />
  );
}
