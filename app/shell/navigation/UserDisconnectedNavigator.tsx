import { isVorne } from '@/core/config/featureSwitchboard';
import { ReceivedCallScreen } from '@/messagerie/visio/ReceivedCallScreen';
import { LoginStackNavigator } from './LoginStackNavigator';
import { LoginVorneStackNavigator } from './LoginVorneStackNavigator';
import { PairingStackNavigator } from './PairingStackNavigator';
import { PairingVorneStackNavigator } from './PairingVorneStackNavigator';
import { RouteStack, type RouteTable } from './routeTable';

const ROUTES: RouteTable = {
  Login: { screen: () => (isVorne ? LoginVorneStackNavigator : LoginStackNavigator) },
  UserPairing: { screen: () => (isVorne ? PairingVorneStackNavigator : PairingStackNavigator) },
  ReceivedCall: { screen: () => ReceivedCallScreen },
};

interface Props {
  appairageRequired: boolean;
}

export function UserDisconnectedNavigator({ appairageRequired }: Props) {
  return (
    <RouteStack
      routes={ROUTES}
      initialRouteName={appairageRequired ? 'UserPairing' : 'Login'}
      screenOptions={{ headerShown: false }}
    />
  );
}
