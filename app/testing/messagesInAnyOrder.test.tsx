import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import type { WorkflowType } from '@/core/workflowTypes';
import { useNonEnvoyes } from '@/messagerie/inbox/useNonEnvoyes';
import { isLeaving } from '@/messagerie/brouillon/brouillon.rules';
import type { Brouillon } from '@/messagerie/brouillon/brouillon.types';
import { setCommentaire } from '@/messagerie/brouillon/envoiMessageSlice';
import { addPhotosToMessage, deleteFichierTravail } from '@/messagerie/brouillon/fichiersActions';
import { endUploads } from '@/messagerie/brouillon/holdBrouillon';
import { enterConversation } from '@/messagerie/conversation/enterConversation';
import { useOpenConversation } from '@/messagerie/conversation/useOpenConversation';
import { CreationFrame } from '@/messagerie/creation/CreationFrame';
import { offerPostponed } from '@/messagerie/envoi/offerNonEnvoye';
import { sendCourrierMSS, sendCourrierPro, sendMessageNewConversation } from '@/messagerie/envoi/sendCreation';
import { sendCommentaire } from '@/messagerie/thread/composerActions';
import { pickAndSelectPhotos } from '@/messagerie/workflow/addFichiers';
import { deleteFichier, updateFichierType } from '@/messagerie/workflow/changeFichiers';
import { startWorkflow, updateWorkflowField } from '@/messagerie/workflow/workflowActions';
import { workflowSelectors } from '@/messagerie/workflow/workflowSelectors';
import type { Workflow } from '@/messagerie/workflow/workflow.types';
import { alert } from '@/platform/alert';
import type { PickedPhoto } from '@/platform/filePicker';
import { stackScreenLayout } from '@/shell/navigation/screenLayout';
import { backEnd, Created, NO_NETWORK, type Received, Refusal } from './backEnd';
import { createChance, seedsOfWalk } from './chance';
import { aDetail, aMessage, aRow } from './records';
import { renderWithStore } from './renderWithStore';
import { settle, startConnected } from './startStore';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));
jest.mock('@/platform/filePicker', () => ({ filePicker: { pickPhotos: () => mockPick() } }));
jest.mock('@/platform/files', () => ({
  files: { readSize: async () => 10, readBase64: async () => '/9j/' },
}));
jest.mock('@/platform/imageTools', () => ({
  imageTools: { toJpeg: async (uri: string) => ({ uri, base64: uri.split('/').pop() }) },
}));

const STEPS = 60;

/** A message as its author saw it when he pressed "Envoyer", or as the server has received it. */
interface Message {
  text: string;
  people: string;
  files: string[];
}

interface Stored {
  contenu: { IdConversation?: number; Commentaire?: string; AuteurReduit?: { IdTechPs: unknown } };
  files: { id: number; name: string }[];
  sent?: { as: string; answer: unknown };
}

let chance = createChance(0);
let isCalm = false;
let photos = 0;
let store: ReturnType<typeof startConnected>;
let documents: Map<string, Stored>;
let arrived: Message[];
let lastId: number;
/** What happened, to be read when a walk fails. */
let log: string[];

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

async function mockPick(): Promise<PickedPhoto[]> {
  const count = chance.among([0, 1, 1, 2, 3]);
  await wait(chance.among([0, 500, 4000]));
  return Array.from({ length: count }, () => ({
    uri: `file:///p${++photos}`,
    fileName: `p${photos}`,
    width: 4,
    height: 3,
  }));
}

const read = (id: unknown): Stored => {
  const document = documents.get(String(id));
  if (!document) throw new Refusal(404);
  return document;
};

/** Sends a document once: if the same message comes again, only its answer is repeated. */
function sendOnce(document: Stored, message: Omit<Message, 'files'>, makeAnswer: () => unknown): unknown {
  const as = JSON.stringify(message);
  if (document.sent?.as === as && document.files.length === 0) return document.sent.answer;
  arrived.push({ ...message, files: document.files.map(({ name }) => name) });
  Object.assign(document, { files: [], sent: { as, answer: makeAnswer() } });
  return document.sent?.answer;
}

const begin = (contenu: Stored['contenu']) => {
  documents.set(String(++lastId), { contenu, files: [] });
  return lastId;
};
const attach = (document: Stored, name: string) => {
  document.files.push({ id: ++lastId, name });
  return lastId;
};

