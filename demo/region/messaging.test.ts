/** @jest-environment node */
import { io, type Socket } from 'socket.io-client';

import type {
  ConversationDetail,
  ConversationDocument,
  ConversationLight,
  ConversationsFiltre,
  NbNonLusParType,
} from '@/api/conversation.types';
import type { MultiDocPart } from '@/api/v1/DocumentClient.types';
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { EditionCode } from '@/core/config/types';
import { COLLEGUES, COMPTES } from './seed/accounts';
import { SUJETS } from './seed/knownConversations';
import { call, type Called, openTestRegion, secureOptions, type TestRegion } from './testing/testRegion';

/**
 * All tests share one region, so what one of them changes stays for the next. In MIRVO the doctor
 * leaves the conversation about the dressing in a late test; the tests that write to it must come
 * before.
 */
let region: TestRegion;
beforeAll(async () => {
  // The paging test relies on this number: 45 messages make two pages of 20 and one of 5.
  region = await openTestRegion({ messages: 45 });
});
afterAll(() => region.close());

/** Plays a professional's app, as the servers see it. */
class App {
  readonly idTechPs: string;
  /**
   * The certificate tells the servers who is asking, while the identifiers in a request tell for
   * which account. The two differ when a secretary works for a doctor.
   */
  private readonly pfx: ReturnType<TestRegion['certificateOf']>;

  constructor(
    readonly edition: EditionCode,
    login: string,
  ) {
    // The region is read here, so an App can only be built once beforeAll has run: inside a test,
    // not in a table of cases.
    this.idTechPs = region.people.findLogin(edition, login)?.idTechPs ?? '';
    this.pfx = region.certificateOf(this.idTechPs);
  }

  /**
   * A refusal comes back as an ordinary answer with its status, which lets the tests check for 403
   * or 413 without catching errors.
   */
  ask(method: string, path: string, body?: unknown, headers?: Record<string, string>): Promise<Called> {
    return call(region.base(this.edition, 'securedServices') + path, { method, body, headers, pfx: this.pfx });
  }

  /**
   * compte is the account whose inbox is wanted, which may be another than the one that asks.
   * Letters are listed by the service "mails" instead of the default one.
   */
  async list(filtre: ConversationsFiltre = {}, service = 'conversations', compte = this.idTechPs) {
    const query = { pageSize: 100, filtre, infoPsCibles: [{ idTechPs: compte }] };
    return (await this.ask('POST', `/api/v2/${service}`, query)).json<{ data: ConversationLight[] }>().data;
  }

  /**
   * Compares the row's title, which is the subject only for types that have no title of their own.
   * The error names the subject, so that a missing conversation is noticed here and not through an
   * undefined value later.
   */
  async find(sujet: string): Promise<ConversationLight> {
    const row = (await this.list()).find(({ titre }) => titre === sujet);
    if (!row) throw new Error(`${sujet} is not in the list`);
    return row;
  }

  /**
   * Only the type "Conversation" is counted. If the answer doesn't mention it, the count is 0.
   */
  async count(): Promise<number> {
    const answer = await this.ask('POST', '/api/v2/conversations/non-lues/count', [{ idTechPs: this.idTechPs }]);
    return answer.json<NbNonLusParType>().Conversation?.tous ?? 0;
  }

  /**
   * more is appended as it is: it has to start with "&", and its values must already be encoded.
   */
  async open({ source, idConversation }: Pick<ConversationLight, 'source' | 'idConversation'>, more = '') {
    const path = `/api/v2/conversations/${source}/${idConversation}?idTechPsIdentifie=${this.idTechPs}${more}`;
    return (await this.ask('GET', path)).json<ConversationDetail>();
  }

