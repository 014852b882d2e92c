import { CGUScreen } from '@/auth/cgu/CGUScreen';
import { EnterCodePinScreen } from '@/auth/pin/EnterCodePinScreen';
import { RouteStack, type RouteTable } from './routeTable';
import { noBack, standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  enterCodePinStep: { screen: () => EnterCodePinScreen, title: 'Code PIN' },
  CGUStep: { screen: () => CGUScreen, title: 'Respect des CGU' },
};

/** Opens a paired device with its PIN. */
export function LoginStackNavigator() {
  return <RouteStack routes={ROUTES} screenOptions={{ ...standardHeader(), headerLeft: noBack }} />;
}