type Body = Record<string, never>;
const people = (ids: unknown) => JSON.stringify(ids);

const WORK: Record<string, (received: Received & { body: Body }) => unknown> = {
  CreateDocumentTravail: ({ body }) => ({ Id: begin(body.documentTravail) }),
  UpdateDocumentTravail: ({ body }) => {
    read((body.documentTravail as { Id: number }).Id).contenu = body.documentTravail;
    return null;
  },
  CreateFichierTravail: ({ body }) => {
    const fichier = body.fichierTravail as { IdDocumentTravail: number; ContenuFichierTravail: string };
    return attach(read(fichier.IdDocumentTravail), fichier.ContenuFichierTravail);
  },
  DeleteFichierTravail: ({ body }) => remove(body.idFichierTravail),
  DeleteDocumentTravail: ({ body }) => void documents.delete(String(body.idDocumentTravail)),
  '/Send': ({ query }) => {
    const document = read(query.idDocumentTravail);
    const { IdConversation = 0, Commentaire = '' } = document.contenu;
    return sendOnce(document, { text: Commentaire, people: `${IdConversation}/${query.idTechPsIdentifie}` }, () => ({
      idConversation: IdConversation,
      source: 'Chat',
    }));
  },
  '': ({ request }) =>
    request.startsWith('DELETE /api/v2/fichiers-travail/') ? remove(request.split('/').pop()) : null,
  'document-travail': () => new Created({ id: begin({}), source: 'K' }),
  'POST /api/v2/fichiers-travail': ({ query, body }) =>
    new Created(attach(read(query.idDocumentTravail), nameOf(body))),
  'create/conversation': ({ body }) =>
    sendOnce(
      read(body.idDocumentTravail),
      { text: body.sujet, people: people(body.destinataires) },
      () => new Created({ idConversation: ++lastId, source: 'Chat' }),
    ),
  'create/mss': ({ body }) =>
    sendOnce(
      read(body.idDocumentTravail),
      { text: body.sujet, people: people(body.destinataires) },
      () => new Created({}),
    ),
  'create/courrier': ({ body }) =>
    sendOnce(
      read(body.idDocumentTravail),
      { text: body.patient, people: people(body.destinataires) },
      () => new Created({}),
    ),
};

const nameOf = (form: unknown) =>
  (form as { getParts: () => { uri: string }[] }).getParts()[0].uri.split('/').pop() ?? '';

function remove(id: unknown): null {
  for (const document of documents.values()) document.files = document.files.filter((one) => one.id !== Number(id));
  return null;
}

/** A conversation with everything that has arrived in it. */
function showThread({ request, query }: Received) {
  const id = Number(request.split('/').pop());
  const account = Number(query.idTechPsIdentifie);
  const listeEchanges = arrived.flatMap(({ text, people: to, files }, index) =>
    to.startsWith(`${id}/`)
      ? aMessage(1000 + index, {
          commentaire: text,
          auteur: { idTechPs: Number(to.split('/')[1]) },
          listeDocuments: files.map((nomDocument) => ({ nomDocument, idLocalDoc: nomDocument }) as never),
        })
      : [],
  );
  return aDetail(id, {
    idTechPsDelegant: account as never,
    listeDestinataires: [{ idTechPs: 7 }, { idTechPs: 8 }],
    listeEchanges,
  });
}

/** Does the server's work, unless the request is refused or lost on its way; the answer may be late or lost. */
const serve = (work: (received: Received & { body: Body }) => unknown) => async (received: Received) => {
  const fate = isCalm
    ? 'done'
    : chance.among(['done', 'done', 'done', 'done', 'done', 'done', 'refused', 'lost', 'unanswered']);
  const delay = isCalm ? 10 : chance.among([10, 10, 200, 1000, 5000, 20000]);
  await wait(delay / 2);
  let answer: unknown;
  try {
    if (fate === 'done' || fate === 'unanswered') answer = work(received as Received & { body: Body });
    else answer = fate === 'refused' ? new Refusal(500) : NO_NETWORK;
  } catch (error) {
    answer = error;
  }
  log.push(`    ${received.request}: ${fate} after ${delay} ms`);
  await wait(delay / 2);
  return fate === 'unanswered' ? NO_NETWORK : answer;
};