  async listen(): Promise<Socket> {
    // The path is the one the real environment uses, but the port is that of the test region.
    const { pathname } = new URL(ENVIRONMENTS[this.edition].INT().liens.WEBSOCKET_SERVER);
    const { port } = new URL(region.address.hosts.secured);
    const certificate: object = secureOptions(this.pfx);
    // Each app gets a connection of its own, with its own certificate. The caller has to close it.
    const socket = io(`https://localhost:${port}`, { path: pathname, forceNew: true, ...certificate });
    // The inbox is opened only after the server has sent its first list, which shows that the
    // connection works.
    await new Promise((resolve) => socket.once('user-list', resolve));
    socket.emit('open-ps-inbox', [this.idTechPs]);
    // The event isn't confirmed: this leaves it the time to arrive.
    await new Promise((resolve) => setTimeout(resolve, 50));
    return socket;
  }

  /** Sends in the older way, like the composer of an open conversation. */
  async sendOlder(idConversation: unknown, texte: string, bytes: Buffer): Promise<Called> {
    const acting = { idTechPsIdentifie: this.idTechPs };
    // The first save has no number yet. The one in the answer ties the file and both sendings to
    // this draft.
    const documentTravail = { Id: 0, IdConversation: idConversation, Commentaire: texte, Importance: 'Haute' };
    const path = '/api/DocumentTravail';
    const created = await this.ask('POST', `${path}/CreateDocumentTravail`, { documentTravail, ...acting });
    const { Id } = created.json();
    const fichierTravail = { NomFichierTravail: 'Note', MimeType: 'text/plain', IdDocumentTravail: Id };
    const ContenuFichierTravail = bytes.toString('base64');
    await this.ask('POST', '/api/FichierTravail/CreateFichierTravail', {
      fichierTravail: { ...fichierTravail, ContenuFichierTravail },
      ...acting,
    });
    // Kept as a function because the same request is made twice.
    const send = () => this.ask('GET', `${path}/Send?idDocumentTravail=${String(Id)}&typeMessagerie=Tchat`);
    // The first answer was lost: the message is sent again.
    await send();
    // The second save differs from the first in its identifier and date. sendOnce leaves these out
    // of its comparison and finds no new file waiting, so it repeats the first answer instead of
    // sending a second message.
    const again = { ...documentTravail, Id, Date: new Date().toISOString() };
    await this.ask('POST', `${path}/UpdateDocumentTravail`, { documentTravail: again, ...acting });
    return send();
  }

  async sendNewer(idConversation: unknown, message: string, bytes: Buffer): Promise<Called> {
    // The draft comes first, because the upload and the message both refer to its identifier.
    const { id, source } = (await this.ask('POST', '/api/v2/workflows/init/EditConversation/document-travail')).json();
    const uploaded = await this.upload(`idDocumentTravail=${String(id)}&source=${String(source)}`, bytes);
    // A refused file ends the sending, and the caller sees the status of the upload. Otherwise the
    // result is the answer to the message itself.
    if (uploaded.status !== 201) return uploaded;
    const given = { idTechPsAuteur: this.idTechPs, importance: 'Haute', mentions: [], idDocumentTravail: id };
    return this.ask('POST', '/api/v2/workflows/create/message', { ...given, idConversation, message });
  }

  private upload(query: string, bytes: Buffer): Promise<Called> {
    const head = `--limite\r\nContent-Disposition: form-data; name="file"; filename="Note.txt"\r\nContent-Type: text/plain\r\n\r\n`;
    // The form is put together from buffers, because a file turned into a string would lose bytes
    // that aren't valid text. The boundary in the header must be the same word as in the form.
    const form = Buffer.concat([Buffer.from(head), bytes, Buffer.from('\r\n--limite--\r\n')]);
    const type = { 'Content-Type': 'multipart/form-data; boundary=limite' };
    return this.ask('POST', `/api/v2/fichiers-travail?${query}`, form, type);
  }
}

/**
 * These are functions, not constants, because the region isn't open yet when the tests are
 * declared.
 */
const doctorOf = (edition: EditionCode) => new App(edition, COMPTES[edition].medecin.login);
const colleagueOf = (edition: EditionCode) => new App(edition, COLLEGUES[edition].login);

