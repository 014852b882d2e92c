import type { AccountId, Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { store } from '@/core/store/storeReference';
import { createVisit, createVisits, type Visit } from '@/core/visit';
import { appState } from '@/platform/appState';
import type { RootState } from '@/shell/store/RootState';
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
  /** The search whose result was tapped: the thread opens at the message that was found. */
  recherche: string | null;
  /** True while messages of others wait to be seen. Only they make a load mark the conversation as read. */
  isUnseen: boolean;
  /** True once the user has marked it as unread: it stays so until he opens it again. */
  isKeptUnread: boolean;
  /** The thumbnails, by document. */
  vignettes: Map<string, Vignette>;
}

/** A visit to a conversation, from the tap that opens it until it is left. */
export type Opening = Details & Visit;

const openings = createVisits<Details>();

export const getOpening = openings.getCurrent;

/**
 * For a document that opens by itself once it has come, perhaps a minute after the tap. It must not appear over another
 * conversation, nor over another patient's record. Where no conversation is open, the one that was left still counts.
 */
export const visitPlace = (): Visit => {
  const start = getOpening()?.key;
  return createVisit(() => {
    const { patient, userConnectionInfos } = store.getState();
    return [userConnectionInfos.idTechPs, patient.patientData?.Id, getOpening()?.key ?? start].join(' ');
  });
};

type Opened = Pick<Details, 'idConversation' | 'idTechPsDelegant' | 'route' | 'key'> & Partial<Details>;

export const beginOpening = (opened: Opened, localOwner: string | null = null): Opening =>
  openings.begin({
    recherche: null,
    ...opened,
    owner: opened.idConversation === null ? localOwner : opened.key,
    isLoading: false,
    isOutdated: false,
    isUnseen: true,
    isKeptUnread: false,
    vignettes: new Map(),
  });

/** Whether the user sees the newest messages of the thread, and lets them count as read. */
export const isWatched = ({ isKeptUnread, route }: Opening, { messagerie }: RootState): boolean =>
  messagerie.isAtNewest &&
  !isKeptUnread &&
  appState.getCurrent() === 'active' &&
  NavigationService.getCurrentRoute() === route;

/** Notes that the user has marked the open conversation as unread, or as read again. */
export function keepUnread(isKeptUnread: boolean): void {
  const opening = getOpening();
  if (opening) opening.isKeptUnread = isKeptUnread;
}

/** Ends a visit. Gives false when another one has already taken its place, so that there is nothing to clear. */
export function endOpening(opening: Opening | null): boolean {
  if (!opening?.isCurrent()) return false;
  opening.end();
  opening.vignettes.clear();
  return true;
}
