/** @jest-environment node */
import { choosePatient } from '@/annuaire/fileActive/choosePatient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { watchWork } from '@/core/navigation/unsavedWork';
import type { ConversationLight } from '@/api/conversation.types';
import { setConfigurationFrontFromServeur, setInternetConnection } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { closeWorkflow } from '../conversation/conversationActions';
import { enterConversation } from '../conversation/enterConversation';
import { conversationPatientSelector } from '../conversation/threadSelectors';
import { addExistingFichierTravail } from '../workflow/addFichiers';
import { deleteFichier } from '../workflow/changeFichiers';
import { setCourrierSendToQsl } from '../workflow/shareActions';
import type { WorkflowStart } from '../workflow/workflow.types';
import { startWorkflow, updateWorkflowField } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import {
  addWorkflowDestinataire,
  deleteWorkflowDestinataires,
  removeWorkflowPatient,
  setAuteur,
  setFacturation,
  setWorkflowPatient,
} from '../workflow/workflowSlice';
import { addDestinataires } from './editionActions';
import { offerNonEnvoye } from './offerNonEnvoye';
import { formatPatient, getObjetReponse } from './reponse.rules';
import {
  repondreA,
  repondreACourrierWithMSS,
  sendDocumentToLogicielMetier,
  sendDocumentToPatientFolder,
} from './reponseActions';
import {
  sendCourrierMSS,
  sendCourrierPro,
  sendMessageConversation,
  sendMessageNewConversation,
  sendMssPatient,
} from './sendCreation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));

let store: AppStore;

const created = (value: unknown) => new Refusal(201, JSON.stringify(value));
const getWorkflow = () => workflowSelectors.current(store.getState());
const start = (given: WorkflowStart) => void store.dispatch(startWorkflow(given));
const bodiesOf = (end: string) =>
  backEnd.received.filter(({ request }) => request.endsWith(end)).map(({ body }) => body);

async function open(type: string, detail: object): Promise<void> {
  const conversation = { idConversation: 5, source: 'Chat', type, idTechPsDelegant: 8 };
  backEnd.answers[5] = () => ({ ...conversation, listeEchanges: [], ...detail });
  await store.dispatch(enterConversation(conversation));
}

beforeEach(() => {
  store = startConnected();
  backEnd.answers = {
    'document-travail': () => created({ id: 40, source: 'K' }),
    existing: () => created(61),
    90: () => ({ idConversation: 90, listeEchanges: [] }),
  };
});

const INS = '184017500100102';
const destinataires = [
  { idTechPS: 20, adresseMSS: 'a@mss.example', email: 'a@ordinary.example' },
  { idTechPs: 21, email: 'b@mss.example' },
];
const documents = [
  { idTemp: 'a', libelle: 'a', status: 'fulfilled' as const, progress: 100, id: 1, type: { id: 1, libelle: '' } },
];
const patient = { ippr: 'P1' };
const conversation: WorkflowStart = {
  type: 'create-conversation',
  objet: 'Plaie',
  message: 'TA < 10',
  destinataires,
  patient,
};

describe.each([
  [
    'create/conversation',
    sendMessageNewConversation,
    { ...conversation, share: { toPatientFolder: true } },
    {
      sujet: 'Plaie',
      message: 'TA < 10',
      mentions: [],
      importance: 'Normale',
      destinataires: [20, 21],
      ippr: 'P1',
      share: { toPatientFolder: true },
    },
  ],
  [
    'create/mss',
    sendCourrierMSS,
    { type: 'create-mss', objet: 'Avis', message: 'Bonjour', destinataires },
    { sujet: 'Avis', message: '<br>Bonjour', destinataires: ['a@mss.example', 'b@mss.example'] },
  ],
  [
    'create/mss-patient',
    sendMssPatient,
    { type: 'create-mss-patient', objet: 'Suivi', message: '<br><br><hr>', ins: ` ${INS}` },
    { sujet: 'Suivi', message: '<br><br><hr>', ins: INS },
  ],
  [
    'create/courrier',
    sendCourrierPro,
    { type: 'create-courrier-ps', destinataires, patient, documents, share: { sendToQsl: true } },
    { destinataires: [20, 21], patient: 'P1', share: { sendToQsl: true } },
  ],
] as const)('%s', (path, send, given, body) => {
  test('keeps the message after a failure, and sends it once at the next try', async () => {
    start({ ...given, auteur: 8 } as WorkflowStart);
    backEnd.answers[path] = () => NO_NETWORK;
    await store.dispatch(send());
    expect(store.getState().event.toastErrorMessage).toMatch(/envoi|envoyé/);

    backEnd.answers[path] = () => created({ idConversation: 90, source: 'Chat' });
    await Promise.all([store.dispatch(send()), store.dispatch(send())]);
    const sent = { idTechPsAuteur: 8, idDocumentTravail: 40, ...body };
    expect(bodiesOf(path)).toEqual([sent, sent]);
    expect(getWorkflow()).toEqual({});
    expect(backEnd.names()).not.toContain('DeleteDocumentTravail');
  });
});

