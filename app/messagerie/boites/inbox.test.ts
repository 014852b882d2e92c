/** @jest-environment node */
import type { ConversationLight } from '@/api/conversation.types';
import { registerConnectionSteps } from '@/auth/connection/connectionSteps';
import { renewIdentity } from '@/auth/connection/getInformationsPsConnecte';
import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import type { BoiteOptions } from '@/core/conversationTypes';
import {
  setConfigurationFrontFromServeur,
  setInternetConnection,
  setToggleFeatures,
} from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { type Delegant, setCanAccessRSP, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD, NO_NETWORK, type Received, Refusal } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import { PatientService } from '@/nimbra/services/PatientService';
import { leaveConversation } from '../conversation/conversationActions';
import { enterConversation } from '../conversation/enterConversation';
import { inboxEvents } from '../conversation/inboxEvents';
import { WebSocketService } from '../live/WebSocketService';
import { leavePatientBoite } from './boitesActions';
import { getDocumentsKey } from './inbox.rules';
import { getCountConversationNonLusByMenu, loadConversations } from './inboxActions';
import {
  conversationKeysSelector,
  conversationSelector,
  conversationsStatusSelector as getListState,
  nextRowsStatusSelector as getFooterState,
} from './messagerieSelectors';
import {
  changeBoite,
  openBoiteReceptionPs,
  setConversationDetails,
  setConversationsList,
  setNbConvNonLus,
  setSearchEmpty,
} from './messagerieSlice';
import { loadMore } from './loadMore';
import {
  changeStatutArchiverConversation,
  changeStatutFavorisConversation,
  changeStatutMutedConversation,
  marquerCommeLuNonLu,
} from './statutActions';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const CHATS = 'POST /api/v2/conversations';
const MAILS = 'POST /api/v2/mails';
const DOCUMENTS = 'POST /api/v2/documents/conversations';

let store: AppStore;
const getTitles = () => store.getState().messagerie.conversations?.map(({ titre }) => titre);
const getRequests = () => backEnd.received.map(({ request }) => request);
const openBoite = (name: string, options: BoiteOptions = {}) => store.dispatch(changeBoite({ name, options }));

/** Sets the chats on the server, or how it answers. */
function have(give: (received: Received) => ConversationLight[] | typeof HELD): void {
  backEnd.answers[CHATS] = (received) => {
    const data = give(received);
    return data === HELD ? HELD : { data };
  };
}

/** Answers the oldest waiting request for chats with rows of these titles. */
async function arrive(...titres: string[]): Promise<void> {
  backEnd.take(CHATS).answer({ data: titres.map((titre) => aRow(1, { titre })) });
  await settle();
}

beforeEach(() => {
  store = startConnected();
  const [brume, tisane] = store.getState().userConnectionInfos.listeDelegants;
  const withoutMessages = { ...tisane, emailMSS: null, estDelegueDiscussion: false };
  store.dispatch(setUserConnectionInfos({ listeDelegants: [brume, withoutMessages] }));
  const common = {
    conversationTypes: ['Conversation', 'EchangePatient', 'TeleExpertise', 'DemandeAppui'],
    mailTypes: ['MSS', 'MSSPatient', 'CourrierPatient', 'Courrier', 'Resultat', 'RendezVous', 'DGS'],
  };
  store.dispatch(setConfigurationFrontFromServeur({ common }));
  openBoite('conversation', { type: 'Conversation' });
});

test('rows and a tapped conversation are asked for within the call, before a screen is drawn', () => {
  void store.dispatch(loadConversations());
  void store.dispatch(enterConversation(aRow(4)));
  void new PatientService().GetPatientSteps(3);
  expect(backEnd.names()).toEqual(['conversations', '4', 'GetPatientSteps']);
});

