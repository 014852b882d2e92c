import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { scrollToEnd } from '@/testing/scrollToEnd';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { AlertComponent } from './AlertComponent';
import { formatDateToJson } from './taskDates.rules';
import { TaskScreen } from './TaskScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const mockDrawn = jest.fn();
jest.mock('@/ui/buttons/Touchable', () => {
  const { Touchable } = jest.requireActual('@/ui/buttons/Touchable');
  return {
    Touchable: (props: { label: string }) => {
      mockDrawn(props.label);
      return <Touchable {...props} />;
    },
  };
});

const CHANGE = 'ChangeStatusPatientStepAlertByPatientStepAlertId';

const row = (Id: number) => ({
  Status: 0,
  Receiver: { Id: 7 },
  Alert: { Id, Label: `T${Id}`, DueDate: formatDateToJson(Date.UTC(2030, 0, -Id)) },
});
const listed = () =>
  (screen.UNSAFE_getByType(FlashList).props as { data: { Alert: { Id: number } }[] }).data.map(({ Alert }) => Alert.Id);
const arrive = () => act(() => settle());
const pill = (status: string, id = 1) => screen.getByLabelText(`${status} : changer le statut de T${id}`);

async function open(count: number) {
  const store = startConnected();
  backEnd.answers.SearchAlertsForDashboard = () => ({
    Count: count,
    Alerts: Array.from({ length: count }, (_, index) => row(index + 1)),
  });
  backEnd.answers.GetPatientStepAlertById = ({ query }) => ({ Id: Number(query.alertId) });
  backEnd.answers[CHANGE] = () => HELD;
  renderWithStore(<TaskScreen />, store);
  await arrive();
}

test('with 500 tasks held, a change of status draws one card again', async () => {
  await open(500);
  mockDrawn.mockClear();
  fireEvent.press(pill('A traiter', 2));
  await arrive();
  backEnd.take(CHANGE).answer(true);
  await arrive();
  const cards = mockDrawn.mock.calls.map(([label]: string[]) => /T\d+/.exec(label)?.[0]).filter(Boolean);
  expect(new Set(cards)).toEqual(new Set(['T2']));
});

test.each([
  ['all of them', 110],
  ['those of a page', 25],
])('all tasks are listed, also after one was finished here, if the platform counts %s', async (_, Count) => {
  const tasks = Array.from({ length: 110 }, (__, index) => row(index + 1));
  await open(0);
  backEnd.answers.SearchAlertsForDashboard = ({ query }) => {
    const end = Number(query.page) * Number(query.limit);
    return { Count, Alerts: tasks.slice(end - Number(query.limit), end) };
  };
  backEnd.answers[CHANGE] = ({ query }) => query.newStatus === '1' || tasks.splice(0, 1).length > 0;
  fireEvent(screen.UNSAFE_getByType(FlashList), 'refresh');
  await arrive();
  fireEvent.press(pill('A traiter'));
  await arrive();
  fireEvent.press(pill('En cours'));
  await arrive();
  for (let page = 2; page <= 6; page++) await scrollToEnd();
  expect(listed()).toEqual(tasks.map(({ Alert }) => Alert.Id));
});

test('the list ends also after a whole page of tasks was finished here', async () => {
  const SIZE = 25;
  const tasks = Array.from({ length: 2 * SIZE }, (_, index) => row(index + 1));
  await open(0);
  backEnd.answers.SearchAlertsForDashboard = ({ query }) => ({
    Alerts: tasks.slice((Number(query.page) - 1) * SIZE, Number(query.page) * SIZE),
  });
  backEnd.answers[CHANGE] = ({ query }) => query.newStatus === '1' || tasks.splice(0, 1).length > 0;
  fireEvent(screen.UNSAFE_getByType(FlashList), 'refresh');
  await arrive();
  for (let id = 1; id <= SIZE; id++) {
    fireEvent.press(pill('A traiter', id));
    await arrive();
    fireEvent.press(pill('En cours', id));
    await arrive();
  }
  const countPages = () => backEnd.names().filter((name) => name === 'SearchAlertsForDashboard').length;
  for (let page = 1; page <= 4; page++) await scrollToEnd();
  expect(listed()).toHaveLength(SIZE);
  const count = countPages();
  for (let page = 1; page <= 4; page++) await scrollToEnd();
  expect(countPages()).toBe(count);
});