test.each([
  ['leaving', () => store.dispatch(closeWorkflow())],
  [
    'giving it up',
    async () => {
      backEnd.answers['create/conversation'] = () => HELD;
      const sending = store.dispatch(sendMessageNewConversation());
      await settle();
      await store.dispatch(closeWorkflow());
      backEnd.take('create/conversation').answer(NO_NETWORK);
      await sending;
      jest
        .mocked(alert)
        .mock.lastCall?.[2]?.find(({ text }) => text === 'Abandonner')
        ?.onPress?.();
    },
  ],
])('a message whose answer was lost may have arrived: %s leaves its document', async (_, leave) => {
  start({ ...conversation, auteur: 8 });
  backEnd.answers['create/conversation'] = () => NO_NETWORK;
  await store.dispatch(sendMessageNewConversation());
  await leave();
  await settle();
  expect(backEnd.names()).not.toContain('DeleteDocumentTravail');
});

test.each([
  ['the network was lost', NO_NETWORK, 'peut-être'],
  ["the gateway couldn't reach the server", new Refusal(504, '<html></html>'), 'peut-être'],
  ['the server refused it', new Refusal(500), 'pas pu être envoyé'],
])('a message left on its way is called what it is when %s', async (_, reply, words) => {
  start({ ...conversation, auteur: 8 });
  backEnd.answers['create/conversation'] = () => HELD;
  const sending = store.dispatch(sendMessageNewConversation());
  await settle();
  await store.dispatch(closeWorkflow());
  backEnd.take('create/conversation').answer(reply);
  await sending;
  expect(store.getState().event.toastErrorMessage).toContain(words);
  expect(jest.mocked(alert).mock.lastCall?.[1]).toContain(words);
});

test('without network a message does not leave, and is offered as one that has not', async () => {
  start({ ...conversation, auteur: 8, documentTravail: { id: 40, source: 'K' } });
  store.dispatch(setInternetConnection(false));
  await store.dispatch(sendMessageNewConversation());
  expect(backEnd.names()).toEqual([]);
  expect(store.getState().event.toastErrorMessage).toMatch(/^Vous êtes hors-connexion/);
  await store.dispatch(closeWorkflow());
  store.dispatch(offerNonEnvoye());
  expect(jest.mocked(alert).mock.lastCall?.[1]).toContain('« Plaie » n’a pas pu être envoyé');
});

test('a message whose first answer was lost may have arrived, also if the next try is refused', async () => {
  start({ ...conversation, auteur: 8 });
  backEnd.answers['create/conversation'] = () => NO_NETWORK;
  await store.dispatch(sendMessageNewConversation());
  backEnd.answers['create/conversation'] = () => HELD;
  const sending = store.dispatch(sendMessageNewConversation());
  await settle();
  await store.dispatch(closeWorkflow());
  backEnd.take('create/conversation').answer(new Refusal(500));
  await sending;
  expect(jest.mocked(alert).mock.lastCall?.[1]).toContain('peut-être');
});

test.each([
  ['at the first try, it leaves with another one', [new Refusal(404)], [40, 41]],
  ['at the first try, and says so with 400, it leaves with another one', [new Refusal(400)], [40, 41]],
  ['after a lost answer, it may have arrived and keeps it', [NO_NETWORK, new Refusal(404)], [40, 40, 40]],
])('when the server has not the document of a message %s', async (_, failures, sent) => {
  let id = 40;
  backEnd.answers['document-travail'] = () => created({ id: id++, source: 'K' });
  const answers: unknown[] = [...failures];
  backEnd.answers['create/conversation'] = () => answers.shift() ?? created({ idConversation: 90, source: 'Chat' });
  start({ ...conversation, auteur: 8 });
  for (let turn = 0; turn < sent.length; turn += 1) await store.dispatch(sendMessageNewConversation());
  expect(bodiesOf('create/conversation')).toMatchObject(sent.map((idDocumentTravail) => ({ idDocumentTravail })));
});

