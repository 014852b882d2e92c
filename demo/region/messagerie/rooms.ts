import { randomUUID } from 'node:crypto';

import { recordsOf } from '../coordination/records';
import { Tickets } from '../tickets';
import type { Conversation } from './records';

/** A video room, from its first start until the last person hangs up. */
export interface Room {
  name: string;
  /** None for a teleconsultation. */
  conversation?: Conversation;
  /** The names of those who are there, by their token. */
  present: Map<string, string>;
}

/** By what the room is for: a conversation or a teleconsultation. */
export const roomsOf = recordsOf(() => new Map<Conversation | string, Room>());

/** What lets somebody into one room. */
export const roomTokensOf = recordsOf(() => new Tickets<{ room: Room; idTechPs: string }>(120));

export const createRoom = (conversation?: Conversation): Room => ({
  name: `salle-${randomUUID().slice(0, 8)}`,
  conversation,
  present: new Map(),
});