describe('what a box asks for', () => {
  const everybody = [{ idTechPs: 7, emailMSS: 'brume@mss.example' }, { idTechPs: 8 }];

  test.each<[string, BoiteOptions, string[], object]>([
    ['one type of chat', { type: 'Conversation' }, [CHATS], { types: ['Conversation'] }],
    [
      'patients',
      { type: 'EchangePatient' },
      [CHATS, MAILS],
      { types: ['EchangePatient', 'MSSPatient', 'CourrierPatient'] },
    ],
    [
      'all types under the switches, without the filters that are null',
      { estArchivee: false, estNonLue: null },
      [CHATS, MAILS],
      { types: ['Conversation', 'MSS', 'EchangePatient', 'MSSPatient', 'TeleExpertise'], estArchive: false },
    ],
  ])('%s', async (_, options, requests, filtre) => {
    store.dispatch(setToggleFeatures({ isCourrier: false, isTeleExpertise: true, isDemandeAppui: false }));
    openBoite('x', options);
    await store.dispatch(loadConversations());
    await settle();
    expect(getRequests()).toEqual(requests);
    expect(backEnd.received[0].body).toEqual({ pageSize: 15, filtre, infoPsCibles: everybody });
  });

  test('a search finds all types in both listings, of the picked inbox alone', async () => {
    store.dispatch(openBoiteReceptionPs(8));
    openBoite('conversation', { type: 'Conversation', recherche: 'gaze' });
    await store.dispatch(loadConversations());
    expect(getRequests().slice(0, 2)).toEqual([CHATS, MAILS]);
    const { filtre, infoPsCibles } = backEnd.received[1].body as { filtre: { types: string[] }; infoPsCibles: object };
    expect(filtre.types).toHaveLength(11);
    expect(infoPsCibles).toEqual([{ idTechPs: 8 }]);
  });

  test('a search leaves out the types that a general box would not show: the newest hits may all be of these', async () => {
    store.dispatch(setToggleFeatures({ isCourrier: false, isDisplayPreferenceResultat: false }));
    openBoite('tous', { recherche: 'gaze' });
    await store.dispatch(loadConversations());
    const { types } = (backEnd.received[0].body as { filtre: { types: string[] } }).filtre;
    expect(types).toContain('EchangePatient');
    expect(types).not.toContain('Courrier');
    expect(types).not.toContain('Resultat');
  });

  test('a letter and a result of the same number keep their own documents', async () => {
    const rows = ['Courrier', 'Laboratoire'].map((source) => aRow(9, { type: 'Courrier', source }));
    backEnd.answers = {
      [MAILS]: () => ({ data: rows }),
      [DOCUMENTS]: ({ body }) => ({ 9: [{ idLocalDoc: 3, nomDocument: (body as { Source: string }[])[0].Source }] }),
    };
    openBoite('tous');
    await store.dispatch(loadConversations());
    await settle();
    const { listeDocumentsConversations: known } = store.getState().messagerie;
    expect(rows.map((row) => known[getDocumentsKey(row)][0].nomDocument)).toEqual(['Courrier', 'Laboratoire']);
  });

  test('the newest rows of both listings, with the documents of the letters', async () => {
    const letters = [9, 10].map((id) =>
      aRow(id, { titre: `lettre ${id}`, type: 'Courrier', source: 'Mail', date: '2024-06-28T07:00:00.500Z' }),
    );
    const chats = Array.from({ length: 15 }, (_, index) =>
      aRow(index, { titre: `chat ${index}`, date: `2024-06-${28 - index}T08:00:00Z` }),
    );
    const undated = aRow(20, { titre: 'sans date', date: undefined });
    const documents = { 9: [{ idLocalDoc: 3, nomDocument: 'bilan.pdf' }], 10: [{ idLocalDoc: 4, nomDocument: null }] };
    backEnd.answers = {
      [CHATS]: () => ({ data: [undated, ...chats] }),
      [MAILS]: () => ({ data: letters }),
      [DOCUMENTS]: () => documents,
    };
    openBoite('tous');
    await store.dispatch(loadConversations());
    await settle();
    expect(getTitles()?.slice(0, 4)).toEqual(['chat 0', 'lettre 9', 'lettre 10', 'chat 1']);
    expect(getTitles()).toHaveLength(15);
    expect(store.getState().messagerie.listeDocumentsConversations).toEqual({
      [getDocumentsKey(letters[0])]: documents[9],
      [getDocumentsKey(letters[1])]: documents[10],
    });

    await store.dispatch(loadConversations());
    await settle();
    // A colleague answers the first letter with another document, and the first request for it fails.
    letters[0].date = '2024-06-28T07:30:00Z';
    documents[9].push({ idLocalDoc: 5, nomDocument: 'correctif.pdf' });
    for (const answer of [new Refusal(), documents]) {
      backEnd.answers[DOCUMENTS] = () => answer;
      await store.dispatch(loadConversations());
      await settle();
    }
    openBoite('favoris', { estFavoris: true });
    await store.dispatch(loadConversations());
    await settle();
    const asked = backEnd.received.filter(({ request }) => request === DOCUMENTS).map(({ body }) => body);
    const unnamed = { IdConversation: 10, IdTechPsDelegant: 7, Type: 'Courrier', Source: 'Mail' };
    const both = [{ ...unnamed, IdConversation: 9 }, unnamed];
    expect(asked).toEqual([both, [unnamed], both, both, [unnamed]]);
  });

  test('those about a patient, the newest first', async () => {
    const rows = [aRow(1, { titre: 'ancienne' }), aRow(2, { titre: 'récente', date: '2024-06-28T08:00:00Z' })];
    backEnd.answers.GetListeConversationsWithDestinatairesAndPatient = () => rows;
    openBoite('tous', { ippr: 3 });
    await store.dispatch(loadConversations());
    expect(getTitles()).toEqual(['récente', 'ancienne']);
  });
});

