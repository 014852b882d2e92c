import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import type { MultiDocPart } from '@/api/v1/DocumentClient.types';
import type { Id } from '@/core/ids';
import { getConversationKey } from '../boites/inbox.rules';

export const BEING_PROCESSED = 'Document en cours de traitement…';

export const getEtablissement = ({ idEts, etablissementId }: ConversationDocument): Id =>
  idEts || (etablissementId ?? '');

/** The key of a document: each establishment numbers its own. */
export const getDocumentKey = (doc: ConversationDocument): string => `${getEtablissement(doc)}/${doc.idLocalDoc}`;

/** The key under which a document is opened. */
export const getOpeningKey = (doc: ConversationDocument): string => `document ${getDocumentKey(doc)}`;

/** The key under which a row looks for its document. */
export const getSearchKey = (row: ConversationLight): string => `documents ${getConversationKey(row)}`;

export const nameDocument = ({ nomDocument, libelleTypePiece }: ConversationDocument, isByType = false): string =>
  nomDocument ? (isByType && libelleTypePiece) || nomDocument : BEING_PROCESSED;

export const toPictureAddress = ({ contenu }: MultiDocPart): string => `data:image/png;base64,${contenu}`;

/** The pictures of a document's pages, in the order of reading; null for a page that came without one. */
export const listPages = (parts: readonly MultiDocPart[] = []): (string | null)[] =>
  parts
    .filter((part) => part?.format === 'IMAGES')
    .sort((one, other) => Number.parseInt(one.numeroImage ?? '0', 10) - Number.parseInt(other.numeroImage ?? '0', 10))
    .map((part) => (part.contenu ? toPictureAddress(part) : null));
