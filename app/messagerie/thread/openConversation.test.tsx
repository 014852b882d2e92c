import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import { useCommonSelector } from '@/core/store/hooks';
import type { AppDispatch } from '@/core/store/storeReference';
import { appState } from '@/platform/appState';
import { backEnd, HELD, NO_NETWORK } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle as letArrive, startConnected } from '@/testing/startStore';
import {
  addDestinatairesToBrouillon,
  setCommentaire,
  setDestinataires,
  setImportance,
} from '../brouillon/envoiMessageSlice';
import { setAtNewest, setConversationsList } from '../boites/messagerieSlice';
import { WebSocketService } from '../live/WebSocketService';
import { leaveConversation, renameConversation } from '../conversation/conversationActions';
import { deleteEchange } from '../conversation/echangeActions';
import { enterConversation } from '../conversation/enterConversation';
import {
  isStandBySelector,
  loadCurrentConversationDetail,
  loadMoreEchanges,
  readUnseen,
  showNewest,
} from '../conversation/loadConversation';
import { keepUnread } from '../conversation/opening';
import { threadEvents } from '../conversation/threadEvents';
import { conversationPatientSelector, entryIdsSelector } from '../conversation/threadSelectors';
import { useOpenConversation } from '../conversation/useOpenConversation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const FAILURE = 'Une erreur est survenue durant le chargement des échanges.';

const Tab = createBottomTabNavigator();
const Stack = createStackNavigator();
let store: ReturnType<typeof startConnected>;
/** The screens that opened and closed, in order. */
let screens: string[];

function Inbox() {
  useEffect(() => void screens.push('inbox'), []);
  return null;
}

function Thread() {
  useOpenConversation();
  const ids = useCommonSelector(entryIdsSelector);
  const { params } = useRoute();
  useEffect(() => {
    screens.push('thread');
    return () => void screens.push('thread closed');
  }, []);
  const { conversation } = params as { conversation: { sujet?: string; titre?: string } };
  return (
    <Text>
      {conversation.sujet ?? conversation.titre}: {ids.join(' ')}
    </Text>
  );
}

const Messagerie = () => (
  <Stack.Navigator screenOptions={{ animation: 'none' }}>
    <Stack.Screen name="BoiteReception" component={Inbox} />
    <Stack.Screen name="Conversation" component={Thread} />
    <Stack.Screen name="EchangePatient" component={Thread} />
    <Stack.Screen name="MSS" component={Thread} />
    <Stack.Screen name="ChoixDestinataires">{() => null}</Stack.Screen>
  </Stack.Navigator>
);

beforeEach(async () => {
  screens = [];
  store = startConnected();
  backEnd.answers[''] = () => HELD;
  jest.spyOn(WebSocketService, 'openConversation').mockReturnValue();
  renderWithStore(
    <NavigationContainer
      ref={(reference) => NavigationService.setTopLevelNavigator(reference)}
      navigationInChildEnabled
    >
      <Tab.Navigator screenOptions={{ headerShown: false, lazy: false }}>
        <Tab.Screen name="MessagerieTab" component={Messagerie} />
        <Tab.Screen name="Patients">{() => null}</Tab.Screen>
      </Tab.Navigator>
    </NavigationContainer>,
    store,
  );
  await settle();
});

/** Lets pending answers and timers arrive. */
const settle = () => act(() => letArrive(500));

async function run(...actions: Parameters<AppDispatch>[0][]): Promise<void> {
  act(() => {
    for (const action of actions) void store.dispatch(action);
  });
  await settle();
}

/** Sends a live event from the server. */
async function hear<Event extends keyof typeof threadEvents>(
  event: Event,
  ...facts: Parameters<(typeof threadEvents)[Event]>
): Promise<void> {
  act(() => (threadEvents[event] as (...facts: unknown[]) => void)(...facts));
  await settle();
}

async function answer(end: string, value: unknown): Promise<void> {
  backEnd.take(end).answer(value);
  await settle();
}