describe('answers that come late', () => {
  test('rows of the box that was left never stand under the new title', async () => {
    have(() => HELD);
    void store.dispatch(loadConversations());
    openBoite('favoris', { estFavoris: true });
    void store.dispatch(loadConversations());
    await settle();
    const first = backEnd.take(CHATS);
    expect(backEnd.held[0].body).toMatchObject({ filtre: { estFavori: true } });
    await arrive('favori');
    first.answer({ data: [aRow(1, { titre: 'autre' })] });
    await settle();
    expect(getTitles()).toEqual(['favori']);
  });

  test.each([
    ['came', { data: [aRow(1, { titre: 'autre' })] }],
    ['failed', new Refusal()],
  ])('a box that was changed without a question gets its own rows after the old ones %s', async (_, answer) => {
    have(({ body }) => (JSON.stringify(body).includes('"estFavori"') ? [aRow(1, { titre: 'favori' })] : HELD));
    const load = store.dispatch(loadConversations());
    openBoite('favoris', { estFavoris: true });
    await settle();
    backEnd.take(CHATS).answer(answer);
    await load;
    expect(getTitles()).toEqual(['favori']);
  });

  test('the inbox does not wait for the conversations of a patient whose record was left', async () => {
    backEnd.answers.GetListeConversationsWithDestinatairesAndPatient = () => HELD;
    have(() => [aRow(1, { titre: 'boîte' })]);
    openBoite('tous', { ippr: 3 });
    void store.dispatch(loadConversations());
    await settle();
    store.dispatch(leavePatientBoite());
    await settle();
    expect(getTitles()).toEqual(['boîte']);
  });

  test('nothing of a person stays after he has left', async () => {
    have(() => HELD);
    const load = store.dispatch(loadConversations());
    store.dispatch(setUserConnectionInfos({ idTechPs: null, idTechPsIdentifie: null }));
    await settle();
    await arrive('autre');
    await load;
    expect(getTitles()).toBeUndefined();
    expect(getRequests()).toEqual([CHATS]);
  });

  test('events in quick succession neither hold the rows back nor ask for each of them', async () => {
    have(() => HELD);
    void store.dispatch(loadConversations());
    for (let event = 0; event < 5; event++) inboxEvents['conversation-updated']();
    await settle();
    await arrive('avant');
    expect(getTitles()).toEqual(['avant']);
    await arrive('après');
    expect(getTitles()).toEqual(['après']);
    expect(getRequests().filter((request) => request === CHATS)).toHaveLength(2);
  });
});

test('a list loaded again keeps the record of every row that did not change', async () => {
  const rows = [1, 2, 3].map((idConversation) => aRow(idConversation, { destinataires: [{ idTechPs: 8 }] }));
  have(() => rows);
  await store.dispatch(loadConversations());
  const before = store.getState();
  const keys = conversationKeysSelector(before);

  rows[1] = { ...rows[1], sousTitre: 'nouveau' };
  await store.dispatch(loadConversations());
  const after = store.getState();
  expect(conversationKeysSelector(after)).toBe(keys);
  const isKept = keys.map((key) => conversationSelector(after, key) === conversationSelector(before, key));
  expect(isKept).toEqual([true, false, true]);
  expect(conversationSelector(after, keys[1])?.sousTitre).toBe('nouveau');
});

