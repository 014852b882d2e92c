import { act, fireEvent, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import type { EventPatientEntry } from './agenda.types';
import { setPatientInEvent } from './agendaSlice';
import { EditEventScreen } from './EditEventScreen';
import { PatientInEventScreen } from './PatientInEventScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const LOU = { Id: 1, LastName: 'ROSEAU', FirstName: 'Lou' };
const EVENT = {
  Id: 9,
  EvenementTypeCode: 'RDV',
  Description: '',
  Users: [{ Id: 7 }],
  Patients: [LOU],
  DateDebut: '2030-04-03T10:00:00Z',
  DateFin: '2030-04-03T10:30:00Z',
};
const ANNEXES = 'GetPatientEventAnnexData';
const CLOSE = 'CloseOrOpenEvenement';
const arrive = () => act(() => settle());

async function open() {
  const store = startConnected();
  backEnd.answers = { GetEvenementById: () => EVENT, [ANNEXES]: () => HELD };
  const navigation = { setParams: jest.fn(), isFocused: () => true, dispatch: jest.fn(), getState: jest.fn() };
  const props = { route: { params: { event: EVENT } }, navigation } as unknown as ScreenProps<'AgendaEditEvent'> &
    ScreenProps<'PatientInEvent'>;
  renderWithStore(
    <>
      <EditEventScreen {...props} />
      <PatientInEventScreen {...props} />
    </>,
    store,
  );
  await arrive();
  const confirm = async () => {
    await act(async () => store.getState().event.actionSheetParams?.callback());
    await arrive();
  };
  return { store, navigation, confirm };
}

test('what is entered about a patient before the event has been read again is added to what it holds about him', async () => {
  const { store, navigation, confirm } = await open();
  fireEvent.press(screen.getByRole('button', { name: /ROSEAU/ }));
  backEnd.take(ANNEXES).answer([{ PatientId: 1, Comment: 'À jeun', SendSmsNotification: false }]);
  await arrive();
  const entry = store.getState().agenda.patientInEvent as EventPatientEntry;
  act(() => void store.dispatch(setPatientInEvent({ ...entry, StatusLabel: 'PRESENT' })));

  backEnd.answers[ANNEXES] = () => [{ PatientId: 1, Comment: 'À jeun', SendSmsNotification: false }];
  act(() => void navigation.setParams.mock.lastCall[0].updateEvent());
  await confirm();
  expect(backEnd.received.at(-1)?.body).toMatchObject({
    patientEventAnnexDatas: [{ Comment: 'À jeun', StatusLabel: 'PRESENT', SendSmsNotification: false }],
  });
});

test('looking at a patient of the event changes nothing in it', async () => {
  await open();
  fireEvent.press(screen.getByRole('button', { name: /ROSEAU/ }));
  await arrive();
  screen.getByText('Retirer le patient');
  fireEvent.press(screen.getByRole('button', { name: 'Clôturer' }));
  await arrive();
  expect(backEnd.names().at(-1)).toBe(CLOSE);
});

test('an event is closed at once, but not over changes that have not been saved', async () => {
  const { store, confirm } = await open();
  const close = async () => {
    fireEvent.press(screen.getByRole('button', { name: 'Clôturer' }));
    await arrive();
    return backEnd.names().filter((name) => name === CLOSE).length;
  };
  fireEvent.changeText(screen.getByLabelText('Description'), 'Patient absent');
  expect(await close()).toBe(0);
  expect(store.getState().event.actionSheetParams?.title).toMatch(/pas enregistrées/);
  await confirm();
  fireEvent.changeText(screen.getByLabelText('Description'), '');
  expect(await close()).toBe(2);
});
