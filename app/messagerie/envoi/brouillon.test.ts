import { Alert } from 'react-native';

import type { DestinataireConversation } from '@/api/conversation.types';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { filePicker, type PickedPhoto } from '@/platform/filePicker';
import { files } from '@/platform/files';
import { imageTools, type Jpeg } from '@/platform/imageTools';
import { backEnd, HELD, NO_NETWORK, PAGE, Refusal } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { press } from '@/testing/seen';
import { settle, startConnected } from '@/testing/startStore';
import { resetPageIndex, setConversationDetails, updateIndexPage } from '../boites/messagerieSlice';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';
import { addEchangeToConv, onEchangeDeleted } from '../conversation/echangeActions';
import { enterConversation } from '../conversation/enterConversation';
import {
  setCommentaire,
  setDestinatairesOf,
  setMentionsEnvoiMessage,
  setRepondreAEchange,
} from '../brouillon/envoiMessageSlice';
import {
  addPhotosToMessage,
  deleteFichierTravail,
  documentSelected,
  documentSelectedMultiple,
} from '../brouillon/fichiersActions';
import { endUploads } from '../brouillon/holdBrouillon';
import { send } from './send';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/filePicker', () => ({ filePicker: { pickPhotos: jest.fn() } }));
jest.mock('@/platform/files', () => ({ files: { readSize: jest.fn(), readBase64: jest.fn() } }));
jest.mock('@/platform/imageTools', () => ({ imageTools: { toJpeg: jest.fn() } }));

const LIMIT = 10 * 1024 * 1024;
const TOO_LARGE =
  'Attention, pièce jointe non ajoutée. La totalité des pièces jointes dépasse la limite de 10Mo autorisée.';
const NOT_SENT = "Erreur lors de l'envoi du message. Veuillez réessayer.";

const PERHAPS_SENT = 'Le serveur n’a pas répondu. Votre message est peut-être déjà envoyé.';

const brume = { idTechPs: 7, libelle: 'Dr Brume', email: 'brume@mail.example' };
const tisane = { idTechPs: 8, libelle: 'Dr Tisane', email: 'tisane@mail.example' };
const sable = { idTechPs: 9, libelle: 'Dr Sable', email: 'sable@mail.example' };

let store: AppStore;

const draft = () => store.getState().envoiMessage;
const toast = () => store.getState().event.toastErrorMessage;
const nameOfFiles = () => draft().fichiersTravail.map(({ NomFichierTravail }) => NomFichierTravail);
const outcomeOf = (work: Promise<void>) =>
  work.then(
    () => 'done',
    (error: Error) => error.message,
  );

async function answer(end: string, value: unknown): Promise<unknown> {
  await settle();
  const question = backEnd.take(end);
  question.answer(value);
  await settle();
  return question.body;
}

async function open(idConversation: number, listeDestinataires: DestinataireConversation[], place = {}): Promise<void> {
  const row = aRow(idConversation, place);
  void store.dispatch(enterConversation(row));
  await answer(`/${row.source}/${idConversation}`, aDetail(idConversation, { listeDestinataires, ...place }));
}

const aFile = (name: string) => ({
  uri: `file:///${name}`,
  name,
  type: 'application/pdf',
  data: 'data:a/b;base64,AAAA',
});

async function attach(...names: string[]): Promise<void> {
  store.dispatch(documentSelectedMultiple(names.map(aFile), false)).catch(() => undefined);
  await settle();
}

beforeEach(() => {
  jest.mocked(files.readSize).mockResolvedValue(1000);
  jest.mocked(files.readBase64).mockResolvedValue('/9j/');
  store = startConnected();
  backEnd.answers[''] = () => HELD;
});

test('attachments added at once share one document in their order, and the message waits for all of them', async () => {
  await open(1, [brume, tisane]);
  await attach('un.pdf');
  await attach('deux.v2.pdf');
  await answer('CreateDocumentTravail', { Id: 50 });
  expect(backEnd.names().filter((name) => name === 'CreateDocumentTravail')).toHaveLength(1);

  expect(await answer('CreateFichierTravail', 1)).toMatchObject({ fichierTravail: { IdDocumentTravail: 50 } });
  expect(await outcomeOf(store.dispatch(send()))).toBe('Envoi échoué');
  await answer('UpdateDocumentTravail', null);
  expect(await answer('CreateFichierTravail', 2)).toMatchObject({ fichierTravail: { IdDocumentTravail: 50 } });
  expect(nameOfFiles()).toEqual(['un', 'deux.v2']);
  expect(draft().docIsFetching).toBe(false);
});