test('a failure is told, beside the rows that it leaves', async () => {
  const states = [getListState(store.getState())];
  const load = async (answer: unknown) => {
    backEnd.answers[CHATS] = () => answer;
    await store.dispatch(loadConversations());
    states.push(getListState(store.getState()));
  };
  await load(new Refusal());
  await load({ data: [] });
  await load(new Refusal());
  await load({ data: [aRow()] });
  await load(new Refusal());
  expect(states).toEqual(['loading', 'failed', 'ready', 'failed', 'ready', 'failed']);

  backEnd.received = [];
  store.dispatch(openBoiteReceptionPs(8));
  store.dispatch(setCanAccessRSP(false));
  await store.dispatch(loadConversations());
  expect(getTitles()).toEqual([]);
  store.dispatch(setInternetConnection(false));
  await store.dispatch(loadConversations());
  expect(getRequests()).toEqual([]);
});

test.each<[string, Partial<Delegant>[]]>([
  ['has withdrawn his account', []],
  ['shares his messages no more', [{ idTechPs: 8, libelle: 'Dr Tisane', estDelegueDiscussion: false }]],
])('the user still sees his own messages after the colleague for whom he acts %s', async (_, kept) => {
  const [own] = store.getState().userConnectionInfos.listeDelegants;
  const listeDelegants = [own, ...kept];
  await store.dispatch(setPsIdentifie(8));
  backEnd.answers.connecte = () => ({ idTechPSConnecte: 7, listeDelegants });
  have(() => [aRow(1, { titre: 'reçu' })]);
  const give = backEnd.answers[CHATS];
  backEnd.answers[CHATS] = (received) => {
    const { infoPsCibles } = received.body as { infoPsCibles: { idTechPs: number }[] };
    const isDelegated = infoPsCibles.every(({ idTechPs }) => listeDelegants.some((one) => one.idTechPs === idTechPs));
    return isDelegated ? give(received) : new Refusal(403);
  };
  registerConnectionSteps(() => [], loadConversations);
  for (const load of [() => store.dispatch(loadConversations()), () => store.dispatch(renewIdentity())]) {
    await load();
    await settle();
    expect(getTitles()).toEqual(['reçu']);
  }
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
});

test('after a start without network, the inbox asks for what it needs to know until it is told', async () => {
  store.dispatch(setConfigurationFrontFromServeur(null));
  have(() => [aRow(1, { titre: 'reçu' })]);
  backEnd.answers['/configs/front'] = () => new Refusal();
  await store.dispatch(loadConversations());
  expect(getListState(store.getState())).toBe('failed');
  expect(store.getState().event.toastErrorMessage).toBeFalsy();

  backEnd.answers['/configs/front'] = () => ({ common: { conversationTypes: ['Conversation'] } });
  await store.dispatch(loadConversations());
  expect(getTitles()).toEqual(['reçu']);
});