// The second value is the name of an App method, so one test covers both ways of sending. "as
// const" keeps the names as literal types, which the call by name needs.
test.each([
  ['VORNE', 'sendOlder'],
  ['KESTRAL', 'sendNewer'],
] as const)('%s: a message and its file reach the other one at once (%s)', async (edition, send) => {
  const [sender, receiver] = [doctorOf(edition), colleagueOf(edition)];
  const { idConversation } = await sender.find(SUJETS.archive);
  // The inbox may already hold unread messages, so the later counts are compared with this one.
  const unread = await receiver.count();
  // Both apps must be listening before the message is sent, or its events would be missed.
  const [own, other] = [await sender.listen(), await receiver.listen()];
  const [heard, heardBySender]: unknown[][] = [[], []];
  // Every event is recorded here, so an extra or repeated one makes the comparison fail too.
  other.onAny((event: string, id: unknown) => heard.push([event, id]));
  own.on('conversation-updated', (id: unknown) => heardBySender.push(id));

  // The byte 0xff can't occur in UTF-8: if the file were read as text anywhere on its way, it
  // would come back changed.
  const bytes = Buffer.from([0x0d, 0x0a, 0x2d, 0x2d, 0xff, 0x00, 0x0d, 0x0a]);
  const sent = await sender[send](idConversation, 'Bonne nouvelle', bytes);
  expect(sent.json()).toEqual({ idConversation, source: 'Chat' });
  // That the sender hears nothing can only be judged after events have had time to arrive.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(heard).toEqual([
    ['conversation-updated', idConversation],
    ['conversation-nb-non-lus-changed', undefined],
  ]);
  expect(heardBySender).toEqual([]);

  // Taking the first row also checks that the new message moved the conversation to the top.
  const [row] = await receiver.list();
  expect(row).toMatchObject({ idConversation, estLue: false, indicateursNonLu: { important: true } });
  expect(row.sousTitre).toContain('Bonne nouvelle');
  expect(await receiver.count()).toBe(unread + 1);

  // This request marks the message as read, yet its answer must still show where the unread ones
  // began. The mark therefore has to be described from the state before the reading.
  const detail = await receiver.open(row, '&marquerCommeLu=true');
  // The older way sends twice. If that had made two messages, the one before the last would be
  // "Bonne nouvelle" as well.
  const [before, last] = detail.listeEchanges.slice(-2);
  expect(before.commentaire).toBe('Oui, ce matin.');
  expect(last).toMatchObject({
    commentaire: 'Bonne nouvelle',
    premierNonLu: true,
    auteur: { idTechPs: sender.idTechPs },
  });
  // Opening the conversation has brought the count back to where it was before the message.
  expect(await receiver.count()).toBe(unread);
  // The sender now finds the other member under the last message, because his read count has
  // reached it.
  const seen = await sender.open(row);
  expect(seen.listeEchanges.at(-1)?.destinataireLu).toMatchObject([{ idTechPs: receiver.idTechPs }]);

  const [{ idLocalDoc, etablissementId, nomDocument }] = last.listeDocuments as ConversationDocument[];
  expect(nomDocument).toBe('Note.txt');
  const wanted = { idLocalDoc, idEtablissement: etablissementId, format: ['ORIGINAL'], typeConversation: row.type };
  const parts = (await receiver.ask('POST', '/api/Document/GetMultiDoc', wanted)).json<MultiDocPart[]>();
  // The bytes are compared, not a text, so a single changed byte is noticed.
  expect(Buffer.from(parts[0].contenu, 'base64')).toEqual(bytes);
  own.close();
  other.close();
});

test('a copied document keeps its name', async () => {
  const doctor = doctorOf('MIRVO');
  const row = await doctor.find(SUJETS.pansement);
  const piece = (await doctor.open(row)).listeEchanges
    .flatMap(({ listeDocuments }) => listeDocuments ?? [])
    .find(({ typeMime }) => typeMime === 'text/plain');
  const { id } = (await doctor.ask('POST', '/api/v2/workflows/init/EditConversation/document-travail')).json();
  // nomDocument already ends with its extension and is passed on as the libelle. If the extension
  // were added again, the copy would be called "Liste du matériel.txt.txt".
  const copy = { idDocumentTravail: id, idLocalDoc: piece?.idLocalDoc, libelle: piece?.nomDocument };
  await doctor.ask('POST', '/api/v2/fichiers-travail/existing', copy);
  const message = { idTechPsAuteur: doctor.idTechPs, importance: 'Normale', mentions: [], message: '' };
  const sent = { ...message, idConversation: row.idConversation, idDocumentTravail: id };
  await doctor.ask('POST', '/api/v2/workflows/create/message', sent);
  const last = (await doctor.open(row)).listeEchanges.at(-1);
  // The array must match in length too, so the message has exactly one document.
  expect(last?.listeDocuments).toMatchObject([{ nomDocument: 'Liste du matériel.txt' }]);
});