test('a begun message waits in its conversation with its files, those on their way too, and reaches no other one', async () => {
  await open(1, [brume, tisane]);
  store.dispatch(setCommentaire('Bonjour'));
  await open(2, [brume, sable]);
  expect(draft()).toMatchObject({ commentaire: '', fichiersTravail: [] });

  await open(1, [brume, tisane]);
  expect(draft().commentaire).toBe('Bonjour');
  store.dispatch(setCommentaire(''));
  await attach('un.pdf');
  await answer('CreateDocumentTravail', { Id: 50 });
  await open(2, [brume, sable]);
  await answer('CreateFichierTravail', 1);
  expect(draft()).toMatchObject({ idDocumentTravail: 0, fichiersTravail: [], docIsFetching: false });

  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject({ commentaire: '', idDocumentTravail: 50, docIsFetching: false });
  expect(nameOfFiles()).toEqual(['un']);
});

test('a file that is given up during its upload holds the message no longer, and leaves with no document', async () => {
  await open(1, [brume, tisane]);
  await attach('bilan.pdf');
  await answer('CreateDocumentTravail', { Id: 50 });
  expect(backEnd.isAsked('CreateFichierTravail')).toBe(true);
  expect(draft().docIsFetching).toBe(true);
  store.dispatch(endUploads());
  await settle();
  // The server may have received the whole file.
  expect(draft()).toMatchObject({ docIsFetching: false, fichiersTravail: [], idDocumentTravail: 0 });
  expect(toast()).toBeNull();

  await attach('radio.pdf');
  await answer('CreateDocumentTravail', { Id: 51 });
  await answer('CreateFichierTravail', 61);
  expect(nameOfFiles()).toEqual(['radio']);
});

test('a message waits for its photos from the first tap, unless they are given up', async () => {
  await open(1, [brume, tisane]);
  store.dispatch(setCommentaire('Voici les photos.'));
  let finish = (_: PickedPhoto[]) => {};
  jest.mocked(filePicker.pickPhotos).mockImplementation(() => new Promise((resolve) => (finish = resolve)));
  void store.dispatch(addPhotosToMessage('library'));
  expect(await outcomeOf(store.dispatch(send()))).toBe('Envoi échoué');
  store.dispatch(endUploads());
  await settle();
  expect(draft().docIsFetching).toBe(false);

  void store.dispatch(addPhotosToMessage('library'));
  jest.mocked(imageTools.toJpeg).mockResolvedValue({ uri: 'file:///1.jpg', base64: 'AAAA' } as Jpeg);
  finish([1, 2].map((number) => ({ uri: `file:///${number}`, width: 10, height: 10 })));
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('CreateFichierTravail', 1);
  await answer('UpdateDocumentTravail', null);
  expect(draft().docIsFetching).toBe(true);
  await answer('CreateFichierTravail', 2);
  expect(draft()).toMatchObject({ docIsFetching: false, fichiersTravail: [{ Id: 1 }, { Id: 2 }] });
});

test('a file whose upload fails elsewhere stays listed, keeps back no other one, and leaves in its place', async () => {
  await open(1, [brume, tisane]);
  await attach('un.pdf', 'deux.pdf', 'trois.pdf');
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('CreateFichierTravail', 1);
  await open(2, [brume, sable]);
  await answer('UpdateDocumentTravail', null);
  await answer('CreateFichierTravail', NO_NETWORK);
  expect(toast()).toBe("Le document n'a pas pu être transmis dans le temps imparti");
  await answer('CreateDocumentTravail', { Id: 51 });
  await answer('CreateFichierTravail', 3);
  await open(1, [brume, tisane]);
  expect(draft().fichiersTravail.map(({ Id }) => Id)).toEqual([1, undefined, 3]);

  void outcomeOf(store.dispatch(send()));
  await answer('CreateDocumentTravail', { Id: 52 });
  for (const NomFichierTravail of ['un', 'deux', 'trois']) {
    expect(await answer('CreateFichierTravail', 4)).toEqual({
      typeMessagerie: expect.anything(),
      idTechPsIdentifie: '7',
      fichierTravail: {
        IdDocumentTravail: 52,
        NomFichierTravail,
        ContenuFichierTravail: 'AAAA',
        MimeType: 'application/pdf',
        IdTypePiece: expect.any(Number),
        Date: expect.any(String),
      },
    });
  }
  expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '52' });
});