describe('a change of status', () => {
  let announced: jest.SpyInstance;
  beforeEach(() => {
    announced = jest.spyOn(WebSocketService, 'conversationStatusChange').mockReturnValue();
    announced.mockClear();
  });

  test('is shown, sent, announced, and then seen through the eyes of the server', async () => {
    openBoite('boiteRec');
    const row = aRow(1, { mutee: true });
    store.dispatch(setConversationsList([row, aRow(2, { titre: 'reste' })]));
    backEnd.answers = { [CHATS]: () => HELD, status: () => HELD };
    void store.dispatch(loadConversations());

    void store.dispatch(changeStatutArchiverConversation(row, true));
    expect(getTitles()).toEqual(['reste']);
    await settle();
    expect(announced).not.toHaveBeenCalled();

    const old = backEnd.take(CHATS);
    backEnd.take('status').answer(null);
    await settle();
    expect(announced.mock.calls).toEqual([[1, null, 'AUTRE']]);
    // An answer to a request made before the change would bring the row back: it must be ignored.
    old.answer({ data: [row] });
    await settle();
    expect(getTitles()).toEqual(['reste']);
    await arrive('vu du serveur');
    expect(getTitles()).toEqual(['vu du serveur']);
    const change = backEnd.received.find(({ request }) => request === 'PUT /api/v2/conversations/Chat/1/status');
    expect(change?.body).toEqual({
      infoPsIdentifie: { idTechPs: 7, emailMSS: 'brume@mss.example' },
      idTechPsCible: 7,
      type: 'Conversation',
      archivee: true,
      estMutee: true,
      estLue: null,
      estFavorie: null,
      aTraiter: null,
      estImportant: null,
      estQuestion: null,
    });
  });

  test('leaves the number of unread conversations that the server counts', async () => {
    backEnd.answers['/conversations/non-lues/count'] = () => ({ Conversation: { tous: 2 } });
    await store.dispatch(getCountConversationNonLusByMenu());
    await store.dispatch(enterConversation(aRow(1)));
    // Whoever leaves a conversation has read it: it is marked once more.
    await store.dispatch(leaveConversation(true));
    await settle();
    expect(store.getState().messagerie.nbConvNonLus).toMatchObject({ BoiteReception: 2, Conversation: 2 });
  });

  test('that the server refuses is told, not announced, and undone by the reload', async () => {
    const row = aRow(1, { source: 'MSSVorneV2', estLue: false });
    store.dispatch(setConversationsList([row]));
    backEnd.answers = { [CHATS]: () => ({ data: [row] }), '': () => new Refusal() };
    const change = store.dispatch(marquerCommeLuNonLu(row, true));
    expect(store.getState().messagerie.conversations?.[0].estLue).toBe(true);
    await expect(change.unwrap()).rejects.toBeTruthy();
    await settle();
    expect(getRequests()[0]).toBe('PUT /api/v2/mails/MSSVorneV2/1/status');
    expect(store.getState().event.toastErrorMessage).toMatch(/^Une erreur est survenue lors du changement de statut/);
    expect(announced).not.toHaveBeenCalled();
    expect(store.getState().messagerie.conversations?.[0].estLue).toBe(false);
  });

  test('of the open conversation sends what another device has made of its row meanwhile', async () => {
    const open = { ...aRow(1, { mutee: true, estLue: true }), listeEchanges: [] };
    store.dispatch(setConversationDetails(open));
    // The notifications were switched on again, and it was marked as unread.
    store.dispatch(setConversationsList([aRow(1, { mutee: false, estLue: false })]));
    expect(store.getState().messagerie.selectedConversation).toMatchObject({ mutee: false, estLue: false });
    await store.dispatch(changeStatutFavorisConversation(open, true));
    await store.dispatch(changeStatutMutedConversation(open, true));
    const changes = backEnd.received.filter(({ request }) => request.startsWith('PUT'));
    expect(changes.map(({ body }) => body)).toMatchObject([
      { estFavorie: true, estMutee: false, estLue: null },
      { estMutee: true, estLue: false },
    ]);
  });

  test('that the server refuses leaves an open conversation without a row as it was', async () => {
    const open = { ...aRow(1, { mutee: false, favorite: false }), listeEchanges: [] };
    store.dispatch(setConversationDetails(open));
    backEnd.answers.status = () => new Refusal();
    await store.dispatch(changeStatutMutedConversation(open, true));
    delete backEnd.answers.status;
    const shown = store.getState().messagerie.selectedConversation ?? open;
    await store.dispatch(changeStatutFavorisConversation(shown, true));
    const [, change] = backEnd.received.filter(({ request }) => request.startsWith('PUT'));
    expect(change.body).toMatchObject({ estFavorie: true, estMutee: false });
  });

  test('carries the read state to everybody', async () => {
    store.dispatch(openBoiteReceptionPs(8));
    await store.dispatch(marquerCommeLuNonLu(aRow(1, { estLue: false }), true));
    await store.dispatch(changeStatutMutedConversation(aRow(), true));
    expect(announced.mock.calls).toEqual([
      [1, 8, 'TOUS'],
      [1, 8, 'TOUS'],
    ]);
    const [, muted] = backEnd.received.filter(({ request }) => request.startsWith('PUT'));
    expect(muted.body).toMatchObject({ estMutee: true, estLue: true });
  });
});

