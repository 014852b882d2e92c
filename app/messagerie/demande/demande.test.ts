/** @jest-environment node */
import type { PreferenceSollicitation } from '@/api/v1/SollicitationClient.types';
import { setConfigurationFrontFromServeur, setInternetConnection } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { backEnd, Created, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { aDetail } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import { setCommentaire, setFichiersTravail, setIdDocumentTravail } from '../brouillon/envoiMessageSlice';
import { closeWorkflow } from '../conversation/conversationActions';
import { closeConversation, enterConversation } from '../conversation/enterConversation';
import { getOpening } from '../conversation/opening';
import { sendMessageSollicitation } from '../envoi/sendMessageSollicitation';
import type { Workflow } from '../workflow/workflow.types';
import { resetSendStatusAfterTimer, startWorkflow } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { replaceWorkflowExpert, startWorkflowSollicitationFromExpert } from './expertActions';
import { getNumeroFacturationPsIdentifie, getNumerosFacturation } from './facturationActions';
import { getUrlToOpenPellowFormInWorkflow, loadSollicitation, updateStatutSollicitation } from './formulaireActions';
import { fillUrlOutil } from './outil.rules';
import { startCreateSollicitation } from './startCreateSollicitation';

const PREFERENCES = 'preferences-sollicitation';
const INS = '184127645108946';
/**
 * Preferences under which the request carries what FILLED holds. Without them the same values stay
 * out of what is sent.
 */
const ASKS_ALL = {
  centragePatient: true,
  preferencesFacturationExpert: { nir: 'Optionnelles', numeroDemandeurRequis: true },
} as const;
const FILLED = { patient: { ippr: 'P1' }, facturation: { ins: INS, numeroRequerant: 'N7' } };

let store: AppStore;

const getWorkflow = () => workflowSelectors.current(store.getState());
const getToast = () => store.getState().event.toastErrorMessage;
/**
 * Returns one body for each matching request made so far, so its length counts them and [] means
 * that none has left.
 */
const bodiesOf = (end: string) =>
  backEnd.received.filter(({ request }) => request.endsWith(end)).map(({ body }) => body);
const anExpert = (idTechPs: number) => ({ idTechPs, libelle: `Dr ${idTechPs}`, idNatPs: '' });
const pick = (idTechPs: number) => store.dispatch(replaceWorkflowExpert({ dest: anExpert(idTechPs), type: 'Expert' }));
const enter = (id: number) =>
  store.dispatch(enterConversation({ idConversation: id, source: 'Chat', type: 'TeleExpertise' }));
const leave = () => store.dispatch(closeConversation(getOpening()));

/**
 * Sets the preferences answer, then starts a request addressed to the expert. Awaiting it is
 * enough for the expert to be in place, since the action waits for replaceWorkflowExpert. The
 * answer stays set for later choices until a test replaces it.
 */
function prepare(
  idTechPs: number,
  preferences: Partial<PreferenceSollicitation>,
  preset: Pick<Workflow, 'idWorkflow' | 'patient' | 'facturation'> = FILLED,
) {
  backEnd.answers[PREFERENCES] = () => ({ idTechPsExpert: idTechPs, ...preferences });
  return store.dispatch(startWorkflowSollicitationFromExpert({ expert: anExpert(idTechPs), ...preset }));
}

beforeEach(() => {
  store = startConnected();
  // The opening is read without the store, so a new store alone does not end one. With one still
  // open, replaceWorkflowExpert would not touch the preferences held for the form, which tests
  // here check.
  leave();
  store.dispatch(setConfigurationFrontFromServeur({ conversations: { form: { isFacturationEnabled: true } } }));
  // Replaced as a whole, so an answer set by one test does not reach the next. Conversation 1 is a
  // request with a form; conversation 2 is given no request data.
  backEnd.answers = {
    'document-travail': () => new Created({ id: 40, source: 'K' }),
    'init/sollicitation': () => new Created({ idConversation: 1, urlFormulaire: 'https://form.example/1' }),
    '/Chat/1': () =>
      aDetail(1, { donneesSollicitation: { etatSollicitation: 'EnCours', idTechPsReceveur: 30, idFormulaire: 5 } }),
    '/Chat/2': () => aDetail(2),
  };
});

test('the expert picked last holds, and one whose preferences fail leaves nobody chosen', async () => {
  await prepare(10, {});
  backEnd.answers[PREFERENCES] = ({ query }) => (query.idTechPsReceveur === '20' ? HELD : { idTechPsExpert: 30 });
  const first = pick(20);
  // The former expert is removed before the preferences are asked for, so the request is not valid
  // while the answer for 20 is awaited.
  expect(getWorkflow()).toMatchObject({ valide: false });
  await pick(30);
  // The answer for 20 comes when 30 is already chosen. The visit's ask then yields nothing, so
  // replaceWorkflowExpert returns before it writes. Awaiting the first choice makes sure that it
  // has run to its end before the checks.
  backEnd.take(PREFERENCES).answer({ idTechPsExpert: 20 });
  await first;
  expect(getWorkflow().expert?.idTechPs).toBe(30);
  expect(store.getState().formulaireExpert.preferencesExpert).toEqual({ idTechPsExpert: 30 });

  backEnd.answers[PREFERENCES] = () => new Refusal(204);
  await pick(40);
  // Both were cleared before the question was asked, so the failure leaves neither 30 nor his
  // preferences behind.
  expect([getWorkflow().expert, store.getState().formulaireExpert.preferencesExpert]).toEqual([undefined, null]);
  expect(getToast()).toBe("Erreur lors de la récupération des préférences de l'expert");
});

// Both cases start from the same FILLED values and differ only in the preferences. The last column
// is what must be saved as billing number under account 7.
test.each([
  ['shown', ASKS_ALL, { ins: INS, ippr: 'P1' }, ['N7']],
  ['hidden', {}, { ins: '' }, []],
])('two presses make one request, with what is in the rows when they are %s', async (_, preferences, values, saved) => {
  await prepare(30, { ...preferences, idTypeFormulaire: 1 });
  // Both presses start before either has an answer. The single body expected below shows that the
  // second one sends nothing.
  await Promise.all([store.dispatch(startCreateSollicitation()), store.dispatch(startCreateSollicitation())]);
  await settle();
  const request = { idTechPsAuteur: '7', idTechPsCible: 30, typeSollicitation: 'TeleExpertise' };
  expect(bodiesOf('init/sollicitation')).toEqual([{ ...request, ...values }]);
  expect(bodiesOf('7/numero-facturation')).toEqual(saved);
  expect(getWorkflow()).toEqual({});
  expect(store.getState().formulaireExpert).toMatchObject({
    urlFormulaire: 'https://form.example/1',
    isSollicitationWithForm: true,
  });
});

test('a request that the server refuses stays as it was, and one given up leaves nothing', async () => {
  backEnd.answers['init/sollicitation'] = () => new Refusal();
  await prepare(30, { ...ASKS_ALL, idTypeFormulaire: 1 });
  // Compared whole with the state after the refusal: expert, patient and billing all have to
  // survive it.
  const before = getWorkflow();
  await store.dispatch(startCreateSollicitation());
  expect(getWorkflow()).toEqual(before);
  expect(getToast()).toBe("Erreur lors de l'envoi du message. Veuillez réessayer.");
  await store.dispatch(closeWorkflow());
  expect(store.getState().formulaireExpert.preferencesExpert).toBeNull();
});

test('a request whose answer was lost is made again only once its author has agreed', async () => {
  // The request reaches the fake server and only its answer is lost, unlike the press made
  // offline, which is never recorded.
  backEnd.answers['init/sollicitation'] = () => NO_NETWORK;
  await prepare(30, { ...ASKS_ALL, idTypeFormulaire: 1 });
  // Without network nothing leaves: there is nothing to ask at the next press.
  store.dispatch(setInternetConnection(false));
  await store.dispatch(startCreateSollicitation());
  expect(getToast()).toMatch(/^Vous êtes hors-connexion/);
  expect(bodiesOf('init/sollicitation')).toEqual([]);
  store.dispatch(setInternetConnection(true));
  await store.dispatch(startCreateSollicitation());
  expect(getToast()).toMatch(/peut-être déjà/);
  // Not awaited: the action stays pending until the author answers the action sheet, so awaiting
  // it here would block the test.
  const again = store.dispatch(startCreateSollicitation());
  await settle();
  expect(bodiesOf('init/sollicitation')).toHaveLength(1);
  store.getState().event.actionSheetParams?.callback();
  await again;
  expect(bodiesOf('init/sollicitation')).toHaveLength(2);
});

test('a first message that fails after it was left comes back for the same request only, until it is sent', async () => {
  // Leaves whatever is open, begins a request, and returns the text and the number of files it
  // starts with. The calls below vary the expert, the patient and idWorkflow.
  const begin = async (idTechPs: number, ippr: string, idWorkflow = 'kept') => {
    leave();
    await prepare(idTechPs, { centragePatient: true }, { idWorkflow, patient: { ippr } });
    await store.dispatch(startCreateSollicitation());
    const { commentaire, fichiersTravail } = store.getState().envoiMessage;
    return [commentaire, fichiersTravail.length];
  };
  await begin(30, 'P1');
  store.dispatch(setCommentaire('Votre avis ?'));
  const ecg = { NomFichierTravail: 'ecg', MimeType: 'image/png', Date: '', IdTypePiece: 1 };
  store.dispatch(setIdDocumentTravail(50));
  store.dispatch(setFichiersTravail([{ ...ecg, Id: 1, IdDocumentTravail: 50 }]));
  // Held so that the author can leave while the message is on its way. Its refusal then arrives
  // when no workflow is left.
  backEnd.answers['create/sollicitation'] = () => HELD;
  void store.dispatch(sendMessageSollicitation('Votre avis ?'));
  await settle();
  leave();
  expect(getWorkflow()).toEqual({});
  backEnd.take('create/sollicitation').answer(new Refusal());
  await settle();

  // Another expert, another patient and another idWorkflow each start blank. The matching request
  // comes last, which also shows that the three others did not use up the kept message.
  expect(await begin(31, 'P1')).toEqual(['', 0]);
  expect(await begin(30, 'P2')).toEqual(['', 0]);
  expect(await begin(30, 'P1', 'another')).toEqual(['', 0]);
  expect(await begin(30, 'P1')).toEqual(['Votre avis ?', 1]);
  backEnd.answers['create/sollicitation'] = () => new Created({ idConversation: 2, source: 'Chat' });
  await store.dispatch(sendMessageSollicitation('Votre avis ?'));
  await settle();
  expect(await begin(30, 'P1')).toEqual(['', 0]);
});

test('a begun request that names only a number shows for that number alone', async () => {
  // No patient is given and only billing is asked for, so the number in ins is all that tells whom
  // the request is about.
  const begin = async (ins = '', idWorkflow = 'kept') => {
    leave();
    const { preferencesFacturationExpert } = ASKS_ALL;
    const facturation = { ins, numeroRequerant: 'N7' };
    await prepare(30, { preferencesFacturationExpert }, { idWorkflow, facturation });
    await store.dispatch(startCreateSollicitation());
    return store.getState().envoiMessage.commentaire;
  };
  await begin(INS);
  store.dispatch(setCommentaire('Votre avis ?'));
  expect(await begin('285127645108936')).toBe('');
  expect(await begin()).toBe('');
  store.dispatch(setCommentaire('Un autre avis ?'));
  expect(await begin('', 'another')).toBe('');
  // The first text comes back under its number, although another was typed since in a request
  // begun without it.
  expect(await begin(INS)).toBe('Votre avis ?');
});

test('what comes late for one request never shows in the next conversation', async () => {
  const late = {
    [PREFERENCES]: { idTechPsExpert: 30 },
    'url-open-pellow-form': 'https://form.example/1',
    'numeros-facturation': {},
  };
  // Taken before a conversation is entered. The final comparison covers the whole slice, so a late
  // write that changes one of its fields fails the test.
  const { formulaireExpert: blank } = store.getState();
  for (const end of Object.keys(late)) backEnd.answers[end] = () => HELD;
  await enter(1);
  store.dispatch(loadSollicitation());
  void store.dispatch(getNumerosFacturation());
  await settle();
  await enter(2);
  for (const [end, value] of Object.entries(late)) backEnd.take(end).answer(value);
  await settle();
  expect(store.getState().formulaireExpert).toEqual(blank);
});

// A 204 is read as an entity without delegates: the list holds the entity alone, so its count is
// 1. A 500 counts as a failure: no list is stored and the message shows.
test.each([
  [204, 1, null],
  [500, undefined, 'Erreur lors de la récupération des numéros de facturation'],
])('an entity whose delegates answer %i', async (status, count, toast) => {
  backEnd.answers['/Chat/2'] = () =>
    aDetail(2, { listeDestinataires: [{ idTechPs: 9, libelle: 'Équipe', EstMorale: true }] });
  backEnd.answers['delegues/9'] = () => new Refusal(status);
  await enter(2);
  await store.dispatch(getNumerosFacturation());
  expect(store.getState().formulaireExpert.listePsNumeroFacturationWithDelegants?.length).toBe(count);
  expect(getToast()).toBe(toast);
});

test('the state that the server answers goes to its own request, and decides how its form opens', async () => {
  const getDemande = () => store.getState().messagerie.selectedConversation?.donneesSollicitation;
  backEnd.answers['1/statut/etatSollicitation'] = () => 'Cloturee';
  // The address repeats the access mode asked for, so the R expected below shows how the closed
  // state opens the form.
  backEnd.answers['url-open-pellow-form'] = ({ query }) => `https://form.example/${query.pellowFormAccessMode}`;
  await enter(1);
  await store.dispatch(updateStatutSollicitation());
  void store.dispatch(startWorkflow({ type: 'edit-teleexpertise' }));
  await store.dispatch(getUrlToOpenPellowFormInWorkflow());
  expect(getWorkflow().formulaire).toEqual({ urlFormulaire: 'https://form.example/R' });

  backEnd.answers['1/statut/etatSollicitation'] = () => HELD;
  // Conversation 2 is a request this time, so a state written to the wrong conversation would
  // show.
  backEnd.answers['/Chat/2'] = () =>
    aDetail(2, { donneesSollicitation: { etatSollicitation: 'EnCours', idTechPsReceveur: 30 } });
  const late = store.dispatch(updateStatutSollicitation());
  await enter(2);
  backEnd.take('1/statut/etatSollicitation').answer('Cloturee');
  await late;
  expect(getDemande()?.etatSollicitation).toBe('EnCours');
});

test('the billing number kept is that of the account acted for', async () => {
  backEnd.answers['numeros-facturation'] = () => ({ 7: 'N7', 8: 'N8' });
  await store.dispatch(getNumeroFacturationPsIdentifie());
  expect(store.getState().formulaireExpert.numeroFacturationPSIdentifie).toBe('N7');
});

test('a send status is cleared after its pause, but not that of the next message', async () => {
  const begin = () => store.dispatch(startWorkflow({ type: 'edit-teleexpertise', sendStatus: 'pending' }));
  void begin();
  store.dispatch(resetSendStatusAfterTimer());
  await settle(1000);
  void begin();
  store.dispatch(resetSendStatusAfterTimer());
  // This is 3400 ms after the first message and 2400 after the second. The first pause has run out
  // by now, yet the second status stands. The 100 ms that follow bring the second to 2500 and
  // clear it.
  await settle(2400);
  expect(getWorkflow().sendStatus).toBe('pending');
  await settle(100);
  expect(getWorkflow().sendStatus).toBeUndefined();
});

test('no value changes the address of an expert’s tool', () => {
  const urlOutil = 'https://Outil.example/?P={IPPR}&a={nomAuteur}&d={nomDestinataire}&b={nomauteur}';
  const preferenceSollicitation = { idTechPsExpert: 3, typeUtilisateurSollicitation: 'Expert', urlOutil } as const;
  // The name holds characters that would change the address if copied as they are: & and = begin
  // another parameter, # ends the query, $& means the matched text in a replacement string, and
  // the braces look like a placeholder. It has to come out percent-encoded, as one value.
  const auteur = { idTechPs: 7, libelle: 'A&p=$& {nomdestinataire}#', emailMSS: null };
  // No patient is given, so {IPPR} becomes empty. The address comes out in lower case while the
  // filled-in values keep their capitals, and the last placeholder stays as written.
  expect(fillUrlOutil({ expert: { ...anExpert(3), preferenceSollicitation }, auteur })).toBe(
    'https://outil.example/?p=&a=A%26p%3D%24%26%20%7Bnomdestinataire%7D%23&d=Dr%203&b={nomauteur}',
  );
});