test('a new conversation opens as its author', async () => {
  backEnd.answers['create/conversation'] = () => created({ idConversation: 90, source: 'Chat' });
  start({ ...conversation, auteur: 8 });
  await store.dispatch(sendMessageNewConversation());
  await settle();
  expect(store.getState().messagerie.selectedConversation?.idConversation).toBe(90);
  expect(store.getState().userConnectionInfos.idTechPsIdentifie).toBe(8);
});

test('a new conversation of a colleague does not open if that would close a form', async () => {
  const listAbove = jest.spyOn(NavigationService, 'listAbove').mockReturnValue([{ name: 'AddNote', key: 'note' }]);
  const closeNote = watchWork({ screen: 'note', isUnsaved: () => true });
  backEnd.answers['create/conversation'] = () => created({ idConversation: 90, source: 'Chat' });
  start({ ...conversation, auteur: 8 });
  await store.dispatch(sendMessageNewConversation());
  listAbove.mockRestore();
  closeNote();
  expect(store.getState()).toMatchObject({
    event: { toastMessage: 'Votre message a bien été envoyé' },
    userConnectionInfos: { idTechPsIdentifie: '7' },
  });
  expect(getWorkflow().type).toBeUndefined();
});

test('a mentioned person who was taken off the recipients leaves his plain name', async () => {
  const mentions = [20, 21].map((idTechPs) => ({ idTechPs, nom: `Dr ${idTechPs}` }));
  start({ ...conversation, message: 'Vu avec @tagps_21, @tagps_20 ?', mentions });
  store.dispatch(deleteWorkflowDestinataires(21));
  await store.dispatch(sendMessageNewConversation());
  expect(bodiesOf('create/conversation')).toMatchObject([{ message: 'Vu avec Dr 21, @tagps_20 ?', mentions: [] }]);
});

test('a message that was emptied at the last moment does not leave', async () => {
  start(conversation);
  store.dispatch(updateWorkflowField.simple('create-conversation', 'objet', ''));
  await store.dispatch(sendMessageNewConversation());
  expect(bodiesOf('create/conversation')).toEqual([]);
});

test('neither the late answer to a send nor the closing of its screen touches the next message', async () => {
  backEnd.answers['create/conversation'] = () => HELD;
  start(conversation);
  const { idWorkflow } = getWorkflow();
  const sending = store.dispatch(sendMessageNewConversation());
  start({ type: 'create-conversation', message: 'Le suivant' });
  await settle();
  backEnd.take('create/conversation').answer(created({ idConversation: 90, source: 'Chat' }));
  await sending;
  await store.dispatch(closeWorkflow(idWorkflow));
  expect(bodiesOf('create/conversation')).toMatchObject([{ message: 'TA < 10' }]);
  expect(getWorkflow()).toMatchObject({ message: 'Le suivant' });
  expect(getWorkflow().documentTravail).toBeUndefined();
  expect(store.getState().messagerie.selectedConversation).toBeNull();
});

