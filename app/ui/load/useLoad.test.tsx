import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { setNotesRefresh, setToastErrorMessage } from '@/core/store/eventSlice';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { store } from '@/core/store/storeReference';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { renderWithStore } from '@/testing/renderWithStore';
import { startConnected } from '@/testing/startStore';
import { LoadedList } from './LoadedList';
import { QuietLoads, useLoad } from './useLoad';

/** The requests that wait for an answer; calling one without notes makes it fail. */
let questions: ((notes?: string[]) => void)[];
const ask = () => new Promise<string[] | undefined>((resolve) => questions.push(resolve));
const answer = (index: number, notes?: string[]) => act(async () => questions[index](notes));
const dispatch = (action: { type: string }) => act(async () => void store.dispatch(action));
const toast = () => store.getState().event.toastErrorMessage;

function Notes({ failure }: { failure?: string }) {
  const load = useLoad({ name: 'notes', ask, refreshOn: 'notesRefresh', failure });
  return <LoadedList load={load} items={load.value ?? []} renderItem={(note) => <Text>{note}</Text>} />;
}

beforeEach(() => {
  questions = [];
});

test('a failure is not an empty list, and a failed reload keeps the rows', async () => {
  renderWithStore(<Notes />);
  await answer(0);
  expect(screen.queryByText(/Aucun élément/)).toBeNull();
  fireEvent.press(screen.getByText('Réessayer'));
  await answer(1, ['TA < 10']);

  await dispatch(setNotesRefresh(true));
  expect(store.getState().event.notesRefresh).toBe(false);
  await answer(2);
  expect(screen.getByText('TA < 10')).toBeTruthy();
  expect(screen.getByText('Réessayer')).toBeTruthy();
  expect(toast()).toMatch('actualisées');
  expect(questions).toHaveLength(3);
});

test('a list that is loaded again after a failed save leaves the message about the save', async () => {
  renderWithStore(<Notes />);
  await answer(0, ['TA < 10']);
  await dispatch(setToastErrorMessage('Raté'));
  await dispatch(setNotesRefresh(true));
  await answer(1);
  expect(toast()).toBe('Raté');
});

test('nothing of the former account is shown, whenever it comes', async () => {
  renderWithStore(<Notes />, startConnected());
  await answer(0, ['de Brume']);
  await dispatch(setNotesRefresh(true));
  await dispatch(setUserAgirAuNomDe(8));
  await answer(1, ['de Brume']);
  expect(screen.queryByText('de Brume')).toBeNull();
  await answer(2, ['de Tisane']);
  expect(screen.getByText('de Tisane')).toBeTruthy();
});

test('without network it says so, and loads when the network returns', async () => {
  const started = startConnected();
  started.dispatch(setInternetConnection(false));
  renderWithStore(<Notes />, started);
  expect(screen.getByText('Non disponible hors-connexion.')).toBeTruthy();
  expect(questions).toHaveLength(0);
  await dispatch(setInternetConnection(true));
  expect(questions).toHaveLength(1);
});

test.each([
  [false, 'Raté'],
  [true, null],
])('quiet: %s, the toast is %s', async (isQuiet, shown) => {
  renderWithStore(
    <QuietLoads value={isQuiet}>
      <Notes failure="Raté" />
    </QuietLoads>,
  );
  await answer(0);
  expect(toast()).toBe(shown);
});