const getOpen = () => store.getState().messagerie.selectedConversation;
const getPatient = () => conversationPatientSelector(store.getState());
const getRecipients = () => store.getState().envoiMessage.destinataires.map(({ idTechPs }) => idTechPs);
const getToast = () => store.getState().event.toastErrorMessage;
const showsText = (text: string) => expect(screen.getByText(text)).toBeTruthy();

const membres = (...ids: number[]) => ({ listeDestinataires: ids.map((idTechPs) => ({ idTechPs })) });
const pansement = aDetail(1, { ...membres(7, 20), patient: { idPatient: 'P1', nomNaissance: 'BRUNE' } });
const radio = aDetail(2, membres(7, 30));

test('a patient who comes without his identifier is the one whom his conversation names', async () => {
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', { ...pansement, patientIppr: 'P1', patient: { idPatient: null, nomNaissance: 'BRUNE' } });
  expect([getOpen()?.patientIppr, getPatient()?.ippr]).toEqual(['P1', 'P1']);
});

test('the second of two conversations opened at once is the one on the screen, and the one written to', async () => {
  await run(enterConversation(aRow(1)), enterConversation(aRow(2, { titre: 'Radio' })));
  expect(screens).toEqual(['inbox', 'thread']);
  showsText('Radio: ');

  await answer('/Chat/2', radio);
  await answer('/Chat/1', pansement);

  showsText('Sujet 2: ech-20');
  expect(store.getState().envoiMessage.idConversation).toBe(2);
  expect(getRecipients()).toEqual([7, 30]);
  expect(getPatient()).toBeNull();
});

test('what is still to come for a conversation is dropped when another one takes its place', async () => {
  await run(enterConversation(aRow(1, { patientIppr: 'P1' })));
  await answer('/Chat/1', pansement);
  expect(getRecipients()).toEqual([7, 20]);
  await run(loadMoreEchanges(1), loadCurrentConversationDetail());
  const [page, reload] = [backEnd.take('/Chat/1'), backEnd.take('/Chat/1')];

  // Opens another conversation from another tab, while the first one is still open.
  act(() => NavigationService.navigate('Patients'));
  await run(enterConversation(aRow(2)));
  expect(NavigationService.getCurrentRoute()).toBe('Conversation');
  expect(getRecipients()).toEqual([]);
  await answer('/Chat/2', radio);
  const shown = getOpen();
  page.answer(aDetail(1, { listeEchanges: [aMessage(9)] }));
  reload.answer(pansement);
  await answer('/GetInfosStatut', [{ idTechPS: '7', isAbsent: true }]);
  await answer('/GetPatient', { ippr: 'P1', nomNaissance: 'BRUNE' });

  expect(getOpen()).toBe(shown);
  expect(getRecipients()).toEqual([7, 30]);
  expect(getPatient()).toBeNull();
  expect(screens).toEqual(['inbox', 'thread', 'thread closed', 'thread']);
});

test('the patient named above a thread is the one of which the conversation speaks now', async () => {
  await run(enterConversation(aRow(1, { patientIppr: 'P1' })));
  await answer('/GetPatient', { ippr: 'P1', nomNaissance: 'BRUNE', dateNaissance: '1980-03-07' });
  await answer('/Chat/1', pansement);
  expect(getPatient()).toMatchObject({ ippr: 'P1', dateNaissance: '1980-03-07' });

  // His name is corrected in his record.
  act(() => NavigationService.navigate('Patients'));
  act(() => NavigationService.navigate('MessagerieTab'));
  await settle();
  await answer('/GetPatient', { ippr: 'P1', nomNaissance: 'BRUME' });
  expect(getPatient()).toMatchObject({ ippr: 'P1', nomNaissance: 'BRUME' });

  // Two files of one person were joined in another one.
  await run(loadCurrentConversationDetail());
  await answer('/Chat/1', { ...pansement, patient: { idPatient: 'P2', nomNaissance: 'BRUN' } });
  expect(getPatient()).toMatchObject({ ippr: 'P2', nomNaissance: 'BRUN' });
});