test('a file given up while its document is being created holds the message no longer', async () => {
  await open(1, [brume, tisane]);
  store.dispatch(setCommentaire('Bonjour'));
  await attach('bilan.pdf');
  expect(backEnd.isAsked('CreateDocumentTravail')).toBe(true);
  store.dispatch(endUploads());
  await settle();
  expect(draft()).toMatchObject({ docIsFetching: false, fichiersTravail: [] });
  // The message doesn't wait for the first document either.
  void outcomeOf(store.dispatch(send()));
  await settle();
  expect(backEnd.names().filter((name) => name === 'CreateDocumentTravail')).toHaveLength(2);
});

/** Writes a message with everything that could be lost. */
async function write(text: string): Promise<void> {
  await attach('un.pdf');
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('CreateFichierTravail', 1);
  const mentions = [{ nom: 'Dr Tisane', idTechPs: 8 }];
  store.dispatch(setMentionsEnvoiMessage(mentions));
  store.dispatch(setRepondreAEchange(aMessage(10)));
  store.dispatch(addEchangeToConv(text, null, mentions));
  store.dispatch(setCommentaire(text));
}

async function takeOff(name: string): Promise<void> {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const [fichier] = draft().fichiersTravail.filter(({ NomFichierTravail }) => NomFichierTravail === name);
  store.dispatch(deleteFichierTravail(fichier));
  alert.mock.lastCall?.[2]?.[1].onPress?.();
  alert.mockRestore();
  await settle();
}

describe('after a sending that got no answer, the next one takes along what the author sees', () => {
  beforeEach(async () => {
    await open(1, [brume, tisane]);
    await write('Bonjour');
    void outcomeOf(store.dispatch(send()));
    await answer('UpdateDocumentTravail', null);
    await answer('/Send', NO_NETWORK);
    await answer('/Chat/1', NO_NETWORK);
  });

  const fileOf = (IdDocumentTravail: number, NomFichierTravail: string) => ({
    fichierTravail: { IdDocumentTravail, NomFichierTravail, ContenuFichierTravail: 'AAAA' },
  });

  test('without a further file that failed and was taken off, and as the message that the server knows', async () => {
    await attach('deux.pdf');
    await answer('CreateDocumentTravail', { Id: 51 });
    await answer('CreateFichierTravail', NO_NETWORK);
    await takeOff('deux');
    void outcomeOf(store.dispatch(send()));
    expect(await answer('UpdateDocumentTravail', null)).toMatchObject({ documentTravail: { Id: 50 } });
    expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '50' });
  });

  test('as the message that the server knows, also when a colleague has left the conversation since', async () => {
    void store.dispatch(loadCurrentConversationDetail());
    await answer('/Chat/1', aDetail(1, { listeDestinataires: [brume] }));
    void outcomeOf(store.dispatch(send()));
    expect(await answer('UpdateDocumentTravail', null)).toMatchObject({ documentTravail: { Id: 50 } });
  });

  test('with a further file', async () => {
    await attach('deux.pdf');
    await answer('CreateDocumentTravail', { Id: 51 });
    await answer('CreateFichierTravail', 2);
    void outcomeOf(store.dispatch(send()));
    await answer('CreateDocumentTravail', { Id: 52 });
    expect(await answer('CreateFichierTravail', 3)).toMatchObject(fileOf(52, 'un'));
    expect(await answer('CreateFichierTravail', 4)).toMatchObject(fileOf(52, 'deux'));
    expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '52' });
  });

  test('with a photo that took the place of the one that has arrived', async () => {
    await takeOff('un');
    await attach('deux.pdf');
    await answer('CreateDocumentTravail', { Id: 51 });
    await answer('CreateFichierTravail', 2);
    void store.dispatch(loadCurrentConversationDetail());
    const sent = aMessage(11, { commentaire: 'Bonjour', listeDocuments: [{ nomDocument: 'un', idLocalDoc: 1 }] });
    await answer('/Chat/1', aDetail(1, { listeDestinataires: [brume], listeEchanges: [aMessage(10), sent] }));
    expect(draft().commentaire).toBe('Bonjour');
    expect(nameOfFiles()).toEqual(['deux']);
  });

  test('with its file after a changed text, in a document that the server has not sent', async () => {
    store.dispatch(setCommentaire('Bonsoir'));
    void outcomeOf(store.dispatch(send()));
    await answer('CreateDocumentTravail', { Id: 51 });
    // This attempt fails too. Document 51 may contain the file now, so the next attempt must use another document.
    expect(await answer('CreateFichierTravail', NO_NETWORK)).toMatchObject(fileOf(51, 'un'));
    void outcomeOf(store.dispatch(send()));
    await answer('CreateDocumentTravail', { Id: 52 });
    expect(await answer('CreateFichierTravail', 3)).toMatchObject(fileOf(52, 'un'));
    expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '52' });
  });

  test('without a file that was taken off, whatever has become of the document', async () => {
    await takeOff('un');
    expect(backEnd.isAsked('DeleteFichierTravail')).toBe(false);
    expect(nameOfFiles()).toEqual([]);
    void outcomeOf(store.dispatch(send()));
    await answer('CreateDocumentTravail', { Id: 51 });
    expect(backEnd.isAsked('CreateFichierTravail')).toBe(false);
    expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '51' });
  });
});