test('the list goes on while the change of a status is still on its way, also if a task of each page is unreadable', async () => {
  await open(0);
  backEnd.answers.SearchAlertsForDashboard = ({ query }) => ({
    Alerts: Array.from({ length: Number(query.page) < 4 ? 25 : 0 }, (_, index) =>
      index === 8 ? { Alert: null } : row(25 * (Number(query.page) - 1) + index + 1),
    ),
  });
  fireEvent(screen.UNSAFE_getByType(FlashList), 'refresh');
  await arrive();
  fireEvent.press(pill('A traiter', 3));
  fireEvent.press(pill('En cours', 3));
  for (let page = 1; page <= 4; page++) await scrollToEnd();
  expect(listed()).toHaveLength(71);
});

test('quick taps go out in their order, and a refusal returns to the last status that was accepted', async () => {
  await open(2);
  fireEvent.press(pill('A traiter'));
  fireEvent.press(pill('En cours'));
  await arrive();
  expect(screen.queryByText('T1')).toBeNull();

  const first = backEnd.take(CHANGE);
  expect([first.query.newStatus, backEnd.isAsked(CHANGE)]).toEqual(['1', false]);
  first.answer(true);
  await arrive();
  const second = backEnd.take(CHANGE);
  expect(second.query.newStatus).toBe('2');
  second.answer(new Refusal());
  await arrive();
  expect(pill('En cours')).toBeTruthy();
});

test('a status that a colleague has changed meanwhile stays, and the list is loaded again', async () => {
  await open(1);
  backEnd.answers.GetPatientStepAlertById = () => ({ Id: 1, Receivers: [{ UserId: 7, Status: 1 }] });
  backEnd.answers.SearchAlertsForDashboard = () => ({ Count: 1, Alerts: [{ ...row(1), Status: 1 }] });
  fireEvent.press(pill('A traiter'));
  await arrive();
  expect(backEnd.isAsked(CHANGE)).toBe(false);
  expect(pill('En cours')).toBeTruthy();
});

test.each([
  ['of the list can be begun although the platform leaves out the status 0', TaskScreen, undefined],
  ['of a record can be begun although the platform leaves out the status 0', AlertComponent, undefined],
  ['of the list can be begun although the platform writes numbers as texts', TaskScreen, '0'],
  ['of a record can be begun although the platform writes numbers as texts', AlertComponent, '0'],
])('a task %s', async (_, Screen, Status) => {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  const { Alert, Receiver } = row(1);
  const task = { ...Alert, Receivers: [{ UserId: 7, Status }] };
  backEnd.answers = {
    SearchAlertsForDashboard: () => ({ Alerts: [{ Receiver, Alert, Status }] }),
    GetPatientStepAlertsByPatientId: () => [task],
    GetPatientStepAlertById: () => task,
    [CHANGE]: () => true,
  };
  renderWithStore(<Screen />, store);
  await arrive();
  fireEvent.press(pill('A traiter'));
  await arrive();
  expect(backEnd.received.filter(({ name }) => name === CHANGE).map(({ query }) => query.newStatus)).toEqual(['1']);
});

test('a status that was stored without an answer is shown as it was stored', async () => {
  await open(1);
  fireEvent.press(pill('A traiter'));
  await arrive();
  backEnd.answers.SearchAlertsForDashboard = () => ({ Count: 1, Alerts: [{ ...row(1), Status: 1 }] });
  backEnd.take(CHANGE).answer(NO_NETWORK);
  await arrive();
  expect(pill('En cours')).toBeTruthy();
});

test('at night, the filter by date finds the tasks of the day that it shows', async () => {
  jest.setSystemTime(new Date(2026, 11, 28, 0, 30));
  await open(0);
  const due = [new Date(2026, 11, 27, 23, 30), new Date(2026, 11, 28, 0, 10), new Date(2026, 11, 28, 23, 30)];
  backEnd.answers.SearchAlertsForDashboard = () => ({
    Count: due.length,
    Alerts: due.map((date, index) => {
      const { Alert, ...rest } = row(index);
      return { ...rest, Alert: { ...Alert, DueDate: formatDateToJson(date) } };
    }),
  });
  fireEvent.press(screen.getByLabelText(/Dates/));
  fireEvent.press(screen.getByLabelText('Rechercher'));
  await arrive();
  expect(screen.queryAllByText(/^T\d$/).map(({ props }) => props.children)).toEqual(['T2', 'T1']);
  expect(backEnd.received.at(-1)?.query).toMatchObject({
    alertBeginDate: new Date(2026, 11, 28).toISOString(),
    alertEndDate: new Date(2026, 11, 28, 23, 59, 59, 999).toISOString(),
  });
});