test('the counters add up by box the unread items of both listings', async () => {
  const count = (tous: number, estArchive: number, estFavori: number, estATraiter: number) => ({
    tous,
    estArchive,
    estFavori,
    estATraiter,
  });
  backEnd.answers = {
    '/conversations/non-lues/count': () => ({ Conversation: count(4, 1, 2, 0) }),
    // Some servers leave out zeros.
    '/mails/non-lus/count': () => ({ MSS: { tous: 3, estATraiter: 1 } }),
  };
  await store.dispatch(getCountConversationNonLusByMenu());
  expect(backEnd.received.map(({ body }) => body)).toEqual(
    Array(2).fill([{ idTechPs: 7, emailMSS: 'brume@mss.example' }]),
  );
  const counters = { BoiteReception: 6, nonLus: 7, tous: 7, favoris: 2, aTraiter: 1, Conversation: 4, MSS: 3 };
  expect(store.getState().messagerie.nbConvNonLus).toMatchObject(counters);

  backEnd.answers = { '': () => new Refusal() };
  await store.dispatch(getCountConversationNonLusByMenu());
  expect(store.getState().messagerie.nbConvNonLus).toMatchObject(counters);
  expect(store.getState().event.toastErrorMessage).toBe(
    'Une erreur est survenue durant le chargement du nombres de non lus',
  );
});

test('live events renew the inbox and tell who is there', async () => {
  have(() => [aRow(1, { DernierMessageId: 5, dernierAuteur: { libelle: 'Dr Tisane' } })]);
  inboxEvents.connect();
  await settle();
  expect(getRequests()).toEqual(
    expect.arrayContaining([CHATS, 'POST /api/v2/mails/non-lus/count', 'POST /api/v2/conversations/non-lues/count']),
  );
  inboxEvents['message-deleted'](1, '5');
  expect(store.getState().messagerie.conversations?.[0].sousTitre).toBe('Dr Tisane : Ce message a été supprimé');

  backEnd.received = [];
  store.dispatch(setNbConvNonLus({}));
  store.dispatch(setConversationDetails({ ...aRow(), listeEchanges: [] }));
  inboxEvents['conversation-updated']();
  await settle();
  expect(getRequests()).toEqual([]);

  inboxEvents['user-list']([8, '9', null]);
  inboxEvents['user-list'](null);
  inboxEvents['user-connected']('8');
  inboxEvents['user-connected'](12);
  inboxEvents['user-disconnected'](9);
  expect(store.getState().conversation.IdPsOnlinelist).toEqual([8, 12]);
});

test.each([
  [20, 20, false],
  [500, 105, true],
  [95, 95, false],
])('a search that finds %i rows pages up to %i; it is said to find too much: %s', async (found, shown, isCapped) => {
  const rows = Array.from({ length: found }, (_, index) => aRow(index));
  have(({ body }) => rows.slice(0, (body as { pageSize: number }).pageSize));
  openBoite('tous', { recherche: 'plaie' });
  store.dispatch(setSearchEmpty(false));
  await store.dispatch(loadConversations());
  for (let count = 0; count < 10; count += 1) {
    store.dispatch(loadMore());
    await settle();
  }
  expect(getTitles()).toHaveLength(shown);
  expect(store.getState().messagerie.cantPrintMoreMessage).toBe(isCapped);
});

test('the inbox ends where a longer list brings nothing more, also if the server leaves out a row of each', async () => {
  const rows = Array.from({ length: 40 }, (_, index) => (index === 3 ? null : aRow(index)));
  const sizes: number[] = [];
  have(({ body }) => {
    const { pageSize } = body as { pageSize: number };
    sizes.push(pageSize);
    return rows.slice(0, pageSize).flatMap((row) => row ?? []);
  });
  await store.dispatch(loadConversations());
  for (let count = 0; count < 6; count += 1) {
    store.dispatch(loadMore());
    await settle();
    // A live event loads the rows again.
    await store.dispatch(loadConversations());
  }
  expect(getTitles()).toHaveLength(39);
  expect([...new Set(sizes)]).toEqual([15, 30, 45, 60]);
});

test('after a failed load of more rows the footer says so, and the same rows can be asked for again', async () => {
  const sizes: unknown[] = [];
  const outcomes = ['comes', 'fails', 'fails', 'comes'];
  backEnd.answers[CHATS] = ({ body }) => {
    const { pageSize } = body as { pageSize: number };
    sizes.push(pageSize);
    if (outcomes.shift() === 'fails') return NO_NETWORK;
    return { data: Array.from({ length: pageSize }, (_, index) => aRow(index)) };
  };
  await store.dispatch(loadConversations());
  for (const state of ['failed', 'failed', 'ready']) {
    store.dispatch(loadMore());
    expect(getFooterState(store.getState())).toBe('loading');
    await settle();
    expect(getFooterState(store.getState())).toBe(state);
  }
  expect(sizes).toEqual([15, 30, 30, 30]);
});