const Stack = createStackNavigator();
const Inbox = () => {
  useNonEnvoyes();
  return null;
};
const Thread = () => {
  useOpenConversation();
  return null;
};
const creationOf = (type: WorkflowType) => {
  const Creation = () => (
    <CreationFrame type={type} bottom={null}>
      {null}
    </CreationFrame>
  );
  return Creation;
};
const SCREENS = {
  BoiteReception: Inbox,
  Conversation: Thread,
  CreateConversation: creationOf('create-conversation'),
  CreateMSS: creationOf('create-mss'),
  CreateCourrierPS: creationOf('create-courrier-ps'),
};

const getDraft = () => store.getState().envoiMessage;
const getWorkflow = () => workflowSelectors.current(store.getState());
const route = () => NavigationService.getCurrentRoute();

/** The messages that were written, and those that their author gave up, by the word with which they begin. */
let written: Set<string>;
let givenUp: Set<string>;
/** Each message as it was when "Envoyer" was pressed. */
let pressed: Message[];
/** What the screen showed last of each message. */
let shown: Map<string, Message>;
/** The files whose removal was asked: it may come before or after the sending. */
let removed: Set<string>;
let words: number;

const newWord = () => {
  const word = `m${++words}`;
  written.add(word);
  return word;
};
const wordOf = (text: string | undefined) => /m\d+/.exec(text ?? '')?.[0] ?? '';
const nameWorkflow = ({ objet, patient }: Workflow) => wordOf(objet) || wordOf(String(patient?.ippr ?? ''));

const show = ({ text, people: to, files }: Message) => `${text} to ${to} with ${files.join()}`;
const showKept = ({ files, ...message }: Message) =>
  show({ ...message, files: files.filter((name) => !removed.has(name)) });

const describeDraft = ({ commentaire, fichiersTravail, owner }: Brouillon): Message => {
  const [, account, idConversation] = owner?.split('/') ?? [];
  const files = fichiersTravail.map(({ ContenuFichierTravail }) => ContenuFichierTravail ?? '');
  return { text: commentaire, people: `${idConversation}/${account}`, files };
};

const nameFile = ({ origine }: NonNullable<Workflow['documents']>[number]) =>
  (origine && 'file' in origine ? origine.file.uri.split('/').pop() : undefined) ?? '';

const describeWorkflow = ({ destinataires = [], documents: files = [], objet, patient, type }: Workflow): Message => ({
  text: type === 'create-courrier-ps' ? String(patient?.ippr) : (objet ?? ''),
  people: people(destinataires.map(({ adresseMSS, idTechPs }) => (type === 'create-mss' ? adresseMSS : idTechPs))),
  files: files.map(nameFile),
});

const listMessages = () => {
  const { envoiMessage, workflow } = store.getState();
  return [
    ...[envoiMessage, ...Object.values(envoiMessage.nonEnvoyes)].map(describeDraft),
    ...[getWorkflow(), ...(workflow.nonEnvoyes ?? [])].map(describeWorkflow),
  ].filter(({ text }) => wordOf(text));
};

const listHeld = () => new Set(listMessages().map(({ text }) => wordOf(text)));

const run = async (work: () => unknown, milliseconds = 0) => {
  await act(async () => {
    work();
    await settle(milliseconds);
  });
  for (const message of listMessages()) shown.set(wordOf(message.text), message);
};

const SENDS = {
  'create-conversation': sendMessageNewConversation,
  'create-mss': sendCourrierMSS,
  'create-courrier-ps': sendCourrierPro,
};

/** Answers the open alert, if there is one. */
async function answerAlert(): Promise<void> {
  const call = jest.mocked(alert).mock.calls.shift();
  if (!call) return;
  const [title, text, buttons = []] = call;
  const wanted = isCalm ? ['Reprendre', 'Annuler', 'Oui'] : buttons.map((button) => button.text ?? '');
  const label = chance.among(wanted.filter((one) => buttons.some((button) => button.text === one)));
  log.push(`  ${title} ${text}: ${label}`);
  const before = listHeld();
  await run(() => {
    buttons.find((button) => button.text === label)?.onPress?.();
  });
  if (label !== 'Abandonner') return;
  const after = listHeld();
  for (const word of before) if (!after.has(word)) givenUp.add(word);
}

