import { CGUScreen } from '@/auth/cgu/CGUScreen';
import { CreateCodePinScreen } from '@/auth/pin/CreateCodePinScreen';
import { AuthenticationScreen } from '@/auth/sso/AuthenticationScreen';
import { RouteStack, type RouteTable } from './routeTable';
import { noBack, standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  AuthenticationStep: { screen: () => AuthenticationScreen },
  PINCodeStep: { screen: () => CreateCodePinScreen },
  CGUStep: { screen: () => CGUScreen, title: 'CGU' },
};

/** Pairs a device through the single sign-on and a PIN. */
export function PairingStackNavigator() {
  return (
    <RouteStack
      routes={ROUTES}
      screenOptions={{ ...standardHeader('Retour'), title: 'Activation du compte mobile', headerLeft: noBack }}
    />
  );
}