test('a conversation that was left stays closed, and is not read once more', async () => {
  await run(enterConversation(aRow(1)));
  act(() => NavigationService.back());
  await settle();
  await answer('/Chat/1', pansement);
  await hear('conversation-updated', 1);
  await hear('message-deleted', 1, 10);

  expect(getOpen()).toBeNull();
  expect(store.getState().envoiMessage.idConversation).toBeNull();
  expect(backEnd.isAsked('/Chat/1')).toBe(false);
});

test('a delegated inbox is opened in the name of its owner', async () => {
  const row = aRow(1, { idTechPsDelegant: 8, estLue: false });
  await run(setConversationsList([row]), enterConversation(row));
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
  const { query, answer: reply } = backEnd.take('/Chat/1');
  expect(query).toMatchObject({ idTechPsIdentifie: '8', emailMssPsIdentifie: 'tisane@mss.example' });
  reply(pansement);
  await settle();
  expect(backEnd.take('/Chat/1/status').body).toMatchObject({ estLue: true, idTechPsCible: 8 });
  expect(WebSocketService.openConversation).toHaveBeenCalledWith(1);
});

test('a reload that fails keeps the thread and the draft, and says so', async () => {
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', pansement);
  const chosen = [{ idTechPs: 7 }, { idTechPs: 20 }, { idTechPs: 40 }];
  await run(setCommentaire('Bonjour'), setImportance('Haute'), setDestinataires(chosen));
  const { envoiMessage } = store.getState();
  const shown = getOpen();

  await run(loadCurrentConversationDetail());
  backEnd.take('/Chat/1').answer(NO_NETWORK);
  await settle();
  expect(getOpen()).toBe(shown);
  expect(getToast()).toBe(FAILURE);

  await run(loadCurrentConversationDetail());
  await answer('/Chat/1', pansement);
  expect(store.getState().envoiMessage).toBe(envoiMessage);

  // Opens the conversation again, as a notification would.
  await run(enterConversation({ idConversation: '1', source: 'Chat', type: 'Conversation' }));
  expect(store.getState().envoiMessage).toBe(envoiMessage);
  expect(screens).toEqual(['inbox', 'thread']);
  showsText('Sujet 1: ech-10');

  await run(loadCurrentConversationDetail());
  await answer('/Chat/1', aDetail(1, membres(7)));
  expect(getRecipients()).toEqual([7]);
});

test('somebody chosen on another screen does not get the next message', async () => {
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', pansement);
  act(() => NavigationService.navigate('ChoixDestinataires'));
  await run(setCommentaire('Bonjour'), addDestinatairesToBrouillon({ idTechPs: 40 }));
  expect(getRecipients()).toEqual([7, 20, 40]);
  act(() => NavigationService.back());
  await settle();
  expect(getRecipients()).toEqual([7, 20]);
  expect(store.getState().envoiMessage.commentaire).toBe('Bonjour');
});

test('a conversation that cannot be loaded says so, stays unread, and can be asked for again', async () => {
  await run(enterConversation(aRow(1, { estLue: false })));
  backEnd.take('/Chat/1').answer(NO_NETWORK);
  await settle();
  expect(backEnd.isAsked('/Chat/1/status')).toBe(false);
  expect(isStandBySelector(store.getState())).toBe(true);
  showsText('Erreur lors du chargement des échanges: ');

  await hear('connect');
  await answer('/Chat/1', pansement);
  expect(isStandBySelector(store.getState())).toBe(false);
  expect(getRecipients()).toEqual([7, 20]);
});

test('events in quick succession ask once more, and a deletion is not undone by an older answer', async () => {
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', pansement);
  for (let count = 0; count < 5; count++) await hear('conversation-updated', 1);
  const older = backEnd.take('/Chat/1');
  expect(backEnd.isAsked('/Chat/1')).toBe(false);

  await run(deleteEchange(1, 10));
  await answer('/DeleteEchange', null);
  older.answer(pansement);
  await settle();
  expect(getOpen()?.echangesAndEvenements).toMatchObject([{ isDeleted: true }]);

  await hear('conversation-updated', '1');
  await answer('/Chat/1', pansement);
  expect(backEnd.isAsked('/Chat/1')).toBe(true);
});

