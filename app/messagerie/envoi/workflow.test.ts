/** @jest-environment node */
import type { AppStore } from '@/core/store/storeReference';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { setCommentaire } from '../brouillon/envoiMessageSlice';
import { createFichierTravailEnvoiMessage } from '../brouillon/fichiersActions';
import { closeWorkflow } from '../conversation/conversationActions';
import { sendCommentaire } from '../thread/composerActions';
import { enterConversation } from '../conversation/enterConversation';
import { isCreateWorkflow, workflowsGuards } from '../workflow/workflow.rules';
import type { Workflow, WorkflowStart } from '../workflow/workflow.types';
import { getSuggestedConversations, validateWorkflow } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { resetWorkflow, workflowStarted } from '../workflow/workflowSlice';
import { initConvDetailFromWorkflow } from '../demande/initSollicitation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

let store: AppStore;

beforeEach(() => {
  store = startConnected();
});

const getWorkflow = () => workflowSelectors.current(store.getState());
const getOpen = () => store.getState().messagerie.selectedConversation;
const bodyOf = (name: string) => backEnd.received.find((request) => request.name === name)?.body;

function start(given: WorkflowStart): Workflow {
  const features = { isShareDocumentToPatientFolder: true };
  store.dispatch(workflowStarted({ idTechPsConnecte: '7', features }, given));
  return getWorkflow();
}

const common = { idWorkflow: expect.any(String), debut: expect.any(Object), valide: false, documents: [] };
const editing = { sujet: false, synthese: { enable: false, selectedEchanges: [] } };

test.each<[WorkflowStart, Workflow]>([
  [
    { type: 'create-conversation', auteur: 8, patient: undefined },
    {
      auteur: 8,
      destinataires: [],
      share: { toPatientFolder: true },
      objet: '',
      message: '',
      importance: 'Normale',
      existingConvs: [],
    },
  ],
  [
    { type: 'create-courrier-ps', share: { toPatientFolder: true } },
    { auteur: '7', destinataires: [], share: { toPatientFolder: true } },
  ],
  [
    { type: 'create-mss-patient', ins: '1' },
    { auteur: '7', ins: '1', objet: '', message: '' },
  ],
  [
    { type: 'create-teleexpertise' },
    { auteur: '7', etape: 'configure', message: '', facturation: { ins: '' }, editing },
  ],
  [{ type: 'create-demande-appui' }, { auteur: '7', etape: 'configure', message: '', editing }],
  [
    { type: 'edit-demande-appui', idConvPs: '55_8_Chat' },
    {
      auteur: '8',
      idConvPs: '55_8_Chat',
      message: '',
      importance: 'Normale',
      mentions: [],
      formulaire: {},
      editing: { ...editing, synthese: { ...editing.synthese, modeFinalisationMervil: false } },
    },
  ],
])('%j begins with the fields of its type', (given, expected) => {
  expect(start(given)).toEqual({ ...common, type: given.type, ...expected });
  const { creating, editing: edited } = store.getState().workflow;
  expect([creating, edited].filter(Boolean)).toHaveLength(1);
});

test('a type is told from the others', () => {
  const { is } = workflowsGuards;
  expect(['edit-teleexpertise', 'create-mss', 'unknown'].map(isCreateWorkflow)).toEqual([false, true, true]);
  expect(is.chat.any({ type: 'create-conversation' })).toBe(false);
  expect(is.chat.any({ type: 'create-teleexpertise' })).toBe(true);
  expect(is.chat.any({})).toBe(false);
  expect(is.context.newTle(undefined)).toBe(false);
});

test('what comes after a reset finds nothing', async () => {
  start({ type: 'create-conversation' });
  const validation = store.dispatch(validateWorkflow());
  store.dispatch(resetWorkflow());
  await validation;
  expect(store.getState().workflow).toEqual({ creating: {}, editing: {} });
});

