/*
 * Sends messages into conversations, whether the content is in a stored working document or in the
 * request itself. Both ways end in `write`, which receives a function that finds or opens the
 * conversation and calls it only once the message is known to have content. If a working document
 * is involved, `sendOnce` runs the sending and supplies the attached files. Opening, inviting and
 * sending are exported so that other kinds of conversation can reuse the same steps.
 */
import type { MentionEchange } from '@/api/conversation.types';
import { DocumentTravailClient } from '@/api/v1/DocumentTravailClient';
import { WorkflowClient } from '@/api/v2/WorkflowClient';
import type { Importance, NouvelleConversation } from '@/api/v2/WorkflowClient.types';
import { attachForm } from '../coordination/forms';
import { announceAndNotify } from '../messagerie/announce';
import { sendOnce } from '../messagerie/documentTravail';
import type { Conversation, Piece } from '../messagerie/records';
import type { Professionnel } from '../seed/people';
import { readAccount, readTakenPart } from './access';
import { type Answer, answer, readActing, readFields, Refusal, type RegionRequest } from './types';
import { readWorkingDocument } from './workingDocuments';

/**
 * The `unknown` fields come unchecked from a request or a working document; `write` converts them,
 * so callers pass them on as they are.
 */
interface Writing {
  /** The account in whose name the message is sent. */
  auteur: Professionnel;
  texte: unknown;
  importance: unknown;
  mentions: unknown;
  cite?: unknown;
  pieces: Piece[];
}

const IMPORTANCES: Importance[] = ['Normale', 'Haute', 'Question'];

/**
 * Anything but an array counts as an empty list, so a missing field needs no check by the caller.
 */
const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** Adds a message to a conversation. An empty one is refused, and creates no conversation. */
function write(request: RegionRequest, find: () => Conversation, writing: Writing): NouvelleConversation {
  const { region, edition, person } = request;
  const { auteur, importance, mentions, cite, pieces } = writing;
  const texte = String(writing.texte ?? '').trim();
  // Has to stay before `find`, which may open a conversation or add members. Blanks alone count as
  // no text, but a message with files needs none.
  if (!texte && pieces.length === 0) throw new Refusal(400, { Message: 'Le message est vide.' });
  const conversation = find();
  // `auteur` is the account that signs and `expediteur` the professional of the certificate; they
  // differ when someone sends for a delegating account. An importance outside `IMPORTANCES`
  // becomes undefined. So does a `cite` that is missing, zero or not a number, while the text `12`
  // becomes 12.
  region.messagerieOf(edition).write(conversation, {
    auteur: auteur.idTechPs,
    texte,
    pieces,
    expediteur: person.idTechPs,
    importance: IMPORTANCES.find((one) => one === importance),
    mentions: asList(mentions) as MentionEchange[],
    cite: Number(cite) || undefined,
  });
  announceAndNotify(region, conversation, person.idTechPs);
  return { idConversation: conversation.idConversation, source: conversation.source };
}

/** Adds people to a conversation, unless they are already in it. */
export function invite({ region, edition }: RegionRequest, conversation: Conversation, ids: unknown): void {
  // The ids are resolved within the edition first, and only people and services that come back are
  // added; an id without a match is dropped silently.
  const { personnePhysiqueSuggestions, serviceSuggestions } = region.contacts.suggest(edition, asList(ids).map(String));
  for (const { idTechPS } of [...personnePhysiqueSuggestions, ...serviceSuggestions]) {
    region.messagerieOf(edition).addMember(conversation, idTechPS);
  }
}

/**
 * `type` and `sollicitation` are left out for a plain conversation; a request for advice sets
 * both.
 */
interface Opening extends Partial<Pick<Conversation, 'type' | 'sollicitation'>> {
  auteur: Professionnel;
  sujet: unknown;
  destinataires: unknown;
  ippr: unknown;
}

