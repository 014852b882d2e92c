import type { Id } from '@/core/ids';
import { createSlot } from '@/core/slot';

/** What the server tells, and what the app does about it. */
export interface LiveEvents {
  /** At every connection, the first one and those after a lost network. */
  connect: () => void;
  'conversation-read': (idConversation: Id) => void;
  'conversation-updated': (idConversation: Id) => void;
  'conversation-nb-non-lus-changed': () => void;
  'message-deleted': (idConversation: Id, idEchange: Id) => void;
  'visio-close': (room: unknown, idConversation: Id) => void;
  'user-connected': (idTechPs: Id) => void;
  'user-disconnected': (idTechPs: Id) => void;
  'user-list': (idsTechPs: Id[]) => void;
}

type LiveEventTable = Partial<LiveEvents>;

const listeners = createSlot<() => LiveEventTable[]>('the listeners of live events');

/** The shell says who listens to live events; the next connection takes it up. */
export const registerLiveEvents = listeners.fill;

/** Each event with whoever listens to it, in the order of the tables. */
export function getLiveEvents(): [event: string, handler: (...args: unknown[]) => void][] {
  const getTables = listeners.read();
  return getTables().flatMap((table) => Object.entries(table) as [string, (...args: unknown[]) => void][]);
}
