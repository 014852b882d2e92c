import type { Id } from '../../core/ids';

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

export type LiveEventTable = Partial<LiveEvents>;

let handlers: LiveEventTable = {};

/** The shell says who listens to live events; the next connection takes it up. */
export function registerLiveEvents(table: LiveEventTable): void {
  handlers = table;
}

export const getLiveEvents = (): LiveEventTable => handlers;
