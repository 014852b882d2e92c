import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

import type { ConversationLight } from '@/api/conversation.types';
import { setListActeursPatient } from '@/annuaire/lists/professionnelsSlice';
import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { scrollToEnd } from '@/testing/scrollToEnd';
import { settle, startConnected } from '@/testing/startStore';
import { loadConversations } from '../boites/inboxActions';
import { getConversationKey } from '../boites/inbox.rules';
import { changeBoite } from '../boites/messagerieSlice';
import * as rules from './rows/row.rules';
import { ListeConversations } from './ListeConversations';

const LISTING = '/api/v2/conversations';

async function open(answer: () => unknown) {
  const store = startConnected();
  store.dispatch(setConfigurationFrontFromServeur({ common: { conversationTypes: ['Conversation'] } }));
  backEnd.answers = { [LISTING]: answer };
  renderWithStore(<ListeConversations triDateDerniereActivite />, store);
  await act(() => settle());
  return store;
}

const listing = (...data: ConversationLight[]) => ({ data });
const getRows = () => screen.queryAllByRole('button').map(({ props }) => String(props.accessibilityLabel));

test('the list tells loading, failure and emptiness apart, and a failure can be tried again', async () => {
  await open(() => HELD);
  expect(screen.getByText('Chargement des messages…')).toBeTruthy();

  backEnd.answers[LISTING] = () => listing();
  await act(async () => {
    backEnd.take(LISTING).answer(new Refusal());
    await settle();
  });
  fireEvent.press(screen.getByText('Réessayer'));
  await act(() => settle());
  expect(screen.getByText('Aucun élément pour le moment…')).toBeTruthy();
});