test('renaming and leaving a conversation change the one they were meant for', async () => {
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', pansement);
  await run(renameConversation('Sujet 1'), leaveConversation(false));
  expect(store.getState().messagerie.showPopupLeave).toBe(true);
  expect(backEnd.isAsked('/UpdateConversationContenu') || backEnd.isAsked('/quitter')).toBe(false);

  await run(renameConversation('Escarre'), leaveConversation(true));
  await run(enterConversation(aRow(2)));
  await answer('/Chat/2', radio);
  expect(backEnd.take('/quitter').body).toEqual({ idTechPsCible: 7 });
  const { body, answer: accept } = backEnd.take('/UpdateConversationContenu');
  expect(body).toEqual({ idTechPsIdentifie: 7, idConversation: 1, sujet: 'Escarre', typeMessagerie: 'Tchat' });
  accept(null);
  await settle();
  expect(backEnd.isAsked('/Chat/1') || backEnd.isAsked('/Chat/2')).toBe(false);
  showsText('Sujet 2: ech-20');
});

test.each([
  ['leaving it', '/quitter', leaveConversation(true), /votre retrait/],
  ['its new subject', '/UpdateConversationContenu', renameConversation('Escarre'), /changement de sujet/],
  ['a deletion in it', '/DeleteEchange', deleteEchange(1, 10), /suppression/],
])('after a lost answer to %s, the person is told and the conversation is loaded again', async (_, end, act, text) => {
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', pansement);
  await run(act);
  await answer(end, NO_NETWORK);
  expect(store.getState().event.toastErrorMessage).toMatch(text);
  expect(backEnd.isAsked('/Chat/1')).toBe(true);
});

test('a search opens the page of what it found; a new message comes to the newest page', async () => {
  await run(setToggleFeatures({ pageSizeEchange: 2 }));
  const page = (...ids: number[]) => ids.map((id) => aMessage(id, { dateHeure: `2024-06-20T10:00:${id}Z` }));
  const getPages = () => store.getState().messagerie.pageIndexEchangeLoaded;
  await run(enterConversation(aRow(1, { estLue: false }), 'plaie'));
  const first = backEnd.take('/Chat/1');
  expect(first.query).toMatchObject({ search: 'plaie', pageSize: '2', marquerCommeLu: 'false' });
  expect(backEnd.isAsked('/status')).toBe(false);
  first.answer({ ...aDetail(1, { listeEchanges: page(11, 12) }), pageIndexSearched: 1, idEchangeSearched: 12 });
  await settle();
  const newer = backEnd.take('/Chat/1');
  expect(newer.query).toMatchObject({ pageIndex: '0', marquerCommeLu: 'false' });
  newer.answer(aDetail(1, { listeEchanges: page(13, 14) }));
  await settle();
  expect(getPages()).toEqual([0, 1]);
  expect(getOpen()?.idEchangeSearched).toBe(12);
  // The reader is still at the message that was found.
  expect(backEnd.isAsked('/Chat/1')).toBe(false);

  await hear('conversation-updated', '1');
  const reload = backEnd.take('/Chat/1');
  expect(reload.query.search).toBeUndefined();
  reload.answer(aDetail(1, { listeEchanges: page(14, 15) }));
  await settle();
  showsText('Sujet 1: ech-15 ech-14 ech-13 ech-12 ech-11');
  expect(getPages()).toEqual([0, 1]);
});