test.each([
  ['a deletion without an answer', () => takeOff('un').then(() => answer('DeleteFichierTravail', NO_NETWORK)), []],
  [
    'a wait that was too long for the server',
    async () => {
      await open(2, [brume, sable]);
      await open(1, [brume, tisane]);
    },
    [['UpdateDocumentTravail', new Refusal(404)]],
  ],
  ['a loss on which the server fails', async () => {}, [['UpdateDocumentTravail', new Refusal(500)]]],
] as const)('after %s, a message leaves with its file in another document', async (_, act, refused) => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  await act();
  expect(nameOfFiles()).toEqual(['un']);
  void outcomeOf(store.dispatch(send()));
  for (const [request, refusal] of refused) await answer(request, refusal);
  await answer('CreateDocumentTravail', { Id: 51 });
  expect(await answer('CreateFichierTravail', 2)).toMatchObject({ fichierTravail: { IdDocumentTravail: 51 } });
  expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '51' });
});

test('a message deleted while its answer waits in another conversation is no longer quoted there', async () => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  await open(2, [brume, sable]);
  store.dispatch(onEchangeDeleted(1, 10));
  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject({ commentaire: 'Bonjour', repondreAEchange: { idEchange: 10, isDeleted: true } });
  expect(draft().repondreAEchange?.commentaire).not.toBe(aMessage(10).commentaire);
});

const written = {
  commentaire: 'Bonjour',
  fichiersTravail: [expect.objectContaining({ Id: 1 })],
  mentions: [{ nom: 'Dr Tisane', idTechPs: 8 }],
  repondreAEchange: aMessage(10),
};

const lastEntry = () => store.getState().messagerie.selectedConversation?.echangesAndEvenements?.at(-1)?._id;

