import { act, fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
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

/** Opens the search for structures, and gives a function that chooses some of them. */
async function openSearch() {
  const navigate = jest.spyOn(NavigationService, 'push');
  await run(() => fireEvent.press(screen.getByLabelText('Nouveau')));
  await run(() => fireEvent.press(screen.getByLabelText("Ajouter une Structure via l'annuaire")));
  const [{ params }] = navigate.mock.lastCall as unknown as [{ params: SelectableListParameters }];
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

test('a failure names those who were not added, and the circle is read again', async () => {
  const answers = [{ Id: 30 }, new Refusal(500)];
  backEnd.answers.PickPersonneMorale = () => answers.shift();
  const choose = await openSearch();
  await choose('Clinique', 'Hôpital', 'Maison');

  expect(creations()).toHaveLength(1);
  expect(store.getState().event.toastErrorMessage).toBe('Échec de l’ajout au cercle de soins : Hôpital, Maison.');
  expect(backEnd.names().at(-1)).toBe('HabilitationsForPatient');
});
