import type { AccountId, Id } from '@/core/ids';
import { createVisits, type Visit } from '@/core/visit';
import type { ConversationRoute } from './routeForType';

/** A document's thumbnail, as a picture's address; null for a document that has none. */
export interface Vignette {
  coming: Promise<string | null>;
  address?: string | null;
}

interface Details {
  /** Null while the conversation exists only on this device. */
  idConversation: Id | null;
  /** The account in whose inbox it lies. */
  idTechPsDelegant: AccountId;
  /** The route that shows it. */
  route: ConversationRoute;
  /**
   * The key of the conversation in this inbox: the same one in another account's inbox has another key, and so has
   * a mail of the same number.
   */
  key: string;
  /** The key under which its draft is kept; null if no later visit could find the conversation again. */
  owner: string | null;
  /** True while the conversation is being loaded. */
  isLoading: boolean;
  /** True when it has changed on the server since that request. */
  isOutdated: boolean;
  /** The thumbnails, by document. */
  vignettes: Map<string, Vignette>;
}

/** A visit to a conversation, from the tap that opens it until it is left. */
export type Opening = Details & Visit;

const openings = createVisits<Details>();

export const getOpening = openings.getCurrent;

type Opened = Pick<Details, 'idConversation' | 'idTechPsDelegant' | 'route' | 'key'>;

export const beginOpening = (opened: Opened, localOwner: string | null = null): Opening =>
  openings.begin({
    ...opened,
    owner: opened.idConversation === null ? localOwner : opened.key,
    isLoading: false,
    isOutdated: false,
    vignettes: new Map(),
  });

/** Ends a visit. Gives false when another one has already taken its place, so that there is nothing to clear. */
export function endOpening(opening: Opening | null): boolean {
  if (!opening?.isCurrent()) return false;
  opening.end();
  opening.vignettes.clear();
  return true;
}