describe('a letter leaves with the files that its author sees', () => {
  const date = '2024-03-15T10:00:00.000Z';
  const getFiles = () => getWorkflow().documents ?? [];
  const attach = (libelle: string) =>
    store.dispatch(addExistingFichierTravail({ libelle, idLocalDoc: libelle, idTypePiece: 5, date }));
  const failToAttach = async () => {
    backEnd.answers.existing = () => NO_NETWORK;
    await attach('Radio');
    await store.dispatch(deleteFichier(getFiles()[1].idTemp));
  };

  beforeEach(async () => {
    backEnd.answers['types-pieces'] = () => [{ id: 5, nom: 'Ordonnance', categorie: 'Prescriptions' }];
    start({ type: 'create-courrier-ps', destinataires, patient });
    await attach('Bilan');
  });

  test.each([
    ['the upload of another one', failToAttach],
    [
      'its deletion',
      async () => {
        backEnd.answers['K/61'] = () => NO_NETWORK;
        await store.dispatch(deleteFichier(getFiles()[0].idTemp));
      },
    ],
  ])('after %s got no answer, in a document that holds nothing else', async (_, disturb) => {
    await disturb();
    expect(getFiles()).toMatchObject([{ libelle: 'Bilan', status: 'fulfilled' }]);
    backEnd.received = [];
    backEnd.answers['document-travail'] = () => created({ id: 41, source: 'K' });
    backEnd.answers.existing = () => created(62);
    await store.dispatch(sendCourrierPro());
    expect(bodiesOf('existing')).toMatchObject([{ idDocumentTravail: 41, idLocalDoc: 'Bilan' }]);
    expect([bodiesOf('62/type'), bodiesOf('62/date')]).toEqual([[5], [date]]);
    expect(bodiesOf('create/courrier')).toMatchObject([{ idDocumentTravail: 41 }]);
    expect(bodiesOf('DeleteDocumentTravail')).toMatchObject([{ idDocumentTravail: 40 }]);
  });

  test('also when it was sent before without an answer: the server still recognises it', async () => {
    backEnd.answers['create/courrier'] = () => NO_NETWORK;
    await store.dispatch(sendCourrierPro());
    backEnd.answers['document-travail'] = () => created({ id: 41, source: 'K' });
    await failToAttach();
    expect(bodiesOf('existing').at(-1)).toMatchObject({ idDocumentTravail: 41 });
    await store.dispatch(sendCourrierPro());
    expect(bodiesOf('create/courrier')).toMatchObject([{ idDocumentTravail: 40 }, { idDocumentTravail: 40 }]);
  });
});

test('an open conversation keeps its patient while a message about another one is written above it', async () => {
  await open('Conversation', { patient: { idPatient: 'P1' } });
  start({ type: 'create-courrier-ps' });
  store.dispatch(choosePatient({ ippr: 'P2' }, true));
  // Tapped in the patient list of another tab.
  store.dispatch(choosePatient({ ippr: 'P3' }, false));
  expect(getWorkflow().patient?.ippr).toBe('P2');
  expect(conversationPatientSelector(store.getState())?.ippr).toBe('P1');
});

test('nobody is a recipient twice, and one who is only an address can be removed', () => {
  start({ type: 'create-mss', destinataires: [{ email: 'x@mss.example' }, { email: 'y@mss.example' }] });
  for (const added of [...destinataires, ...destinataires]) store.dispatch(addWorkflowDestinataire(added));
  store.dispatch(addWorkflowDestinataire({ idTechPS: 22, adresseMSS: 'Y@mss.example' }));
  store.dispatch(deleteWorkflowDestinataires({ email: 'x@mss.example' }));
  store.dispatch(deleteWorkflowDestinataires('21'));
  expect(getWorkflow().destinataires).toEqual([{ email: 'y@mss.example' }, destinataires[0]]);
});

test("the patient's name is the subject as long as nobody has typed one", () => {
  const choose = (prenom: string) => {
    // Some records come with blanks around their names.
    store.dispatch(setWorkflowPatient({ ippr: prenom, prenom, nomUsuel: 'ROSEAU ', nomNaissance: 'SAULE' }));
    return getWorkflow().objet;
  };
  const type = (text: string) => store.dispatch(updateWorkflowField.simple('create-conversation', 'objet', text));
  const remove = () => {
    store.dispatch(removeWorkflowPatient());
    return getWorkflow().objet;
  };
  start({ type: 'create-conversation' });
  expect([choose('Lina'), choose('Noam'), remove()]).toEqual(['Lina ROSEAU', 'Noam ROSEAU', '']);
  type('Plaie');
  expect([choose('Lina'), choose('Noam'), remove()]).toEqual(['Plaie', 'Plaie', 'Plaie']);
  choose('Lina');
  type('Lina ROSEAU : plaie');
  expect([choose('Noam'), remove(), choose('Lina')]).toEqual(['Noam ROSEAU : plaie', ': plaie', ': plaie']);
  type('Lina ROSEAU-plaie');
  expect(choose('Noam')).toBe('Noam ROSEAU-plaie');
  // These longer names are somebody else's.
  type('Noam ROSEAUX');
  expect([remove(), choose('Noam'), choose('Lina')]).toEqual(['Noam ROSEAUX', 'Noam ROSEAUX', 'Noam ROSEAUX']);
  type('Anna-Lina ROSEAU');
  expect(choose('Anna-Lina')).toBe('Anna-Lina ROSEAU');
  // The app has written this one for a file.
  type('Document en pièce jointe');
  expect(choose('Lina')).toBe('Lina ROSEAU');
});

