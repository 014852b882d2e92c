import { act, fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setHabilitationsRefresh } from '@/core/store/eventSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import type { SelectableListParameters } from '@/ui/list/SelectableListScreen';
import { openPatientRecord } from '../patient/patientVisit';
import { ChangeHabilitationsScreen } from './ChangeHabilitationsScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

let store: ReturnType<typeof startConnected>;

async function run(action: () => unknown) {
  await act(async () => void action());
  await act(() => settle());
}
const creations = () => backEnd.received.filter(({ name }) => name === 'CreatePatientUserHabilitation');

/** Opens the search for structures, and gives the parameters of its screen. */
async function openStructures() {
  const navigate = jest.spyOn(NavigationService, 'push');
  await run(() => fireEvent.press(screen.getByLabelText('Nouveau')));
  await run(() => fireEvent.press(screen.getByLabelText("Ajouter une Structure via l'annuaire")));
  const [{ params }] = navigate.mock.lastCall as unknown as [{ params: SelectableListParameters }];
  return params;
}

/** Opens the search for structures, and gives a function that chooses some of them. */
async function openSearch() {
  const params = await openStructures();
  return (...names: string[]) =>
    run(() => params.validateFunction(names.map((FullName) => ({ FullName, entry: { FullName } }))));
}

beforeEach(async () => {
  store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  backEnd.answers = {
    HabilitationsForPatient: () => [{ Id: 5, Domain: 0, Name: 'Dr Brume' }],
    CreatePatientUserHabilitation: () => ({ Id: 6 }),
  };
  renderWithStore(<ChangeHabilitationsScreen />, store);
  await run(() => undefined);
});
afterEach(() => jest.restoreAllMocks());

test('an addition under way goes to its own patient, and fills no other circle', async () => {
  backEnd.answers.PickPersonneMorale = () => HELD;
  const choose = await openSearch();
  await choose('Clinique');
  await run(() => store.dispatch(openPatientRecord({ Id: 2 })));
  await run(() => backEnd.take('PickPersonneMorale').answer({ Id: 30 }));

  expect(creations().map(({ body }) => body)).toEqual([{ patientId: 1, userId: 30 }]);
  expect(store.getState().patient.patientHabilitations).toEqual([]);
});

test('a choice made after the record was left sends nothing', async () => {
  const choose = await openSearch();
  await run(() => store.dispatch(openPatientRecord({ Id: 2 })));
  backEnd.received = [];
  await choose('Clinique');
  expect(backEnd.names()).toEqual([]);
});

test('who holds only a module of the record is offered for the circle, its members are not', async () => {
  backEnd.answers.HabilitationsForPatient = () =>
    ['member', 'holder'].map((FunctionalId, Domain) => ({
      Id: Domain + 5,
      Domain,
      User: { Id: Domain, FunctionalId },
    }));
  backEnd.answers.SearchStructuresAsUsersByCriterias = () => [{ FunctionalId: 'member' }, { FunctionalId: 'holder' }];
  await run(() => store.dispatch(setHabilitationsRefresh(true)));
  const { searchFunction, searchCriterias } = await openStructures();
  const criterias = searchCriterias?.map((one) => (one.value === 'nom' ? { ...one, data: 'Clinique' } : one));
  expect(await searchFunction?.(criterias as never)).toMatchObject([{ FunctionalId: 'holder' }]);
});

test('a failure names those who were not added, and the circle is read again', async () => {
  const answers = [{ Id: 30 }, new Refusal(500)];
  backEnd.answers.PickPersonneMorale = () => answers.shift();
  const choose = await openSearch();
  await choose('Clinique', 'Hôpital', 'Maison');

  expect(creations()).toHaveLength(1);
  expect(store.getState().event.toastErrorMessage).toBe('Échec de l’ajout au cercle de soins : Hôpital, Maison.');
  expect(backEnd.names().at(-1)).toBe('HabilitationsForPatient');
});

test('the details of an entry name the profession of its person, not that of the colleague who has added him', async () => {
  const Creator = { Id: 7, ProfessionLabel: 'Médecin' };
  backEnd.answers.HabilitationsForPatient = () => [{ Id: 6, Name: 'Pharmacie', FreeOrganization: {}, Creator }];
  await run(() => store.dispatch(setHabilitationsRefresh(true)));
  await run(() => fireEvent.press(screen.getByLabelText(/^Pharmacie/)));
  expect(screen.getByText('Pas de profession')).toBeTruthy();
});