async function goBack(mayLeave = true): Promise<void> {
  const { documents: files, type } = getWorkflow();
  // A letter is about its patient from the start: only its files are its author's work.
  if (isOnCreation() && type === 'create-courrier-ps' && !files?.length) givenUp.add(nameWorkflow(getWorkflow()));
  await run(NavigationService.back);
  const question = store.getState().event.actionSheetParams;
  if (!question) return;
  log.push(`  ${question.title} ${mayLeave}`);
  if (mayLeave) givenUp.add(nameWorkflow(getWorkflow()));
  await run(() => {
    if (mayLeave) question.callback();
    else question.onCancel?.();
  });
}

const enter = (idConversation: number, idTechPsDelegant: number) =>
  run(
    () => void store.dispatch(enterConversation(aRow(idConversation, { idTechPsDelegant: idTechPsDelegant as never }))),
  );

async function workOnAnswer(step: string): Promise<void> {
  const draft = getDraft();
  if (isLeaving(draft)) return;
  if (step === 'write') {
    const text = draft.commentaire ? `${draft.commentaire}+` : newWord();
    await run(() => store.dispatch(setCommentaire(text)));
  }
  if (step === 'attach' && draft.commentaire) await run(() => void store.dispatch(addPhotosToMessage('library')));
  if (step === 'remove' && draft.fichiersTravail.length > 0) {
    const file = chance.among(draft.fichiersTravail);
    removed.add(file.ContenuFichierTravail ?? '');
    await run(() => store.dispatch(deleteFichierTravail(file)));
  }
  if (step === 'stop' && draft.docIsFetching) await run(() => store.dispatch(endUploads()));
  if (step === 'send' && !draft.docIsFetching && draft.commentaire) {
    pressed.push(describeDraft(draft));
    await run(() => void store.dispatch(sendCommentaire()));
  }
}

async function workOnNew(step: string): Promise<void> {
  const workflow = getWorkflow();
  const { documents: files = [], objet, type, sendStatus } = workflow;
  if (!type || sendStatus === 'pending') return;
  const isLetter = type === 'create-courrier-ps';
  if (step === 'write' && !isLetter) {
    const text = wordOf(objet) ? `${objet}+` : newWord();
    await run(() => {
      store.dispatch(updateWorkflowField.simple(type, 'objet', text));
      store.dispatch(updateWorkflowField.simple(type, 'message', 'Bonjour'));
    });
  }
  const isNamed = Boolean(nameWorkflow(workflow));
  if (step === 'attach' && isLetter) written.add(nameWorkflow(workflow));
  if (step === 'attach' && isNamed && files.every(({ status }) => status !== 'pending')) {
    await run(() => void store.dispatch(pickAndSelectPhotos('library')));
  }
  if (step === 'remove' && files.length > 0) {
    const file = chance.among(files);
    removed.add(nameFile(file));
    await run(() => void store.dispatch(deleteFichier(file.idTemp)));
  }
  if (step === 'type') {
    for (const { idTemp, type: known } of files) {
      if (!known)
        await run(() => void store.dispatch(updateFichierType({ idTemp, type: { id: 5, libelle: 'Photo' } })));
    }
  }
  if (step === 'send' && workflow.valide && isNamed) {
    pressed.push(describeWorkflow(workflow));
    await run(() => void store.dispatch(SENDS[type as keyof typeof SENDS]()));
  }
}

const TYPES = ['create-conversation', 'create-mss', 'create-courrier-ps'] as const;

const start = (type: (typeof TYPES)[number]) => {
  const destinataires = [{ idTechPs: 20 + words, adresseMSS: `${words}@mss.example` }];
  const patient = type === 'create-courrier-ps' ? { patient: { ippr: `m${++words}` } } : {};
  return run(() => void store.dispatch(startWorkflow({ type, destinataires, ...patient })));
};

const isOnThread = () => route() === 'Conversation';
const isOnCreation = () => route().startsWith('Create');