test('the number by which a patient is billed stays with the first one chosen, and goes with him', () => {
  const getIns = () => getWorkflow().facturation?.ins;
  start({ type: 'create-teleexpertise' });
  store.dispatch(setFacturation({ prop: 'ins', value: INS }));
  store.dispatch(setWorkflowPatient({ ippr: 'P1' }));
  expect(getIns()).toBe(INS);
  store.dispatch(removeWorkflowPatient());
  expect(getIns()).toBe('');
});

test('a portal account counts only for the patient that it was asked for', async () => {
  backEnd.answers[''] = () => HELD;
  start({ type: 'create-courrier-ps', patient });
  const asking = store.dispatch(setCourrierSendToQsl());
  await settle();
  store.dispatch(setWorkflowPatient({ ippr: 'P2' }));
  backEnd.take('').answer(true);
  await asking;
  expect(store.getState().patientMs.hasOrlisseAccess).toEqual({ P1: true });
  expect(getWorkflow().share?.sendToQsl).toBe(false);
});

test('a message added to a conversation leaves its record ready for the next one', async () => {
  backEnd.answers['create/message'] = () => created({});
  start({ type: 'edit-conversation', idConvPs: '55_8_Chat', message: 'Oui', reponse: { id: 42, date: '' } });
  await store.dispatch(sendMessageConversation());
  expect(bodiesOf('create/message')).toMatchObject([
    { idConversation: '55', idTechPsAuteur: '8', replyToEchange: '42' },
  ]);
  expect(getWorkflow()).toMatchObject({ idConvPs: '55_8_Chat', message: '', valide: false });
});

test('the notice of added members names only the new ones', async () => {
  await open('Conversation', { listeDestinataires: [{ idTechPs: 8 }] });
  start({ type: 'edit-conversation', idConvPs: '5_8_Chat' });
  const added = [8, 20, 21].map((idTechPs) => ({ idTechPs, libelle: `Dr ${idTechPs}` }));
  await store.dispatch(addDestinataires({ idConversation: 5, destinataires: added }));
  expect(backEnd.received.map(({ body }) => body)).toContainEqual(
    expect.objectContaining({ destinataires: [8, 20, 21], commentaire: 'Ajout de Dr 20, Dr 21 dans la conversation' }),
  );
});