test.each([
  ['the document is not saved', NOT_SENT, () => backEnd.take('UpdateDocumentTravail').answer(NO_NETWORK)],
  ["a gateway's page answers the saving", NOT_SENT, () => backEnd.take('UpdateDocumentTravail').answer(PAGE)],
  [
    'the sending gets no answer',
    PERHAPS_SENT,
    async () => {
      await answer('UpdateDocumentTravail', null);
      backEnd.take('/Send').answer(NO_NETWORK);
    },
  ],
  [
    'the answer is empty',
    NOT_SENT,
    async () => {
      await answer('UpdateDocumentTravail', null);
      backEnd.take('/Send').answer(null);
    },
  ],
])('when %s, the message stays as it was and leaves at the next try', async (_, message, fail) => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  expect(lastEntry()).toBe('0000');
  const first = outcomeOf(store.dispatch(send()));
  await settle();
  await fail();
  expect(await first).toBe('Envoi échoué');
  expect(toast()).toBe(message);
  expect(draft()).toMatchObject({ ...written, envoiEnCours: 'echec' });
  expect(lastEntry()).toBe('ech-10');
  // The conversation is loaded again. That this fails too must not hide the first message.
  await answer('/Chat/1', NO_NETWORK);
  expect(toast()).toBe(message);

  await open(2, [brume, sable]);
  expect(draft()).toMatchObject({ commentaire: '', fichiersTravail: [], idDocumentTravail: 0 });
  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject({ ...written, envoiEnCours: 'echec' });

  const second = outcomeOf(store.dispatch(send()));
  await settle();
  expect(await outcomeOf(store.dispatch(send()))).toBe('Envoi échoué');
  expect(await answer('UpdateDocumentTravail', null)).toMatchObject({
    documentTravail: {
      Id: 50,
      IdConversation: 1,
      Commentaire: 'Bonjour',
      Destinataires: [7, 8],
      ReplyToEchange: { Id: 10 },
    },
  });
  await answer('/Send', { idConversation: '1', source: 'Chat' });
  expect(await second).toBe('done');
  expect(backEnd.isAsked('/Send')).toBe(false);
  // The next message has its recipients even if the conversation can't be loaded again.
  expect(draft()).toMatchObject({
    commentaire: '',
    fichiersTravail: [],
    mentions: [],
    repondreAEchange: null,
    idDocumentTravail: 0,
    envoiEnCours: false,
    destinataires: [brume, tisane],
  });
  expect(backEnd.isAsked('/Chat/1')).toBe(true);
});

describe('a message that waits after a failed sending', () => {
  beforeEach(async () => {
    await open(1, [brume, tisane]);
    store.dispatch(setCommentaire('Bonjour'));
    void outcomeOf(store.dispatch(send()));
    await answer('CreateDocumentTravail', NO_NETWORK);
    await answer('/Chat/1', NO_NETWORK);
  });

  test('cannot leave before its upload ends, also after a visit elsewhere', async () => {
    await attach('un.pdf');
    await answer('CreateDocumentTravail', { Id: 50 });
    await open(2, [brume, sable]);
    await open(1, [brume, tisane]);
    expect(await outcomeOf(store.dispatch(send()))).toBe('Envoi échoué');
    expect(backEnd.isAsked('UpdateDocumentTravail')).toBe(false);
    await answer('CreateFichierTravail', 1);
    expect(draft()).toMatchObject({ commentaire: 'Bonjour', docIsFetching: false, fichiersTravail: [{ Id: 1 }] });
  });

  test('gets the files that arrive while another one is written, in the name of its own author', async () => {
    await attach('un.pdf', 'deux.pdf');
    await open(2, [brume, sable], { idTechPsDelegant: 8 });
    const { nonEnvoyes: _, ...other } = draft();
    await answer('CreateDocumentTravail', { Id: 50 });
    expect(await answer('CreateFichierTravail', 1)).toMatchObject({ idTechPsIdentifie: '7' });
    expect(await answer('UpdateDocumentTravail', null)).toMatchObject({
      idTechPsIdentifie: '7',
      documentTravail: { Id: 50, IdConversation: 1, Destinataires: [7, 8], AuteurReduit: { IdTechPs: '7' } },
    });
    expect(await answer('CreateFichierTravail', 2)).toMatchObject({ idTechPsIdentifie: '7' });
    expect(draft()).toMatchObject(other);

    await open(1, [brume, tisane]);
    expect(nameOfFiles()).toEqual(['un', 'deux']);
    expect(draft()).toMatchObject({ commentaire: 'Bonjour', idDocumentTravail: 50, docIsFetching: false });
  });

  test('stays, and gets its photo, when it is left during the compression', async () => {
    let finish = (_: Jpeg) => {};
    jest.mocked(imageTools.toJpeg).mockReturnValue(new Promise((resolve) => (finish = resolve)));
    void store.dispatch(documentSelected({ uri: 'file:///talon', width: 10, height: 10 }, true));
    await open(2, [brume, sable], { idTechPsDelegant: 8 });
    finish({ uri: 'file:///talon.jpg', base64: 'AAAA' } as Jpeg);
    expect(await answer('CreateDocumentTravail', { Id: 50 })).toMatchObject({ idTechPsIdentifie: '7' });
    await answer('CreateFichierTravail', 1);
    await open(1, [brume, tisane]);
    expect(draft()).toMatchObject({ commentaire: 'Bonjour', fichiersTravail: [{ Id: 1 }], docIsFetching: false });
    expect(draft().envoiEnCours).not.toBe('en cours');
  });
});