async function takeStep(): Promise<void> {
  const step = chance.among(
    isOnThread() || isOnCreation()
      ? [
          'write',
          'write',
          'attach',
          'attach',
          'remove',
          'stop',
          'type',
          'type',
          'send',
          'send',
          'send',
          'send',
          'back',
          'wait',
          'wait',
          'enter',
        ]
      : ['enter', 'enter', 'start', 'start', 'wait'],
  );
  log.push(`${step} on ${route()} ${[...listHeld()].join()}`);
  if (step === 'wait') await run(() => undefined, chance.among([50, 1000, 10000, 30000]));
  else if (step === 'enter') await enter(chance.among([1, 2]), chance.among([7, 8]));
  else if (step === 'start') await start(chance.among(TYPES));
  else if (step === 'back') await goBack(chance.next() < 0.5);
  else if (isOnThread()) await workOnAnswer(step);
  else await workOnNew(step);
}

/** Once all requests are answered, sends whatever is still kept on the phone. */
async function sendTheRest(): Promise<void> {
  isCalm = true;
  await run(() => undefined, 120_000);
  for (let turn = 0; turn < 60; turn++) {
    while (jest.mocked(alert).mock.calls.length > 0) await answerAlert();
    if (listHeld().size === 0) return;
    if (isOnCreation()) {
      const failed = getWorkflow().documents?.filter(({ status }) => status === 'rejected') ?? [];
      for (const { idTemp } of failed) await run(() => void store.dispatch(deleteFichier(idTemp)), 100);
      if (!getWorkflow().documents?.length) await workOnNew('attach');
      await run(() => undefined, 10_000);
      await workOnNew('type');
      await run(() => undefined, 1000);
      await workOnNew('send');
      await run(() => undefined, 5000);
      if (isOnCreation() && !nameWorkflow(getWorkflow())) await goBack();
    } else if (isOnThread() && getDraft().commentaire) {
      await workOnAnswer('send');
      await run(() => undefined, 5000);
    } else if (isOnThread()) {
      await goBack();
    } else {
      const [waiting] = Object.values(getDraft().nonEnvoyes);
      if (waiting) await enter(Number(waiting.idConversation), Number(waiting.owner?.split('/')[1]));
      // The app comes back: its user is asked again about what he has put off.
      else await run(() => store.dispatch(offerPostponed()));
      await run(() => undefined, 5000);
    }
  }
}

async function walk(seed: number): Promise<string[]> {
  chance = createChance(seed);
  [isCalm, photos, lastId, words] = [false, 0, 100, 0];
  [documents, arrived, log, pressed] = [new Map(), [], [], []];
  [written, givenUp, shown, removed] = [new Set(), new Set(), new Map(), new Set()];
  jest.mocked(alert).mockReset();
  store = startConnected();
  backEnd.answers = Object.fromEntries(Object.entries(WORK).map(([end, work]) => [end, serve(work)]));
  for (const id of [1, 2]) backEnd.answers[`/Chat/${id}`] = serve(showThread);
  renderWithStore(
    <NavigationContainer
      ref={(reference) => NavigationService.setTopLevelNavigator(reference)}
      navigationInChildEnabled
    >
      <Stack.Navigator screenOptions={{ animation: 'none', headerShown: false }} screenLayout={stackScreenLayout}>
        {Object.entries(SCREENS).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
    store,
  );
  for (let turn = 0; turn < STEPS; turn++) {
    if (chance.next() < 0.7) await answerAlert();
    await takeStep();
  }
  await sendTheRest();

  const faults: string[] = [];
  const copies = arrived.map(show);
  for (const copy of new Set(copies)) {
    if (copies.filter((one) => one === copy).length > 1) faults.push(`twice: ${copy}`);
  }
  const versions = arrived.map(showKept);
  for (const version of new Set(versions)) {
    if (!pressed.some((one) => showKept(one) === version)) faults.push(`never shown so: ${version}`);
  }
  for (const word of written) {
    const message = shown.get(word);
    const last = message ? showKept(message) : word;
    if (!givenUp.has(word) && !versions.includes(last)) faults.push(`lost: ${last}`);
  }
  return faults;
}

test.each(seedsOfWalk(30))(
  'walk %d: every message arrives once, at the people and with the files of its screen',
  async (seed) => {
    const faults = await walk(seed);
    if (faults.length > 0) throw new Error([...faults, 'after:', ...log].join('\n'));
  },
);