export function open(request: RegionRequest, opening: Opening): Conversation {
  const { auteur, sujet, destinataires, ippr, type = 'Conversation', sollicitation } = opening;
  const { region, edition } = request;
  // An `ippr` that no patient of this edition has does not stop the opening: the conversation then
  // has no patient.
  const patient = region.seed.patients.find((one) => one.edition === edition && one.ippr === String(ippr)) ?? null;
  const conversation = region.messagerieOf(edition).open({
    source: 'Chat',
    type,
    sollicitation,
    patient,
    membres: [auteur.idTechPs],
    sujet: String(sujet ?? ''),
  });
  // The conversation starts with its author as the sole member. The recipients go through
  // `invite`, so the same resolving of ids applies here as for later additions.
  invite(request, conversation, destinataires);
  attachForm(request, conversation);
  return conversation;
}

/** The older way to send: the message is in the working document. */
function sendWorkingDocument(request: RegionRequest): NouvelleConversation {
  const document = readWorkingDocument(request, request.parameters.idDocumentTravail);
  const auteur = readAccount(request, readActing(request).idTechPs);
  // Separates what steers the sending from the content: the conversation, the recipients and the
  // quoted message are used on their own, the rest is read from `contenu`.
  const { IdConversation, Destinataires: destinataires, ReplyToEchange, ...contenu } = document.contenu;
  const { IdTechPs: savedFor } = (contenu.AuteurReduit ?? {}) as { IdTechPs?: unknown };
  // A document that names an author can be sent only from that account. One without a saved author
  // is accepted for the acting account.
  if (savedFor !== undefined && String(savedFor) !== auteur.idTechPs) {
    throw new Refusal(400, { Message: 'Ce message a été écrit au nom d’un autre compte.' });
  }
  // Deferred until `write` has checked the content, since both branches change the messagerie.
  // Without `IdConversation` a new conversation is opened; otherwise the account must take part in
  // the existing one.
  const find = () => {
    if (!IdConversation) {
      return open(request, { auteur, destinataires, sujet: contenu.SujetConversation, ippr: contenu.IdDossierPatient });
    }
    const { conversation } = readTakenPart(request, IdConversation, auteur);
    // Members are also added by a message: its recipients join the conversation.
    invite(request, conversation, destinataires);
    return conversation;
  };
  return sendOnce(document, document.contenu, (pieces) =>
    write(request, find, {
      auteur,
      pieces,
      texte: contenu.Commentaire,
      importance: contenu.Importance,
      mentions: contenu.Mentions,
      cite: (ReplyToEchange as { Id?: unknown } | undefined)?.Id,
    }),
  );
}

/** The newer way to send: the message is in the request, which names a working document only if there are files. */
export function sendGiven(request: RegionRequest, find: (auteur: Professionnel) => Conversation): NouvelleConversation {
  // `find` receives the author because the account is read here, before a conversation is looked
  // up or opened.
  const given = readFields(request);
  const { message: texte, importance, mentions, replyToEchange: cite, idDocumentTravail } = given;
  const auteur = readAccount(request, given.idTechPsAuteur);
  const send = (pieces: Piece[]) =>
    write(request, () => find(auteur), { auteur, texte, importance, mentions, cite, pieces });
  // Without files there is no working document to go through, so the message is written directly
  // with an empty list. Only a missing field takes this way; null is still looked up as an id.
  if (idDocumentTravail === undefined) return send([]);
  return sendOnce(readWorkingDocument(request, idDocumentTravail), given, send);
}

const sendMessage = (request: RegionRequest) =>
  sendGiven(request, (auteur) => readTakenPart(request, readFields(request).idConversation, auteur).conversation);

function createConversation(request: RegionRequest): NouvelleConversation {
  const { sujet, destinataires, ippr, share } = readFields(request);
  return sendGiven(request, (auteur) => {
    const conversation = open(request, { auteur, sujet, destinataires, ippr });
    // Set inside the callback, so the flag is in place before `write` adds and announces the first
    // message. Only the boolean true shares the conversation; the text `true` does not.
    conversation.estPartagee = (share as { toPatientFolder?: unknown } | undefined)?.toPatientFolder === true;
    return conversation;
  });
}

export const sendingAnswers: Answer[] = [
  answer('securedServices', DocumentTravailClient.operations.send, sendWorkingDocument),
  answer('securedServices', WorkflowClient.operations.sendMessage, sendMessage),
  answer('securedServices', WorkflowClient.operations.sendCreateConversation, createConversation),
];