test('without network an answer does not leave, and stays as it was', async () => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  backEnd.received = [];
  store.dispatch(setInternetConnection(false));
  expect(await outcomeOf(store.dispatch(send()))).toBe('Envoi échoué');
  expect(toast()).toMatch(/^Vous êtes hors-connexion/);
  expect(backEnd.names()).not.toContain('UpdateDocumentTravail');
  expect(draft()).toMatchObject({ ...written, envoiEnCours: 'echec' });
});

test.each([
  ['sent', 404],
  ['sent', 400],
  ['updated', 400],
])(
  'a message whose document can’t be %s at the second try (%i) may have arrived at the first',
  async (step, status) => {
    await open(1, [brume, tisane]);
    store.dispatch(setCommentaire('Bonjour'));
    void outcomeOf(store.dispatch(send()));
    await answer('CreateDocumentTravail', { Id: 50 });
    await answer('/Send', NO_NETWORK);
    void outcomeOf(store.dispatch(send()));
    await answer('UpdateDocumentTravail', step === 'updated' ? new Refusal(status) : null);
    if (step === 'sent') await answer('/Send', new Refusal(status));
    expect(toast()).toBe(PERHAPS_SENT);
  },
);

test.each([
  ['at once', () => Promise.resolve()],
  ['on the next visit', () => open(2, [brume, sable])],
])('a message of which only the answer was lost is seen in the thread, %s, and no longer waits', async (_, leave) => {
  const thread = (...texts: string[]) =>
    aDetail(1, {
      listeDestinataires: [brume],
      listeEchanges: texts.map((commentaire, id) => aMessage(id, { commentaire })),
    });
  await open(1, [brume]);
  store.dispatch(setConversationDetails(thread('Oui')));
  store.dispatch(setCommentaire('Oui'));
  void outcomeOf(store.dispatch(send()));
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('/Send', NO_NETWORK);
  // An earlier message with the same words must not be taken for this one.
  await answer('/Chat/1', thread('Oui'));
  expect(draft()).toMatchObject({ commentaire: 'Oui', envoiEnCours: 'echec' });

  await leave();
  void store.dispatch(enterConversation(aRow(1)));
  await answer('/Chat/1', thread('Oui', 'Merci', 'Oui'));
  expect(draft()).toMatchObject({ commentaire: '', idDocumentTravail: 0, envoiEchoue: null });
  expect(toast()).toBeNull();
});

test('an answer with a file that has arrived is not sent again, though its repeated request was refused', async () => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  void outcomeOf(store.dispatch(send()));
  await answer('UpdateDocumentTravail', null);
  await answer('/Send', new Refusal(404));
  const sent = aMessage(11, { commentaire: 'Bonjour', listeDocuments: [{ nomDocument: 'un', idLocalDoc: '1' }] });
  await answer('/Chat/1', aDetail(1, { listeEchanges: [aMessage(10), sent] }));
  expect(draft()).toMatchObject({ commentaire: '', fichiersTravail: [], envoiEchoue: null });
  expect(toast()).toBeNull();
});

test.each([
  ['stays although the other one has the same words', 'Oui', ['Oui'], 'Oui'],
  ['no longer waits once the thread shows it', '10 mg', ['Oui', '10 mg'], ''],
])('while another message is still on its way into the thread, a failed one %s', async (_, text, thread, left) => {
  await open(1, [brume, tisane]);
  const say = (words: string) => {
    store.dispatch(setCommentaire(words));
    store.dispatch(addEchangeToConv(words, null, []));
    return outcomeOf(store.dispatch(send()));
  };
  void say('Oui');
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('/Send', { idConversation: 1, source: 'Chat' });
  void say(text);
  await answer('CreateDocumentTravail', { Id: 51 });
  await answer('/Send', NO_NETWORK);
  const listeEchanges = thread.map((commentaire, index) => aMessage(11 + index, { commentaire }));
  while (backEnd.isAsked('/Chat/1')) {
    await answer('/Chat/1', aDetail(1, { listeEchanges: [aMessage(10), ...listeEchanges] }));
  }
  expect(draft()).toMatchObject({ commentaire: left, envoiEnCours: left ? 'echec' : false });
});