test('a message that comes while an old one is read hides none, and the way to it skips the pages between', async () => {
  await run(setToggleFeatures({ pageSizeEchange: 2 }));
  const page = (count: number, ...ids: number[]) =>
    aDetail(1, {
      listeEchanges: ids.map((id) => aMessage(id, { dateHeure: `2024-06-20T10:00:${id}Z`, auteur: { idTechPs: 20 } })),
      listeEchangesCount: count,
    });
  await run(enterConversation(aRow(1), 'plaie'));
  await answer('/Chat/1', { ...page(8, 13, 14), pageIndexSearched: 2, idEchangeSearched: 13 });
  await answer('/Chat/1', page(8, 15, 16));

  await hear('conversation-updated', '1');
  await answer('/Chat/1', { ...page(9, 12, 13), pageIndexSearched: 3, idEchangeSearched: 13 });
  // Message 16 is now on a page with message 17, which isn't loaded.
  expect(store.getState().messagerie).toMatchObject({ pageIndexEchangeLoaded: [2, 3], newEchangeReceived: 1 });
  const pages: Record<string, unknown> = { 1: page(9, 16, 17), 2: page(9, 14, 15) };
  while (backEnd.isAsked('/Chat/1')) {
    const { query, answer: reply } = backEnd.take('/Chat/1');
    reply(pages[query.pageIndex]);
  }
  await settle();

  await run(showNewest());
  const newest = backEnd.take('/Chat/1');
  expect(newest.query).toMatchObject({ pageIndex: '0', marquerCommeLu: 'true' });
  expect(newest.query.search).toBeUndefined();
  newest.answer(page(9, 18, 19));
  await settle();
  showsText('Sujet 1: ech-19 ech-18');
});

test('an older page that was asked for before new messages came leaves no gap below it', async () => {
  const page = (count: number, ...ids: number[]) =>
    aDetail(1, {
      listeEchanges: ids.map((id) => aMessage(id, { dateHeure: `2024-06-20T10:00:${id}Z` })),
      listeEchangesCount: count,
    });
  await run(setToggleFeatures({ pageSizeEchange: 2 }), enterConversation(aRow(1)));
  await answer('/Chat/1', page(8, 17, 18));
  await run(loadMoreEchanges(1));
  const older = backEnd.take('/Chat/1');
  await hear('conversation-updated', 1);
  await answer('/Chat/1', page(10, 19, 20));

  older.answer(page(8, 15, 16));
  await settle();
  const again = backEnd.take('/Chat/1');
  expect(again.query.pageIndex).toBe('1');
  again.answer(page(10, 17, 18));
  await settle();
  showsText('Sujet 1: ech-20 ech-19 ech-18 ech-17');
});

test('what others write out of sight is counted, and read once it is seen; other changes mark nothing', async () => {
  const from = (idEchange: number, idTechPs: number) =>
    aMessage(idEchange, { dateHeure: `2024-06-20T11:00:${idEchange}Z`, auteur: { idTechPs } });
  const listeEchanges = [...pansement.listeEchanges, from(11, 7), from(12, 20), from(13, 20)];
  const takeMark = async () => {
    const { query, answer: reply } = backEnd.take('/Chat/1');
    reply({ ...pansement, listeEchanges });
    await settle();
    return query.marquerCommeLu;
  };
  await run(enterConversation(aRow(1)));
  await answer('/Chat/1', pansement);
  // A colleague renames the conversation, which may have been marked as unread on another device.
  await hear('conversation-read', 1);
  const renamed = backEnd.take('/Chat/1');
  expect(renamed.query.marquerCommeLu).toBe('false');
  renamed.answer(pansement);
  await settle();

  // The reader has scrolled up, and the phone was asleep: no event tells of the new messages.
  await run(setAtNewest(false), loadCurrentConversationDetail());
  expect(await takeMark()).toBe('false');
  expect(store.getState().messagerie.newEchangeReceived).toBe(2);
  expect(backEnd.isAsked('/Chat/1')).toBe(false);

  // He taps the notification of the message.
  await run(enterConversation({ idConversation: '1', source: 'Chat', type: 'Conversation' }));
  expect(store.getState().messagerie).toMatchObject({ isAtNewest: true, newEchangeReceived: 0 });
  expect(await takeMark()).toBe('true');
});

test('a conversation that is marked as unread while it is still being loaded stays so', async () => {
  const row = aRow(1, { estLue: false });
  await run(setConversationsList([row]), enterConversation(row));
  await hear('conversation-read', 1);
  await answer('/Chat/1', pansement);
  await answer('/status', null);
  keepUnread(true);
  await answer('/Chat/1', pansement);
  expect(backEnd.isAsked('/status')).toBe(false);
});

