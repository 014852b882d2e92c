import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteList } from '@/core/navigation/routes';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { openCreationPatient } from '@/messagerie/conversation/patientFileActions';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle as letArrive, startConnected } from '@/testing/startStore';
import { SubmitFrame } from '@/ui/submit/SubmitFrame';
import { NewPatientScreen } from '../creation/NewPatientScreen';
import { setUserRights } from '../../user/connectedUserInfosSlice';
import { SearchVigilanceScreen } from './SearchVigilanceScreen';
import { VigilanceScreen } from './VigilanceScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const Tab = createBottomTabNavigator();
const Stack = createStackNavigator<RouteList>();
let store: ReturnType<typeof startConnected>;

const Patients = () => (
  <Stack.Navigator
    screenOptions={{ animation: 'none' }}
    screenLayout={({ children }) => <SubmitFrame>{children}</SubmitFrame>}
  >
    <Stack.Screen name="PatientsList">{() => null}</Stack.Screen>
    <Stack.Screen name="SearchVigilance" getComponent={() => SearchVigilanceScreen} />
    <Stack.Screen name="Vigilance" getComponent={() => VigilanceScreen} />
    <Stack.Screen name="NewPatient" getComponent={() => NewPatientScreen} />
  </Stack.Navigator>
);

const settle = () => act(() => letArrive(3000));
const field = (label: string) => screen.getByLabelText(label);

async function press(label: string, wait = settle): Promise<void> {
  fireEvent.press(screen.getByLabelText(label));
  await wait();
}

async function search(lastName: string, firstName: string, wait = settle): Promise<void> {
  fireEvent.changeText(field('Nom'), lastName);
  fireEvent.changeText(field('Prénom'), firstName);
  await press('Rechercher', wait);
}

beforeEach(async () => {
  store = startConnected();
  store.dispatch(setToggleFeatures({ enableExtendedPatientSearch: true }));
  store.dispatch(setUserRights({ CanCreatePatients: true }));
  renderWithStore(
    <NavigationContainer
      ref={(reference) => NavigationService.setTopLevelNavigator(reference)}
      navigationInChildEnabled
    >
      <Tab.Navigator screenOptions={{ headerShown: false, lazy: false }}>
        <Tab.Screen name="MessagerieTab">{() => null}</Tab.Screen>
        <Tab.Screen name="Patients" component={Patients} />
      </Tab.Navigator>
    </NavigationContainer>,
    store,
  );
  await settle();
});

test('a search without an answer is not called a saved entry', async () => {
  act(() => NavigationService.navigate('SearchVigilance'));
  backEnd.answers.ExtendedSearchPatients = () => NO_NETWORK;
  await search('VARECH', 'Elodie', () => act(() => letArrive()));
  expect(store.getState().event.toastErrorMessage).toBe('Une erreur est survenue.');
});

test('a creation begun over another one starts empty, and leaves that one as it was', async () => {
  act(() => NavigationService.navigate('SearchVigilance'));
  await search('VARECH', 'Elodie');
  expect(NavigationService.getCurrentRoute()).toBe('NewPatient');

  // A notification leads to a message, for which another patient is created.
  act(() => NavigationService.navigate('MessagerieTab'));
  act(() => void store.dispatch(openCreationPatient()));
  await settle();
  expect(field('Nom').props.value).toBe('');
  backEnd.answers.ExtendedSearchPatients = () => [
    { Id: 5, BirthLastName: 'ALGUE', BirthFirstName: 'Zoé', LastName: 'ZINC', IsUserHabilitedOnPatient: true },
  ];
  await search('ALGE', 'Zoe');
  await press('Sélectionner le dossier');

  // The patient chooser below looks for the chosen patient, not for what was typed.
  expect(store.getState().patientMs.searchText).toBe('Zoé ZINC');
  const searches = backEnd.received.filter(({ name }) => name === 'GetListePatientsParMotsClefs');
  expect(searches.map(({ query }) => query.motsClefs)).toEqual(['Zoé ZINC']);

  act(() => NavigationService.navigate('Patients'));
  expect(NavigationService.getCurrentRoute()).toBe('NewPatient');
  expect(field('Nom de naissance *').props.value).toBe('VARECH');
});

test('a patient of the directory is taken over only once it is known who gives the consent', async () => {
  store.dispatch(setToggleFeatures({}));
  const params: RouteList['Vigilance'] = {
    isNimbra: true,
    listPatientVigilance: [{ Id: 5, IsFromExternalBase: true }],
    patientInCreation: {},
    onGoBack: () => undefined,
  };
  act(() => NavigationService.navigate({ name: 'Vigilance', params }));
  await press("Créer depuis l'annuaire");
  fireEvent(screen.getByLabelText(/^J'atteste/), 'valueChange', true);
  expect(field('Valider')).toBeDisabled();
  fireEvent(screen.getByLabelText(/^Consentement pour/), 'returnSelected', 'Autre');
  expect(field('Valider')).toBeDisabled();
  fireEvent.changeText(field('Autre (précisez)'), 'Voisine');
  expect(field('Valider')).toBeEnabled();
});
