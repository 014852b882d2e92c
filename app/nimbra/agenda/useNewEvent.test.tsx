/*
 * Tests the hook for a new event through small forms that turn its functions into buttons, against
 * a simulated back end. `open` prepares the store and the answers and renders two forms at once;
 * the tests then press buttons, wait with `arrive` and compare the bodies collected in `created`,
 * or the messages in the store. A type is chosen first, since the other buttons work on the draft
 * that this makes.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Button } from 'react-native';

import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { useSubmit } from '@/ui/submit/useSubmit';
import { openPatientRecord } from '../patient/patientVisit';
import { setUserRights } from '../user/connectedUserInfosSlice';
import type { EventPatientEntry } from './agenda.types';
import { setAgendaSelectedDay, setPatientInEvent } from './agendaSlice';
import { CREATION } from './eventForm.rules';
import { EventParticipantsComponent } from './EventParticipantsComponent';
import { createRule, toRuleDay } from './recurrence.rules';
import { useNewEvent } from './useNewEvent';

// Jest hoists this call above the imports, so the modules imported above already get the
// replacement.
jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const LOU = { Id: 1, LastName: 'ROSEAU', FirstName: 'Lou' };
const CREATE = 'EvenementDescription/CreateEvent';
const arrive = () => act(() => settle());
/**
 * Both forms show the same buttons: index 0 is the form below, 1 the one above.
 */
const press = (name: RegExp, index = 0) => fireEvent.press(screen.getAllByRole('button', { name })[index]);

function Form() {
  const { draft, selectType, change, update, createEvent } = useNewEvent();
  const { submit } = useSubmit();
  return (
    <>
      <Button title="Type" onPress={() => void selectType('RDV')} />
      <Button title="Atelier" onPress={() => void selectType('ATELIER')} />
      <Button title="Collègue" onPress={() => change({ Users: [{ Id: 8, FullName: 'Ada' }] })} />
      <Button title="Lieu" onPress={() => change({ Lieu: 'Salle 2' })} />
      <Button title="Série" onPress={() => update({ rule: createRule('2030-01-01') })} />
      <Button title="Valider" onPress={() => void createEvent(submit)} />
      {draft && <EventParticipantsComponent kind={CREATION} {...draft} change={change} />}
    </>
  );
}

/**
 * Opens two forms, as when a notification opens one over another. The store still holds Lou's
 * entry from an earlier one.
 */
async function open() {
  const store = startConnected();
  const created: unknown[] = [];
  const type = { DureeParDefaut: '30', CanBeCreatedInPast: true };
  backEnd.answers.GetAllActiveEvenementTypes = () => ['RDV', 'ATELIER'].map((Code) => ({ ...type, Code }));
  backEnd.answers.GetUserById = () => ({ Id: 7 });
  // `push` returns the new length, which is never 0, so the answer is `{}`: a success without an
  // identifier.
  backEnd.answers[CREATE] = ({ body }) => created.push(body) && {};
  store.dispatch(setUserRights({ CanCreateEventInOwnCalendar: true }));
  store.dispatch(openPatientRecord(LOU));
  // This leftover entry has no `owner` and is marked as removed. A form that took it back would
  // lose Lou.
  store.dispatch(setPatientInEvent({ ...LOU, removed: true }));
  renderWithStore(<>{[<Form key="under" />, <Form key="over" />]}</>, store);
  await arrive();
  return { store, created };
}

test('an event goes to the patient with whom its form opened, with the changes made from that form only', async () => {
  const { store, created } = await open();
  // Pressing the patient puts that form's entry into the store. It is read only afterwards, so
  // that the changes go out with the right `owner`.
  const edit = (form: number, changes: Partial<EventPatientEntry>) => {
    press(/ROSEAU/, form);
    const entry = store.getState().agenda.patientInEvent as EventPatientEntry;
    act(() => void store.dispatch(setPatientInEvent({ ...entry, ...changes })));
  };
  // Another patient is opened before a type is chosen, yet the event must still go to Lou.
  act(() => store.dispatch(openPatientRecord({ Id: 2, LastName: 'AUTRE' })));
  press(/type/i, 0);
  press(/type/i, 1);
  edit(0, { Comment: 'À jeun' });
  edit(1, { Comment: 'Autre rendez-vous' });
  edit(1, { removed: true });
  press(/valider/i, 0);
  await arrive();

  // Lou was removed from the upper form only, so one row is left, and the lower form sends its own
  // comment.
  expect(screen.getAllByRole('button', { name: /ROSEAU/ })).toHaveLength(1);
  expect(created).toMatchObject([{ patientEventAnnexDatas: [{ PatientId: 1, Comment: 'À jeun' }] }]);
});