test('conversations are suggested for the people of now, not for those of a moment ago', async () => {
  const found = (idConversation: number) => [{ idConversation }];
  const answers = [HELD, found(2)];
  backEnd.answers.GetListeConversationsWithDestinatairesAndPatient = () => answers.shift();
  start({ type: 'create-conversation', destinataires: [{ idTechPS: '20' }] });
  const first = store.dispatch(getSuggestedConversations());
  start({ type: 'create-conversation', destinataires: [{ idTechPS: '30' }] });
  await store.dispatch(getSuggestedConversations());
  backEnd.take('GetListeConversationsWithDestinatairesAndPatient').answer(found(1));
  await first;
  expect(getWorkflow().existingConvs).toEqual(found(2));

  backEnd.answers.GetListeConversationsWithDestinatairesAndPatient = () => new Refusal();
  await store.dispatch(getSuggestedConversations());
  expect(getWorkflow().existingConvs).toEqual([]);
});

const documentTravail = { id: 40, source: 2 };

test.each<[string, WorkflowStart, unknown]>([
  [
    'deletes its working document',
    { type: 'create-conversation', documentTravail },
    { idDocumentTravail: 40, idTechPsIdentifie: '7', typeMessagerie: 'Tchat' },
  ],
  ['that has none asks nothing', { type: 'create-mss' }, undefined],
  ['leaves its document while it is sent', { type: 'create-mss', documentTravail, sendStatus: 'pending' }, undefined],
])('a message given up %s', async (_, given, deletion) => {
  start(given);
  await store.dispatch(closeWorkflow());
  await settle();
  expect(getWorkflow()).toEqual({});
  expect(bodyOf('DeleteDocumentTravail')).toEqual(deletion);
});

const anExpert = (idTypeFormulaire?: number) => ({
  idTechPs: 30,
  libelle: 'Dr Zoé Algue',
  idNatPs: '',
  preferenceSollicitation: {
    idTechPsExpert: 30,
    typeUtilisateurSollicitation: 'Expert' as const,
    idTypeFormulaire,
    centragePatient: false,
    preferencesFacturationExpert: { nir: 'Optionnelles' as const },
    prerequis: { echangeBullePrerequis: '' },
  },
});

test('a request without a form opens a conversation that only this device knows, with an empty draft', async () => {
  store.dispatch(setCommentaire('Pour un autre expert'));
  start({
    type: 'create-teleexpertise',
    auteur: 8,
    expert: anExpert(),
    patient: { ippr: 'P1', libelle: 'Lina Roseau' },
  });
  await store.dispatch(initConvDetailFromWorkflow());
  await settle();

  const { envoiMessage, userConnectionInfos } = store.getState();
  expect(getOpen()).toMatchObject({
    idConversation: 'temp',
    idTechPsDelegant: 8,
    patient: { idPatient: 'P1', libelle: 'Lina Roseau' },
    listeDestinataires: [
      { idTechPs: 8, initiales: 'DT' },
      { idTechPs: 30, initiales: 'DZA' },
    ],
    echangesAndEvenements: [
      { commentaire: 'Ceci correspond aux éventuels documents et pré-requis à remplir', auteur: { idTechPs: 30 } },
    ],
  });
  expect(envoiMessage).toMatchObject({ commentaire: '', idConversation: null, typeMessagerie: 'Tchat' });
  expect(userConnectionInfos.idTechPsIdentifie).toBe(8);
  expect(getWorkflow().type).toBe('create-teleexpertise');
});

async function writeRequest(): Promise<void> {
  const created = (value: object) => () => new Refusal(201, JSON.stringify(value));
  backEnd.answers = {
    'document-travail': created({ id: 40, source: 'K' }),
    'DocumentTravail/sollicitation': () => ({ Id: 41 }),
    CreateFichierTravail: () => 1,
    'create/sollicitation': created({ idConversation: 90, source: 'Chat' }),
    90: () => ({ idConversation: 90, listeEchanges: [] }),
  };
  start({ type: 'create-teleexpertise', expert: anExpert(), facturation: { ins: '2' }, patient: { ippr: 'P1' } });
  await store.dispatch(initConvDetailFromWorkflow());
  await settle();
}

