import { FileActiveScreen } from '@/annuaire/fileActive/FileActiveScreen';
import { PortailScreen } from '@/auth/portail/PortailScreen';
import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { ParameterScreen } from '@/messagerie/settings/ParameterScreen';
import { RouteStack, type RouteTable } from './routeTable';
import { standardHeader } from './standardHeader';

const ROUTES: RouteTable = {
  Portail: {
    screen: () => PortailScreen,
    options: { headerTitle: () => <CustomNavigationBar tab="portail" />, headerTitleAlign: 'left' },
  },
  FileActive: { screen: () => FileActiveScreen, title: 'Patient concerné' },
  Parameters: { screen: () => ParameterScreen, title: 'Paramètres' },
};

export function PortailStack() {
  return <RouteStack routes={ROUTES} screenOptions={standardHeader('Retour')} />;
}