test.each([
  ['now, although the app has been open for days', undefined, '2030-06-06T09:00:00'],
  ['on the chosen day', '2030-06-20', '2030-06-20T00:00:00'],
])('a new event begins %s', async (_, chosen, start) => {
  const { store, created } = await open();
  if (chosen) act(() => void store.dispatch(setAgendaSelectedDay(chosen)));
  // The clock moves after the forms have opened, so a start remembered from then would fail. Month
  // 5 is June, hence "2030-06-06T09:00:00".
  jest.setSystemTime(new Date(2030, 5, 6, 9));
  press(/type/i);
  press(/valider/i);
  await arrive();
  expect(created).toMatchObject([{ dateDebut: expect.stringContaining(start) }]);
});

test('another type asks before it drops what was entered, and keeps the recipients', async () => {
  const { store, created } = await open();
  const getQuestion = () => store.getState().event.actionSheetParams;
  // The right to one's own calendar covers a single recipient only; this event will have two.
  act(() => void store.dispatch(setUserRights({ CanCreateEventInUsersCalendar: true })));
  press(/type/i);
  press(/collègue/i);
  press(/atelier/i);
  // Changed recipients alone raise no question, because they survive a change of type.
  expect(getQuestion()).toBeNull();

  press(/lieu/i);
  press(/type/i);
  expect(getQuestion()?.title).toMatch(/changer le type/);
  // Refusing keeps the type and the place for the first creation; agreeing, further down, empties
  // the place for the second.
  await act(async () => getQuestion()?.onCancel?.());
  press(/valider/i);
  await arrive();
  press(/type/i);
  await act(async () => getQuestion()?.callback());
  press(/valider/i);
  await arrive();
  expect(created).toMatchObject([
    { codeEvenementType: 'ATELIER', lieu: 'Salle 2', recipientIds: [8, 7] },
    { codeEvenementType: 'RDV', lieu: '', recipientIds: [8, 7] },
  ]);
});

// The answer from `open` holds no identifier, and a series can't name its first event without one.
test('no series is sent for an event that came back without its identifier', async () => {
  const { created } = await open();
  press(/type/i);
  press(/série/i);
  press(/valider/i);
  await arrive();
  expect([created.length, backEnd.received.filter(({ url }) => url.includes('Recurrent'))]).toEqual([1, []]);
});

test('an event that was moved behind the end of its series is not created alone', async () => {
  const { store, created } = await open();
  // The rule starts on 1 January 2030 and ends a day later, on the 2nd. An event that begins on
  // the 3rd lies behind it, so nothing may be sent.
  jest.setSystemTime(new Date(2030, 0, 3, 9));
  press(/type/i);
  press(/série/i);
  press(/valider/i);
  await arrive();
  expect([created, store.getState().event.toastMessage]).toEqual([
    [],
    expect.stringMatching(/récurrence se termine avant/),
  ]);
});

test('after a lost answer only the series is sent again, once the person has agreed', async () => {
  const { store, created } = await open();
  const series = 'CreateEvenementRecurrent';
  const countSeries = () => backEnd.names().filter((name) => name === series).length;
  // With an identifier the series can follow the event; its own request then gets no answer, which
  // leaves open whether it was created.
  backEnd.answers[CREATE] = ({ body }) => created.push(body) && { Id: 9 };
  backEnd.answers[series] = () => NO_NETWORK;
  press(/type/i);
  press(/série/i);
  press(/valider/i);
  await arrive();
  expect(store.getState().event.toastErrorMessage).toMatch(/vérifier .* toute la série/);
  // The second attempt only asks about a duplicate: the count of series requests stays at 1 until
  // the person agrees.
  press(/valider/i);
  expect([store.getState().event.actionSheetParams?.title, countSeries()]).toEqual([
    expect.stringMatching(/doublon/),
    1,
  ]);
  await act(async () => store.getState().event.actionSheetParams?.callback());
  await arrive();
  // One event but two series requests: the retry reuses the event that was already created.
  expect([created.length, countSeries()]).toEqual([1, 2]);
  // The event was moved after its rule was made.
  const { dateDebut } = created[0] as { dateDebut: string };
  // The series must start on the event's own day, not on the 2030-01-01 with which the button made
  // the rule.
  expect(backEnd.received.find(({ name }) => name === series)?.body).toMatchObject({ DateDebut: toRuleDay(dateDebut) });
});