test('a file may have 10 megabytes, and no byte more', async () => {
  const doctor = doctorOf('MIRVO');
  const { idConversation } = await doctor.find(SUJETS.pansement);
  const limit = 10 * 1024 * 1024;
  expect((await doctor.sendNewer(idConversation, '', Buffer.alloc(limit + 1))).status).toBe(413);
  expect((await doctor.sendNewer(idConversation, '', Buffer.alloc(limit))).status).toBe(201);
});

// Each case pairs a filter with what every returned row must then show. The last one mixes
// capitals, an accent and a word typed without one, and must still find the conversation.
test.each<[ConversationsFiltre, Partial<ConversationLight>]>([
  [{ estArchive: true }, { archivee: true }],
  [{ estArchive: false, estRecuOnly: true, estEnvoyeOnly: false }, { archivee: false }],
  [{ estNonLu: true }, { estLue: false }],
  [
    { estFavori: true, types: ['Conversation'] },
    { favorite: true, type: 'Conversation' },
  ],
  [{ estATraiter: true }, { aTraiter: true }],
  [{ recherche: 'TÂLON modele' }, { titre: SUJETS.pansement }],
])('the list shows what the box asks for: %j', async (filtre, expected) => {
  const rows = await doctorOf('ZOLVA').list(filtre);
  // Without this an empty list would pass, because the loop would have nothing to check.
  expect(rows.length).toBeGreaterThan(0);
  for (const row of rows) expect(row).toMatchObject(expected);
});

test('a status lasts, and is told to whoever looks at the same inbox once the app says so', async () => {
  const [doctor, secretary] = [doctorOf('DANTEL'), new App('DANTEL', COMPTES.DANTEL.secretaire.login)];
  const { idConversation, source, type } = await doctor.find(SUJETS.historique);
  const infoPsIdentifie = { idTechPs: doctor.idTechPs };
  const path = `/api/v2/conversations/${source}/${idConversation}/status`;
  const window = await doctor.listen();
  // The listener is in place before anything changes. If the event never comes, the test fails by
  // running out of time.
  const told = new Promise((resolve) => window.once('conversation-nb-non-lus-changed', () => resolve(true)));
  const status = { infoPsIdentifie, type, estLue: false, archivee: true, estFavorie: null, estMutee: false };
  // The secretary asks with her own certificate but names the doctor's inbox, which works because
  // it is delegated to her.
  expect((await secretary.ask('PUT', path, status)).status).toBe(204);
  const other = await secretary.listen();
  // Her app announces the change after it was saved, and the doctor's app hears of it through a
  // different event, the one about the counts.
  other.emit('conversation-status-updated', idConversation, null, 'TOUS');
  expect(await told).toBe(true);
  expect(await doctor.find(SUJETS.historique)).toMatchObject({ archivee: true, estLue: false, favorite: false });
  window.close();
  other.close();
});

test('a long conversation comes in pages, and opens where the searched message is', async () => {
  const doctor = doctorOf('KESTRAL');
  const row = await doctor.find(SUJETS.historique);
  const textsOf = ({ listeEchanges }: ConversationDetail) => listeEchanges.map(({ commentaire }) => commentaire);
  // Page 2 is the oldest: after two pages of 20, the first five messages are left.
  const last = await doctor.open(row, '&pageSize=20&pageIndex=2');
  expect(last.listeEchangesCount).toBe(45);
  // The number that closes each text shows both which messages came and that they are in order,
  // oldest first.
  expect(textsOf(last).map((texte) => texte?.match(/\d+\)$/)?.[0])).toEqual(['1)', '2)', '3)', '4)', '5)']);
  // Page 0 is asked for, but the searched message decides and page 1 comes back. The parentheses
  // tie the search to message 12 and have to be encoded in the address.
  const found = await doctor.open(row, `&pageSize=20&pageIndex=0&search=${encodeURIComponent('(12)')}`);
  expect(found.pageIndexSearched).toBe(1);
  expect(found.listeEchanges.find(({ idEchange }) => idEchange === found.idEchangeSearched)?.commentaire).toContain(
    '(12)',
  );
});