test('a failed message stays when a search opened an old page: the same words further down are an earlier message', async () => {
  const old = aMessage(0, { commentaire: 'Oui' });
  await open(1, [brume]);
  store.dispatch(setConversationDetails(aDetail(1, { listeDestinataires: [brume], listeEchanges: [old] })));
  store.dispatch(resetPageIndex());
  store.dispatch(updateIndexPage(3));
  store.dispatch(setCommentaire('Merci'));
  void outcomeOf(store.dispatch(send()));
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('/Send', NO_NETWORK);
  const listeEchanges = [old, aMessage(1, { commentaire: 'Merci' })];
  await answer('/Chat/1', aDetail(1, { listeDestinataires: [brume], listeEchanges }));
  expect(draft()).toMatchObject({ commentaire: 'Merci', envoiEnCours: 'echec' });
});

test('a message sent on leaving touches nothing of the next conversation; if it fails, it waits for the next visit', async () => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  const sending = [outcomeOf(store.dispatch(send()))];
  await settle();
  await open(2, [brume, sable]);
  store.dispatch(setCommentaire('Autre chose'));
  store.dispatch(setDestinatairesOf({ idConversation: 1, destinataires: [tisane] }));
  await answer('UpdateDocumentTravail', null);
  backEnd.take('/Send').answer(NO_NETWORK);
  expect(await sending[0]).toBe('Envoi échoué');
  expect(draft()).toMatchObject({ commentaire: 'Autre chose', envoiEnCours: false, destinataires: [brume, sable] });

  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject({ ...written, idConversation: 1, idDocumentTravail: 50, envoiEnCours: 'echec' });

  sending.push(outcomeOf(store.dispatch(send())));
  await settle();
  await open(2, [brume, sable]);
  store.dispatch(setCommentaire('Encore autre chose'));
  await answer('UpdateDocumentTravail', null);
  await answer('/Send', { idConversation: 1, source: 'Chat' });
  expect(await sending[1]).toBe('done');
  expect(draft()).toMatchObject({ idConversation: 2, commentaire: 'Encore autre chose' });
  expect(backEnd.isAsked('/Chat/1')).toBe(false);
  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject({ commentaire: '', envoiEnCours: false });
});

test.each([
  ['fails', NO_NETWORK, { commentaire: 'Bonjour', envoiEnCours: 'echec', idDocumentTravail: 50 }],
  ['arrives', { idConversation: 1, source: 'Chat' }, { commentaire: '', envoiEnCours: false, idDocumentTravail: 0 }],
])('whoever comes back before the answer finds his message on its way, and sees that it %s', async (_, end, after) => {
  await open(1, [brume, tisane]);
  store.dispatch(setCommentaire('Bonjour'));
  void outcomeOf(store.dispatch(send()));
  await open(2, [brume, sable]);
  await answer('CreateDocumentTravail', { Id: 50 });
  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject({ commentaire: 'Bonjour', envoiEnCours: 'en cours' });
  await answer('/Send', end);
  expect(draft()).toMatchObject(after);
});

test('a message leaves in the name in which it was written, whichever inbox is opened meanwhile', async () => {
  await open(1, [brume, tisane], { idTechPsDelegant: 8 });
  store.dispatch(setCommentaire('Bonjour'));
  void outcomeOf(store.dispatch(send()));
  await open(2, [brume, sable]);
  await answer('CreateDocumentTravail', { Id: 50 });
  expect(backEnd.take('/Send').query).toMatchObject({ idDocumentTravail: '50', idTechPsIdentifie: '8' });
});

test.each([
  ['the same conversation in another inbox', { idTechPsDelegant: 8 }],
  ['a letter of the same number', { source: 'Courrier' }],
])('%s does not get the draft', async (_, other) => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  void outcomeOf(store.dispatch(send()));
  await answer('UpdateDocumentTravail', NO_NETWORK);
  await answer('/Chat/1', NO_NETWORK);
  await open(1, [brume, sable], other);
  expect(draft()).toMatchObject({ commentaire: '', fichiersTravail: [], destinataires: [brume, sable] });
  await open(1, [brume, tisane]);
  expect(draft()).toMatchObject(written);
});

