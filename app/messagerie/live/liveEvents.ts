import type { Id } from '@/core/ids';
import { createSlot } from '@/core/slot';

/** The live events of the server, with what the app does about each. */
export interface LiveEvents {
  /** Called at every connection, the first one included, once the shown inboxes were sent to the server. */
  connect: () => void;
  'conversation-read': (idConversation: Id) => void;
  'conversation-updated': (idConversation: Id) => void;
  'conversation-nb-non-lus-changed': () => void;
  'message-deleted': (idConversation: Id, idEchange: Id) => void;
  'visio-close': (room: unknown, idConversation: Id) => void;
  'user-connected': (idTechPs: Id) => void;
  'user-disconnected': (idTechPs: Id) => void;
  /** The list may be missing. */
  'user-list': (idsTechPs?: (Id | null)[] | null) => void;
}

type LiveEventTable = Partial<LiveEvents>;

const listeners = createSlot<() => LiveEventTable[]>('the listeners of live events');

/** The shell registers the listeners; they count from the next connection on. */
export const registerLiveEvents = listeners.fill;

/** All events with their listeners, in the order in which the tables were registered. */
export function getLiveEvents(): [event: string, handler: (...args: unknown[]) => void][] {
  const getTables = listeners.read();
  return getTables().flatMap((table) => Object.entries(table) as [string, (...args: unknown[]) => void][]);
}
