// A working document is the server's copy of a message being written, with its files. After a failed sending, an
// unchanged message is sent again with the same document, so that the server accepts it only once. If the user has
// changed the message since then, or if an upload or a deletion got no answer, the message gets a new document with
// exactly the files that he sees.

import { isUnanswered, statusOf } from '@/core/answers';
import { type Id, isSameId } from '@/core/ids';

interface DocumentRef {
  id: Id;
}

/** The last attempt to send a message, kept until the message is known to have arrived. */
export interface DernierEnvoi<Document extends DocumentRef = DocumentRef> {
  documentTravail: Document;
  /** What the message said and held, as a text that can be compared. */
  contenu: string;
}

interface Sent<Document extends DocumentRef> {
  dernierEnvoi?: DernierEnvoi<Document> | null;
}

/** Whether the app has already tried to send this document. The server may have received it: its files must stay. */
export const isSentDocument = ({ dernierEnvoi }: Sent<DocumentRef>, id: Id | undefined): boolean =>
  isSameId(dernierEnvoi?.documentTravail.id, id);

/** Servers refuse a working document with either status once it was sent, or forgotten. */
const isRefused = (error: unknown): boolean => [400, 404].includes(statusOf(error) ?? 0);

/**
 * Whether a message needs a new document because the server no longer has this one. After an attempt to send it, the
 * document is kept: the server may have removed it because the message has arrived.
 */
export const isForgotten = (before: Sent<DocumentRef>, id: Id, error: unknown): boolean =>
  isRefused(error) && !isSentDocument(before, id);

/** Whether a message may have arrived although its sending has failed. */
export const mayHaveArrived = (before: Sent<DocumentRef>, id: Id, error: unknown): boolean =>
  isUnanswered(error) || (isRefused(error) && isSentDocument(before, id));

/**
 * The document to send; undefined if a new one must be created. `present` is the one that contains the message's files.
 */
export function chooseDocument<Document extends DocumentRef>(
  message: Sent<Document>,
  contenu: string,
  present: Document | undefined,
): Document | undefined {
  if (message.dernierEnvoi?.contenu === contenu) return message.dernierEnvoi.documentTravail;
  return isSentDocument(message, present?.id) ? undefined : present;
}