test('a message waits until a file that was taken off it is gone', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  await open(1, [brume, tisane]);
  await write('Bonjour');
  store.dispatch(deleteFichierTravail({ Id: 1 }));
  press('Oui');
  void outcomeOf(store.dispatch(send()));
  await answer('DeleteFichierTravail', null);
  expect(backEnd.isAsked('UpdateDocumentTravail')).toBe(false);
  expect(draft()).toMatchObject({ commentaire: 'Bonjour', fichiersTravail: [], docIsFetching: false });
  alert.mockRestore();
});

test.each([
  ['as it is told', (idEchange: number) => store.dispatch(onEchangeDeleted(1, idEchange))],
  ['found on a reload', () => store.dispatch(loadCurrentConversationDetail())],
])('a message that its author deletes, %s, does not come back in an answer', async (_, learn) => {
  await open(1, [brume, tisane]);
  store.dispatch(setRepondreAEchange(aMessage(10, { commentaire: 'Pour M. Sable' })));
  store.dispatch(setCommentaire('Bien reçu'));
  learn(10);
  const listeEchanges = [aMessage(10, { isDeleted: true, commentaire: null })];
  await answer('/Chat/1', aDetail(1, { listeDestinataires: [brume, tisane], listeEchanges }));
  void outcomeOf(store.dispatch(send()));
  expect(await answer('CreateDocumentTravail', { Id: 50 })).toMatchObject({
    documentTravail: { Commentaire: 'Bien reçu', ReplyToEchange: { Id: 10, Commentaire: 'Ce message a été supprimé' } },
  });
});

test.each([
  [false, false],
  [undefined, false],
  [true, true],
])('in a conversation whose sharing is %s, an answer begun before it has loaded says so', async (estPartagee, sent) => {
  void store.dispatch(enterConversation(aRow(1)));
  await settle();
  store.dispatch(setCommentaire('Bonjour'));
  await answer('/Chat/1', aDetail(1, { listeDestinataires: [brume, tisane], estPartagee }));
  void outcomeOf(store.dispatch(send()));
  expect(await answer('CreateDocumentTravail', { Id: 50 })).toMatchObject({ documentTravail: { EstPartage: sent } });
});

test('an incoming message leaves the draft alone', async () => {
  await open(1, [brume, tisane]);
  await write('Bonjour');
  void store.dispatch(loadCurrentConversationDetail());
  const listeEchanges = [aMessage(10), aMessage(11, { dateHeure: '2024-06-20T11:00:00Z' })];
  await answer('/Chat/1', aDetail(1, { listeEchanges, listeDestinataires: [brume, tisane] }));
  expect(draft()).toMatchObject(written);
});

test('a file at the limit is refused before it is sent; one byte less passes, and the sum may reach the limit', async () => {
  await open(1, [brume, tisane]);
  const add = async (size: number) => {
    jest.mocked(files.readSize).mockResolvedValue(size);
    const outcome = outcomeOf(store.dispatch(documentSelected(aFile('un.pdf'), false)));
    await settle();
    return outcome;
  };
  expect(await add(LIMIT)).toBe(TOO_LARGE);
  expect(toast()).toBe(TOO_LARGE);
  expect(backEnd.isAsked('Travail')).toBe(false);

  const largest = add(LIMIT - 1);
  await settle();
  await answer('CreateDocumentTravail', { Id: 50 });
  await answer('CreateFichierTravail', 1);
  expect(await largest).toBe('done');
  expect(await add(2)).not.toBe('done');
  expect(backEnd.isAsked('Travail')).toBe(false);

  const last = add(1);
  await settle();
  await answer('UpdateDocumentTravail', null);
  backEnd.take('CreateFichierTravail').answer(NO_NETWORK);
  expect(await last).not.toBe('done');
  expect(toast()).toBe("Le document n'a pas pu être transmis dans le temps imparti");
  expect(draft()).toMatchObject({ docIsFetching: false, fichiersTravail: [{ Id: 1 }, { idTemp: expect.any(String) }] });
});
