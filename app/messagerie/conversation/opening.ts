import { type Id } from '@/core/ids';
import { createVisits, type Visit } from '@/core/visit';

/** The thumbnail of a document, as the address of a picture; null for one that has none. */
export interface Vignette {
  coming: Promise<string | null>;
  address?: string | null;
}

interface Details {
  /** None while the conversation exists on this device only. */
  idConversation: Id | null;
  /** The same conversation in another inbox, or a mail of the same number, has another one. */
  key: string;
  /** Whose draft is written in it; none for a conversation that no later visit would know again. */
  owner: string | null;
  /** The whole conversation is on its way. */
  isLoading: boolean;
  /** It changed on the server meanwhile. */
  isOutdated: boolean;
  /** By document. */
  vignettes: Map<string, Vignette>;
}

/** One visit to a conversation, from the tap that opens it to the moment it is left. */
export type Opening = Details & Visit;

const openings = createVisits<Details>();

export const getOpening = openings.getCurrent;

export const beginOpening = (idConversation: Id | null, key: string, localOwner: string | null = null): Opening =>
  openings.begin({
    idConversation,
    key,
    owner: idConversation === null ? localOwner : key,
    isLoading: false,
    isOutdated: false,
    vignettes: new Map(),
  });

/** False when another visit has taken its place: then there is nothing to clear. */
export function endOpening(opening: Opening | null): boolean {
  if (!opening?.isCurrent()) return false;
  opening.end();
  opening.vignettes.clear();
  return true;
}
