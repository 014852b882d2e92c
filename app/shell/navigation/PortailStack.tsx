import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { PlaceholderScreen } from '../PlaceholderScreen';
import { PlaceholderTabScreen } from '../PlaceholderTabScreen';
import { RouteStack, type RouteTable } from './routeTable';
import { standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  Portail: {
    screen: () => PlaceholderTabScreen,
    options: { headerTitle: () => <CustomNavigationBar tab="portail" />, headerTitleAlign: 'left' },
  },
  FileActive: { screen: () => PlaceholderScreen, title: 'Patient concerné' },
  Parameters: { screen: () => PlaceholderScreen, title: 'Paramètres' },
};

export function PortailStack() {
  return <RouteStack routes={ROUTES} screenOptions={standardHeader('Retour')} />;
}