test('nobody sees or changes what is not his, nor what a colleague kept to himself', async () => {
  const [doctor, colleague] = [doctorOf('VORNE'), colleagueOf('VORNE')];
  const [secretary, keeper] = [COMPTES.VORNE.secretaire, COMPTES.VORNE.sansOtp].map(
    ({ login }) => new App('VORNE', login),
  );
  // The conversation is looked up through the colleague, because the doctor isn't a member and
  // can't find it in his own list.
  const row = await colleague.find(SUJETS.sansLui);
  const { idConversation } = row;
  const detail = await doctor.ask(
    'GET',
    `/api/v2/conversations/Chat/${idConversation}?idTechPsIdentifie=${doctor.idTechPs}`,
  );
  expect(detail.status).toBe(403);
  // sendOlder goes through all its steps whatever they answer, so this is the status of its last
  // sending.
  expect((await doctor.sendOlder(idConversation, 'Coucou', Buffer.from('x'))).status).toBe(403);
  // The doctor names the colleague's inbox with his own certificate. Without a delegation the
  // whole request is refused.
  const asColleague = await doctor.ask('POST', '/api/v2/conversations', {
    infoPsCibles: [{ idTechPs: colleague.idTechPs }],
  });
  expect(asColleague.status).toBe(403);

  // Two accounts are delegated to her: one with its conversations, one without.
  expect((await keeper.list()).length).toBeGreaterThan(0);
  // An account delegated without its conversations gives an empty list, not a refusal. The line
  // before shows that the list isn't empty for its owner.
  expect(await secretary.list({}, 'conversations', keeper.idTechPs)).toEqual([]);
  expect((await secretary.list({}, 'conversations', doctor.idTechPs)).length).toBeGreaterThan(0);
  const kept = await secretary.ask(
    'GET',
    `/api/v2/conversations/Chat/${idConversation}?idTechPsIdentifie=${keeper.idTechPs}`,
  );
  expect(kept.status).toBe(403);

  // The letter is found through the doctor's inbox, which is delegated to the secretary but has
  // nothing to do with the keeper.
  const [letter] = await doctor.list({ types: ['Courrier'] }, 'mails');
  const documents = await doctor.ask('POST', '/api/v2/documents/conversations', [
    {
      IdConversation: letter.idConversation,
      IdTechPsDelegant: doctor.idTechPs,
      Type: letter.type,
      Source: letter.source,
    },
  ]);
  // The answer groups the documents by conversation, so the letter's identifier is the key.
  const [{ idLocalDoc }] = documents.json<Record<string, ConversationDocument[]>>()[letter.idConversation];
  const wanted = { idLocalDoc, format: ['VIGNETTE'], typeConversation: 'Courrier' };
  // Knowing a document's identifier isn't enough: the same request is granted to the secretary and
  // refused to the keeper.
  expect((await secretary.ask('POST', '/api/Document/GetMultiDoc', wanted)).status).toBe(200);
  expect((await keeper.ask('POST', '/api/Document/GetMultiDoc', wanted)).status).toBe(403);
});

