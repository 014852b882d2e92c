import { act, fireEvent, screen } from '@testing-library/react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd, HELD } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { NO_RIGHTS_ON_FILE, setUserRights, setUserRightsOnPatientFile } from '../user/connectedUserInfosSlice';
import type { EventPatientEntry } from './agenda.types';
import { setPatientInEvent } from './agendaSlice';
import { AgendaEventScreen } from './AgendaEventScreen';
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

async function open(event: object = EVENT) {
  const store = startConnected();
  backEnd.answers = { GetEvenementById: () => event, [ANNEXES]: () => HELD };
  const navigation = { setParams: jest.fn(), isFocused: () => true, dispatch: jest.fn(), getState: jest.fn() };
  const props = { route: { params: { event } }, navigation } as unknown as ScreenProps<'AgendaEditEvent'> &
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
  // The user has no right to change this reminder, for which the patient has no number any more.
  const stored = { PatientId: 1, Comment: 'À jeun', SendSmsNotification: true, NotificationPatientTemporality: 2 };
  const { store, navigation, confirm } = await open();
  fireEvent.press(screen.getByRole('button', { name: /ROSEAU/ }));
  backEnd.take(ANNEXES).answer([stored]);
  await arrive();
  const entry = store.getState().agenda.patientInEvent as EventPatientEntry;
  act(() => void store.dispatch(setPatientInEvent({ ...entry, StatusLabel: 'PRESENT' })));

  backEnd.answers[ANNEXES] = () => [stored];
  // Who came is known only afterwards.
  jest.setSystemTime(new Date('2030-04-04T10:00:00Z'));
  act(() => void navigation.setParams.mock.lastCall[0].updateEvent());
  await confirm();
  expect(backEnd.received.at(-1)?.body).toMatchObject({
    patientEventAnnexDatas: [{ ...stored, StatusLabel: 'PRESENT' }],
  });
});

test('an event is not saved without what it holds about its patients', async () => {
  const { store, navigation, confirm } = await open();
  backEnd.take(ANNEXES).answer(null);
  await arrive();
  // Without a reply the answer is null again.
  backEnd.answers = { GetEvenementById: () => EVENT };
  act(() => void navigation.setParams.mock.lastCall[0].updateEvent());
  await confirm();
  expect(store.getState().event.toastErrorMessage).toMatch(/^Rien n’a été enregistré/);
  expect(backEnd.names()).not.toContain('UpdateEvent');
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

test('whoever deletes events of a series is told how many, and the open patient’s next appointment is read again', async () => {
  const { store, confirm } = await open({ ...EVENT, IdEvenementRecurrent: 4 });
  act(() => store.dispatch(openPatientRecord(LOU)));
  fireEvent.press(screen.getByRole('button', { name: 'Modifier la série' }));
  fireEvent.press(screen.getByRole('button', { name: 'Supprimer' }));
  expect(store.getState().event.actionSheetParams?.title).toMatch(/tous les événements suivants de la série/);
  await confirm();
  expect(backEnd.names().slice(-2)).toEqual([expect.stringMatching(/^Delete/), 'GetPatientSearchByPatientId']);
});

test.each([
  ['the patient takes part', LOU, 'CanManagePatientsEvenements'],
  ['somebody else takes part', { Id: 2 }, 'CanManageCalendar'],
])('above an open record, the right to edit an event in which %s decides', async (_, participant, right) => {
  const isEditable = async (given: string) => {
    const store = startConnected();
    backEnd.answers = { GetEvenementById: () => ({ ...EVENT, Patients: [participant] }) };
    store.dispatch(openPatientRecord(LOU));
    store.dispatch(setUserRights({ [given]: true }));
    store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile: { [given]: true } }));
    const navigation = { setParams: jest.fn(), navigate: jest.fn(), isFocused: () => true };
    const props = { route: { params: { eventId: 9 } }, navigation } as unknown as ScreenProps<'AgendaEvent'>;
    renderWithStore(<AgendaEventScreen {...props} />, store);
    await arrive();
    act(() => void navigation.setParams.mock.lastCall?.[0].editEvent());
    screen.unmount();
    return navigation.navigate.mock.calls.length > 0;
  };
  const rights = ['CanManagePatientsEvenements', 'CanManageCalendar'];
  const editable = [await isEditable(rights[0]), await isEditable(rights[1])];
  expect(rights.filter((_right, index) => editable[index])).toEqual([right]);
});