const getRequests = () => backEnd.received.filter(({ request }) => request.endsWith('create/sollicitation'));

test('the first message of a request stays until the server has it, then opens its conversation', async () => {
  await writeRequest();
  const accept = backEnd.answers['create/sollicitation'];
  backEnd.answers['create/sollicitation'] = () => new Refusal();
  store.dispatch(setCommentaire('Votre avis ?'));
  await store.dispatch(sendCommentaire());
  expect(store.getState().envoiMessage).toMatchObject({ commentaire: 'Votre avis ?', envoiEnCours: 'echec' });
  expect(getOpen()?.echangesAndEvenements).toHaveLength(1);

  backEnd.answers['create/sollicitation'] = accept;
  await store.dispatch(sendCommentaire());
  await settle();
  expect(getRequests()[1].body).toEqual({
    idTechPsAuteur: '7',
    idDocumentTravail: 40,
    idTechPsCible: 30,
    patient: 'P1',
    nir: '2',
    typeSollicitation: 'TeleExpertise',
    message: 'Votre avis ?',
  });
  expect(getOpen()?.idConversation).toBe(90);
  expect(store.getState().envoiMessage).toMatchObject({ commentaire: '', idConversation: 90 });
  expect(getWorkflow()).toEqual({});
});

test('a request leaves with what was attached to it', async () => {
  await writeRequest();
  const fichier = { NomFichierTravail: 'tache', MimeType: 'image/jpeg', Date: '', IdTypePiece: 1 };
  await store.dispatch(createFichierTravailEnvoiMessage(fichier, 10));
  await store.dispatch(sendCommentaire());
  expect(getRequests()[0].body).toMatchObject({ idDocumentTravail: 41 });
});

test('a request that was left unsent does not take the answer written in another conversation', async () => {
  await writeRequest();
  backEnd.answers.CreateDocumentTravail = () => ({ Id: 50 });
  await store.dispatch(enterConversation({ idConversation: 90, source: 'Chat', type: 'Conversation' }));
  store.dispatch(setCommentaire('Merci'));
  await store.dispatch(sendCommentaire());
  expect(getRequests()).toEqual([]);
  expect(bodyOf('CreateDocumentTravail')).toMatchObject({
    documentTravail: { IdConversation: 90, Commentaire: 'Merci' },
  });
});

test('a request with a form opens the conversation of the server, unless another one was opened meanwhile', async () => {
  const created = { idConversation: 90, urlFormulaire: 'https://form.example/90' };
  let isLeft = false;
  backEnd.answers = {
    sollicitation: async () => {
      if (isLeft) await store.dispatch(enterConversation({ idConversation: 5, source: 'Chat', type: 'Conversation' }));
      return new Refusal(201, JSON.stringify(created));
    },
    90: () => ({ idConversation: 90, listeEchanges: [] }),
    5: () => ({ idConversation: 5, listeEchanges: [] }),
  };
  const facturation = { ins: '2' };
  start({ type: 'create-demande-appui', expert: anExpert(4), facturation, patient: { ippr: 'P1' } });
  await store.dispatch(initConvDetailFromWorkflow());
  await settle();
  expect(bodyOf('sollicitation')).toEqual({
    idTechPsAuteur: '7',
    idTechPsCible: 30,
    ins: '',
    ippr: 'P1',
    typeSollicitation: 'DemandeAppui',
  });
  expect(getOpen()?.idConversation).toBe(90);
  expect(store.getState().formulaireExpert.urlFormulaire).toBe(created.urlFormulaire);

  isLeft = true;
  await store.dispatch(initConvDetailFromWorkflow());
  await settle();
  expect(getOpen()?.idConversation).toBe(5);
});