test('a request opens a conversation with its expert', async () => {
  const [doctor, expert] = [doctorOf('ZOLVA'), colleagueOf('ZOLVA')];
  const request = { idTechPsAuteur: doctor.idTechPs, typeSollicitation: 'TeleExpertise', message: 'Votre avis ?' };
  const path = '/api/v2/workflows/create/sollicitation';
  // Without a target the request is incomplete and gives 400; the next line adds only the expert
  // and succeeds.
  expect((await doctor.ask('POST', path, request)).status).toBe(400);
  expect((await doctor.ask('POST', path, { ...request, idTechPsCible: expert.idTechPs })).status).toBe(201);
  // The type and the words of the message single out this request among others that the expert may
  // have.
  const [row] = await expert.list({ types: ['TeleExpertise'], recherche: 'Votre avis' });
  // The list of messages must have exactly one entry: the request's text is the conversation's
  // first message.
  expect(await expert.open(row)).toMatchObject({
    listeEchanges: [{ commentaire: 'Votre avis ?' }],
    donneesSollicitation: { idTechPsReceveur: expert.idTechPs, etatSollicitation: 'EnCours' },
  });
});

test('a deleted message leaves no text behind, and whoever left reads no further', async () => {
  const [doctor, colleague] = [doctorOf('MIRVO'), colleagueOf('MIRVO')];
  const row = await doctor.find(SUJETS.pansement);
  const { idConversation } = row;
  const [first, second] = (await doctor.open(row)).listeEchanges;
  // The same deletion is tried on both messages: the doctor may remove the second, but not the
  // first.
  const remove = (idEchange: unknown) =>
    doctor.ask('PATCH', '/api/Messagerie/DeleteEchange', {
      idConversation,
      idEchange,
      idTechPsIdentifie: doctor.idTechPs,
    });
  expect((await remove(first.idEchange)).status).toBe(403);
  // The colleague listens before the deletion, so that the event can't be missed.
  const window = await colleague.listen();
  const told = new Promise((resolve) => window.once('message-deleted', (...values: unknown[]) => resolve(values)));
  expect((await remove(second.idEchange)).status).toBe(204);
  expect(await told).toEqual([idConversation, second.idEchange]);
  const { listeEchanges } = await colleague.open(row);
  // The deleted message is still second in the list, with the fixed sentence as its text.
  expect(listeEchanges[1]).toMatchObject({ isDeleted: true, commentaire: 'Ce message a été supprimé' });
  // The whole answer is searched as text, so the deleted words would be found in a quote or a
  // document's name too.
  expect(JSON.stringify(listeEchanges)).not.toContain('modèle épais');

  await doctor.ask('POST', `/api/v2/conversations/Chat/${idConversation}/quitter`, { idTechPsCible: doctor.idTechPs });
  // This is written after the doctor has left, so its date lies beyond what he may see.
  await colleague.sendNewer(idConversation, 'Entre nous', Buffer.from('x'));
  // Whoever left can still open the conversation, but it ends for him at his departure.
  const left = await doctor.open(row);
  expect(JSON.stringify(left)).not.toContain('Entre nous');
  expect(left.listeDestinataires?.map(({ idTechPs }) => idTechPs)).toEqual([colleague.idTechPs]);
  // Reading the old messages remains possible, writing does not.
  expect((await doctor.sendNewer(idConversation, 'Encore moi', Buffer.from('x'))).status).toBe(403);
  window.close();
});

// Each case names an account, a path, the fields that differ from an ordinary mail, and the
// expected status. In the third one a good address stands beside an empty one: a single bad
// recipient refuses the whole mail.
test.each([
  [
    'an author who did not delegate',
    'medecin',
    'mss',
    { idTechPsAuteur: 'autre', destinataires: ['a@b.example'] },
    403,
  ],
  ['an author without address', 'charte', 'mss', { destinataires: ['a@b.example'] }, 400],
  ['an empty recipient', 'medecin', 'mss', { destinataires: ['a@b.example', ''] }, 400],
  ['an unknown INS', 'medecin', 'mss-patient', { ins: '184017500100102' }, 404],
] as const)('a mail is refused for %s', async (_, compte, path, given, status) => {
  const app = new App('VORNE', COMPTES.VORNE[compte].login);
  // given comes last so that it can replace the defaults. The first case uses this to put another
  // author in place of the one who asks.
  const mail = { idTechPsAuteur: app.idTechPs, sujet: 'Avis', message: 'Bonjour', ...given };
  expect((await app.ask('POST', `/api/v2/workflows/create/${path}`, mail)).status).toBe(status);
});