describe('replies and forwards', () => {
  const doc = { idLocalDoc: 3, nomDocument: 'Bilan $& co.pdf', etablissementId: 9, date: '2026-03-02T10:05:00' };
  const auteur = { libelle: '<img src=x onerror=a()>', email: 'labo@mss.example' };
  const echange = {
    auteur,
    dateHeure: doc.date,
    commentaireHtml: '<p onclick="a()">K+</p><script>a()</script>',
    listeDocuments: [doc],
  };
  const mail = {
    sujet: 'Bilan',
    listeEchanges: [
      { ...echange, idEchange: 1 },
      { ...echange, idEchange: 2 },
    ],
  };

  test.each([
    ['TR: Bilan', 'Repondre', 'RE: Bilan'],
    ['RE: Bilan', 'Transferer', 'TR: Bilan'],
    ['RE: Bilan', 'RepondreATous', 'RE: Bilan'],
    ['re: Bilan', 'Repondre', 'RE: re: Bilan'],
    [null, 'Transferer', 'TR: '],
  ] as const)('the subject %s, for %s, becomes %s', (sujet, choice, objet) => {
    expect(getObjetReponse(sujet, choice)).toBe(objet);
  });

  test.each([
    [{ nom: 'Martin', nomNaissance: 'Durand', prenom: 'jean-pierre', sexe: 'M' }, 'MARTIN Jean-pierre (né(e) DURAND)'],
    [{ Nom: 'MARTIN', NomNaissance: 'MARTIN', Prenom: 'anne' }, 'MARTIN Anne'],
    [{ libelle: 'Lina', nom: 'ROSEAU' }, 'Lina'],
  ])('the patient %j is called %s', (record, label) => {
    expect(formatPatient(record)).toBe(label);
  });

  test('an answer goes to the author, and quotes him without anything that runs', async () => {
    await open('MSS', mail);
    await store.dispatch(repondreA('Repondre'));
    expect(getWorkflow()).toMatchObject({
      type: 'create-mss',
      auteur: 8,
      objet: 'RE: Bilan',
      documents: [],
      valide: true,
      destinataires: [{ email: 'labo@mss.example' }],
      message: '<br><br><hr><i>Le  02/03/2026 , &lt;img src=x onerror=a()&gt; a écrit :</i><br> <p>K+</p>',
    });
  });

  test('an own mail is answered to its recipients, however its header spells the own address', async () => {
    const own = { libelle: 'Dr Tisane', email: 'TISANE@mss.example' };
    const listeEchanges = [{ ...echange, idEchange: 1, auteur: own }];
    await open('MSS', { ...mail, listeEchanges, listeDestinataires: [own, auteur] });
    await store.dispatch(repondreA('Repondre'));
    expect(getWorkflow().destinataires).toMatchObject([{ email: 'labo@mss.example' }]);
  });

  test('an answer to all leaves out who has no address, and says so', async () => {
    const listeDestinataires = [
      { idTechPs: 20, ...auteur },
      { idTechPs: 21, prenom: 'Léa', nom: 'Ambre', email: null },
    ];
    await open('MSS', { ...mail, listeDestinataires });
    await store.dispatch(repondreA('RepondreATous'));
    expect(getWorkflow().destinataires).toMatchObject([{ idTechPs: 20 }]);
    expect(store.getState().event.toastMessage).toMatch(/Léa Ambre/);
  });

  test("a patient's mail is answered to his INS, and a forward takes every document", async () => {
    await open('MSSPatient', { ...mail, adresseMSSPatient: `${INS}@patient.example` });
    await store.dispatch(repondreA('Transferer'));
    expect(getWorkflow()).toMatchObject({ type: 'create-mss-patient', ins: INS, objet: 'TR: Bilan' });
    expect(bodiesOf('existing')).toMatchObject(
      Array(2).fill({ idLocalDoc: 3, idEtablissement: 9, idDocumentTravail: 40 }),
    );
    expect(bodiesOf('document-travail')).toHaveLength(1);
  });

  const light = {
    idTechPsDelegant: 8,
    patientIppr: 'P1',
    patientLibelle: 'Lina',
    idConversation: 6,
    source: 'Chat',
  } as ConversationLight;

  test('a received document is answered by a conversation that carries it', async () => {
    const listeEchanges = [{ idEchange: 1, auteur: { idTechPs: 20 }, listeDocuments: [doc] }];
    backEnd.answers['/6'] = () => ({ idConversation: 6, listeEchanges });
    await store.dispatch(
      repondreACourrierWithMSS({ messageResponse: '{document_libelle}, {document_date}', doc, light }),
    );
    expect(getWorkflow()).toMatchObject({
      type: 'create-conversation',
      auteur: 8,
      destinataires: [{ idTechPs: 20 }],
      message: 'Bilan $& co.pdf, 02/03/2026 à 10:05',
      documents: [{ status: 'fulfilled' }],
    });
  });

  test.each([
    ['with its box', { shareToPatientFolder: {} }, true],
    ['without a box for it', {}, false],
  ])("a copy for the author's software goes to the patient's record too only %s", async (_, documents, isShared) => {
    store.dispatch(setConfigurationFrontFromServeur({ documents }));
    await store.dispatch(sendDocumentToLogicielMetier({ conversation: light, doc }));
    expect(getWorkflow().share).toEqual({ toPatientFolder: isShared, toPsSoftware: true });
  });

  test("a copy for the patient's record is a letter to oneself, whoever that is", async () => {
    await store.dispatch(sendDocumentToPatientFolder({ conversation: light, doc }));
    expect(getWorkflow()).toMatchObject({
      type: 'create-courrier-ps',
      auteur: 8,
      destinataires: [{ idTechPs: 8 }],
      valide: true,
      patient: { ippr: 'P1', libelle: 'Lina' },
      share: { toPatientFolder: true },
    });
    store.dispatch(setAuteur({ auteur: 7 }));
    expect(getWorkflow()).toMatchObject({ auteur: 7, destinataires: [{ idTechPs: 7 }], valide: true });
  });
});