test('a row counts as read once its newest message is seen, also after a search', async () => {
  const row = aRow(1, { estLue: false });
  await run(setConversationsList([row]), enterConversation(row, 'plaie'));
  await answer('/Chat/1', { ...pansement, idEchangeSearched: 10 });
  expect(backEnd.isAsked('/status')).toBe(false);
  await run(showNewest(), readUnseen());
  await answer('/Chat/1', pansement);
  expect(store.getState().messagerie.conversations?.[0].estLue).toBe(true);
});

test('a new message counts as read once its thread is in front, unless the user keeps it unread', async () => {
  const isActive = jest.spyOn(appState, 'getCurrent');
  const takeMark = () => {
    const { query, answer: reply } = backEnd.take('/Chat/1');
    reply(pansement);
    return query.marquerCommeLu;
  };
  const hearMessage = async () => {
    await hear('conversation-updated', 1);
    return takeMark();
  };
  // A notification is tapped before the app is in front.
  isActive.mockReturnValueOnce('background');
  await run(enterConversation(aRow(1)));
  expect(takeMark()).toBe('false');
  await settle();
  expect(takeMark()).toBe('true');
  await settle();
  expect(await hearMessage()).toBe('true');

  act(() => NavigationService.navigate('ChoixDestinataires'));
  expect(await hearMessage()).toBe('false');
  act(() => NavigationService.back());
  await settle();
  expect(takeMark()).toBe('true');
  isActive.mockReturnValue('background');
  expect(await hearMessage()).toBe('false');
  isActive.mockRestore();
  await settle();
  expect(takeMark()).toBe('true');

  await settle();
  keepUnread(true);
  expect(await hearMessage()).toBe('false');
  await settle();
  await run(enterConversation(aRow(1)));
  expect(takeMark()).toBe('true');
});

test('beyond the newest page a deleted message stays deleted, and what was never announced is caught up', async () => {
  const at = (id: number, changes = {}) => aMessage(id, { dateHeure: `2024-06-20T10:00:${id}Z`, ...changes });
  const page = (...listeEchanges: ReturnType<typeof at>[]) => aDetail(1, { listeEchanges, listeEchangesCount: 9 });
  const seen = { destinataireLu: [{ idTechPs: 20 }] };
  await run(setToggleFeatures({ pageSizeEchange: 2 }), enterConversation(aRow(1)));
  await answer('/Chat/1', page(at(13), at(14)));
  await run(loadMoreEchanges(1));
  await answer('/Chat/1', page(at(11, seen), at(12)));

  await hear('message-deleted', 1, 12);
  await answer('/Chat/1', page(at(13), at(14)));
  const deleted = { idEchange: 12, isDeleted: true, commentaire: 'Ce message a été supprimé' };
  expect(getOpen()?.echangesAndEvenements?.[1]).toMatchObject(deleted);
  await answer('/Chat/1', page(at(11, seen), at(12)));
  expect(getOpen()?.echangesAndEvenements?.[1]).toMatchObject(deleted);

  // During a lost connection, message 13 was deleted, the colleague read more, and message 15 arrived.
  await hear('connect');
  await answer('/Chat/1', page(at(14), at(15, seen)));
  const older = [backEnd.take('/Chat/1'), backEnd.take('/Chat/1')];
  const pages: Record<string, unknown> = {
    1: page(at(12, deleted), at(13, { isDeleted: true })),
    2: page(at(10), at(11, { destinataireLu: [] })),
  };
  for (const request of older) request.answer(pages[request.query.pageIndex]);
  await settle();
  expect(getOpen()?.echangesAndEvenements).toMatchObject([
    { idEchange: 11, destinataireLu: [] },
    deleted,
    { idEchange: 13, isDeleted: true },
    { idEchange: 14 },
    { idEchange: 15, ...seen },
  ]);
});