test('the mails of all inboxes are shown while one of them has an address', async () => {
  const store = await open(() => listing());
  const mail = aRow(1, { type: 'MSS', source: 'MSS' });
  backEnd.answers['/api/v2/mails'] = () => listing(mail);
  const common = { conversationTypes: ['Conversation'], mailTypes: ['MSS'] };
  const { listeDelegants } = store.getState().userConnectionInfos;
  await act(async () => {
    store.dispatch(setConfigurationFrontFromServeur({ common }));
    // The last message that was read belongs to a colleague without an address.
    store.dispatch(setUserConnectionInfos({ emailMssPsIdentifie: null }));
    store.dispatch(changeBoite({ name: 'MSS', menu: 'MSS', options: { type: 'MSS' } }));
    await settle();
  });
  expect(getRows()).toHaveLength(1);

  const withoutAddress = listeDelegants.map((each) => ({ ...each, emailMSS: null }));
  act(() => void store.dispatch(setUserConnectionInfos({ listeDelegants: withoutAddress })));
  expect(screen.getByText(/Vous n'avez pas encore activé votre profil MSSanté/)).toBeTruthy();
});

test('a live event draws the row that has changed, and no other', async () => {
  const rows = [aRow(1), aRow(2, { titre: 'Radio' }), aRow(3, { titre: 'Vaccin' })];
  const store = await open(() => listing(...rows));
  expect(getRows()).toHaveLength(3);

  const drawn = jest.spyOn(rules, 'describeRow');
  rows[1] = { ...rows[1], sousTitre: 'La radio est arrivée', estLue: false };
  await act(async () => {
    void store.dispatch(loadConversations());
    await settle();
  });
  expect(getRows()[1]).toMatch(/^non lu, Radio, .*, La radio est arrivée/);
  expect(drawn.mock.calls.map(([{ titre }]) => titre)).toEqual(['Radio']);

  // The newest row comes to the top. The rows below it move, but aren't rendered again.
  drawn.mockClear();
  rows[2] = { ...rows[2], date: new Date().toISOString() };
  await act(async () => {
    void store.dispatch(loadConversations());
    await settle();
  });
  expect(store.getState().messagerie.conversations?.[0].titre).toBe('Vaccin');
  expect([...new Set(drawn.mock.calls.map(([{ titre }]) => titre))]).toEqual(['Vaccin']);
  drawn.mockRestore();
});

test('nulls are drawn as nothing, and a row that can’t be drawn falls back to its texts, alone', async () => {
  const nulls = { sousTitre: null, destinataires: null, archivee: null, areMembersInactive: null };
  const unreadable = aRow(3, { titre: 'Vaccin', sousTitre: 'Rappel', destinataires: 7 as never });
  const silence = jest.spyOn(console, 'error').mockImplementation();
  await open(() => listing(aRow(1, { ...nulls, titre: 'Radio' }), aRow(2, { ...nulls, titre: null }), unreadable));
  silence.mockRestore();
  expect(screen.getAllByRole('button').filter(({ props }) => props.accessibilityActions)).toHaveLength(2);
  expect(getRows()).toContainEqual(expect.stringMatching(/^Radio, \d/));
  expect(getRows()).toContain('Vaccin\nRappel');
});

test.each([
  [130, State.END, 'Archivée'],
  [-130, State.END, 'Marquée comme non lue'],
  [60, State.END, null],
  [130, State.CANCELLED, null],
])('a swipe of %i points that ends in state %i says %p', async (translationX, state, toast) => {
  const store = await open(() => listing(aRow(1)));
  await act(async () => {
    fireGestureHandler(getByGestureTestId(`swipe ${getConversationKey(aRow(1))}`), [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationX: 20 },
      { translationX },
      { state, translationX },
    ]);
    await settle();
  });
  expect(store.getState().event.toastMessage || null).toBe(toast);
});

test('whoever can’t swipe archives by an action of the row, or opens its menu', async () => {
  const store = await open(() => listing(aRow(1), aRow(2, { titre: 'Radio' })));
  const [first, second] = screen.getAllByRole('button');
  fireEvent(second, 'longPress');
  expect(screen.getByText('Ajouter aux favoris')).toBeTruthy();
  fireEvent(first, 'accessibilityAction', { nativeEvent: { actionName: 'right' } });
  expect(store.getState().event.toastMessage).toBe('Archivée');
  expect(screen.queryByText('Pansement')).toBeNull();
  await act(() => settle());
});

test('the icon of a patient turns over at once, and back when the server refuses', async () => {
  const store = await open(() => listing(aRow(1, { patientIppr: '0042', patientLibelle: 'Jeanne ORVAL' })));
  act(() => void store.dispatch(setListActeursPatient([])));
  backEnd.answers.GetPatientsSuivisParProfessionnel = () => [];
  backEnd.answers.AjouterActeurPatientPS = () => HELD;
  fireEvent.press(screen.getByLabelText('Suivre Jeanne ORVAL'));
  await act(() => settle());
  expect(screen.getByLabelText('Ne plus suivre Jeanne ORVAL')).toBeTruthy();
  await act(async () => {
    backEnd.take('AjouterActeurPatientPS').answer(new Refusal());
    await settle();
  });
  expect(screen.getByLabelText('Suivre Jeanne ORVAL')).toBeTruthy();
});

test('a short inbox is asked for its end only once somebody scrolls there', async () => {
  const sizes: unknown[] = [];
  await open(() => {
    sizes.push((backEnd.received.at(-1)?.body as { pageSize: number }).pageSize);
    return listing(...Array.from({ length: 14 }, (_, index) => aRow(index)));
  });
  expect(screen.UNSAFE_getByType(FlashList).props.onEndReached).toBeUndefined();
  for (let count = 0; count < 3; count += 1) await scrollToEnd();
  expect(sizes).toEqual([15, 30]);
});

test.each([
  ['whose pages are full', 0],
  ['that leaves out a row of each page', 1],
])('the messages about a patient are found behind many newer ones of hidden types, by a server %s', async (_, left) => {
  const rows = Array.from({ length: 75 }, (__, index) => aRow(index, index < 70 ? { type: 'Resultat' } : {}));
  const store = startConnected();
  store.dispatch(setToggleFeatures({ isDisplayPreferenceResultat: false }));
  store.dispatch(changeBoite({ name: 'tous', options: { ippr: 3 } }));
  backEnd.answers.GetListeConversationsWithDestinatairesAndPatient = ({ query }) =>
    rows.slice(0, Number(query.pageSize) - left);
  renderWithStore(<ListeConversations />, store);
  await act(() => settle());
  expect(getRows()).toHaveLength(5);
});
