import { LoginScreen } from '@/auth/vorne/LoginScreen';
import { RouteStack, type RouteTable } from './routeTable';

const ROUTES: RouteTable = { LoginScreen: { screen: () => LoginScreen } };

/** Opens a paired device with the password. */
export function LoginVorneStackNavigator() {
  return <RouteStack routes={ROUTES} screenOptions={{ headerShown: false }} />;
}
