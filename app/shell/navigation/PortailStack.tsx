import { FileActiveScreen } from '@/annuaire/fileActive/FileActiveScreen';
import { RecherchePatientBox } from '@/annuaire/fileActive/RecherchePatientBox';
import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { PlaceholderScreen } from '../PlaceholderScreen';
import { PlaceholderTabScreen } from '../PlaceholderTabScreen';
import { RouteStack, type RouteTable } from './routeTable';
import { standardHeader } from './standardHeader';

function PortailPlaceholder() {
  return (
    <>
      <RecherchePatientBox />
      <PlaceholderTabScreen />
    </>
  );
}

const ROUTES: RouteTable = {
  Portail: {
    screen: () => PortailPlaceholder,
    options: { headerTitle: () => <CustomNavigationBar tab="portail" />, headerTitleAlign: 'left' },
  },
  FileActive: { screen: () => FileActiveScreen, title: 'Patient concerné' },
  Parameters: { screen: () => PlaceholderScreen, title: 'Paramètres' },
};

export function PortailStack() {
  return <RouteStack routes={ROUTES} screenOptions={standardHeader('Retour')} />;
}
