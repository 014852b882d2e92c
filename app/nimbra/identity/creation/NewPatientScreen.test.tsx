import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteList } from '@/core/navigation/routes';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { backEnd, NO_NETWORK, type Received } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { VigilanceScreen } from '../vigilance/VigilanceScreen';
import { NewPatientScreen } from './NewPatientScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const Stack = createStackNavigator<RouteList>();

const IDENTITY = {
  BirthLastName: 'VARECH',
  BirthFirstName: 'Lou',
  BirthDate: '1980-03-05T00:00:00',
  Sexe: 'F',
  BirthCountry: 'PORTUGAL',
  BirthCodeInsee: '99139',
  BirthCity: 'Porto',
  CityOfResidence: 'Grelot',
  IsConsenting: true,
  ConsentRepresentative: 'Patient',
};

async function press(label: string): Promise<void> {
  fireEvent.press(screen.getAllByLabelText(label).at(-1)!);
  await act(() => settle(2500));
}

test.each([
  ['searched', false],
  ['searched without the town where he lives', true],
])('before each creation the patient is %s, and may be a namesake', async (_, isExtended) => {
  const store = startConnected();
  store.dispatch(setToggleFeatures({ enableExtendedPatientSearch: isExtended }));
  const created: unknown[] = [];
  // Since the first search, a colleague has created a patient of each name.
  const find = ({ query: { birthLastName: BirthLastName } }: Received) =>
    ['colleague', ...created].map((_, index) => ({
      ...IDENTITY,
      BirthLastName,
      Id: index + 1,
      IsUserHabilitedOnPatient: true,
    }));
  backEnd.answers = {
    CreatePatient: ({ body }) => created.push(body) && NO_NETWORK,
    SearchPatientsForVigilance: find,
    // The new patient has no address yet.
    ExtendedSearchPatients: (search) => ({ PatientsVigilance: search.query.lifeCity ? [] : find(search) }),
  };
  renderWithStore(
    <NavigationContainer ref={(reference) => NavigationService.setTopLevelNavigator(reference)}>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        <Stack.Screen
          name="NewPatient"
          getComponent={() => NewPatientScreen}
          initialParams={{ patientInCreation: IDENTITY, onGoBack: () => undefined }}
        />
        <Stack.Screen name="Vigilance" getComponent={() => VigilanceScreen} />
      </Stack.Navigator>
    </NavigationContainer>,
    store,
  );
  await act(() => settle());
  fireEvent.changeText(screen.getByLabelText('Prénom utilisé'), 'Loulou');

  await press('Créer le patient');
  expect([NavigationService.getCurrentRoute(), created.length]).toEqual(['Vigilance', 0]);
  await press('Créer un nouveau patient');

  // A corrected name may be that of somebody else who exists.
  fireEvent.changeText(screen.getByLabelText('Nom de naissance *'), 'VARESC');
  await press('Créer le patient');
  expect([NavigationService.getCurrentRoute(), created.length]).toEqual(['Vigilance', 0]);
  await press('Créer un nouveau patient');

  await press('Créer le patient');
  expect(store.getState().event.toastErrorMessage).toMatch(/peut-être déjà/);
  await press('Créer le patient');
  expect([NavigationService.getCurrentRoute(), created.length]).toEqual(['Vigilance', 1]);

  await press('Créer un nouveau patient');
  expect(screen.getByLabelText('Prénom utilisé')).toHaveDisplayValue('Loulou');
  await press('Créer le patient');
  expect(created).toHaveLength(2);
});
