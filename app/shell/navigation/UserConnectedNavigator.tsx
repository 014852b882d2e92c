import { ReceivedCallScreen } from '@/messagerie/visio/ReceivedCallScreen';
import { HomeDrawerNavigator } from './HomeDrawerNavigator';
import { RouteStack, type RouteTable } from './routeTable';
import { standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  Home: { screen: () => HomeDrawerNavigator, options: { headerShown: false } },
  ReceivedCall: { screen: () => ReceivedCallScreen, options: { headerShown: false } },
};

export function UserConnectedNavigator() {
  return <RouteStack routes={ROUTES} screenOptions={{ ...standardHeader(' '), gestureEnabled: false }} />;
}
