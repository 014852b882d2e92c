import { type Id, isSameId } from '@/core/ids';

interface DocumentRef {
  id: Id;
}

/**
 * The last attempt to send a message, while nobody knows that it has arrived. The server may have received it: the files
 * of its working document must not change any more. An unchanged message is sent again with the same document, so that
 * the server accepts it only once; a changed one is another message and gets another document.
 */
export interface DernierEnvoi<Document extends DocumentRef = DocumentRef> {
  documentTravail: Document;
  /** What the message said and held, as a text that can be compared. */
  contenu: string;
}

interface Sent<Document extends DocumentRef> {
  dernierEnvoi?: DernierEnvoi<Document> | null;
}

/** Whether the app has already tried to send this document. */
export const isSentDocument = ({ dernierEnvoi }: Sent<DocumentRef>, id: Id | undefined): boolean =>
  isSameId(dernierEnvoi?.documentTravail.id, id);

/**
 * Whether a document that the server didn't find is forgotten, and the message gets another one. After an earlier try
 * without an answer it is kept: the document may be gone because the message has arrived.
 */
export const isForgotten = (before: Sent<DocumentRef>, id: Id, error: unknown): boolean =>
  (Object(error) as { status?: unknown }).status === 404 && !isSentDocument(before, id);

/** The document with which a message is sent now; undefined for a new one. `present` is the one that holds its files. */
export function chooseDocument<Document extends DocumentRef>(
  message: Sent<Document>,
  contenu: string,
  present: Document | undefined,
): Document | undefined {
  if (message.dernierEnvoi?.contenu === contenu) return message.dernierEnvoi.documentTravail;
  return isSentDocument(message, present?.id) ? undefined : present;
}
