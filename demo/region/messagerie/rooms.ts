import { randomUUID } from 'node:crypto';

import { recordsOf } from '../coordination/records';
import { Tickets } from '../tickets';
import type { Conversation } from './records';

/** A video room. It exists from its first start until the last person has left. */
export interface Room {
  name: string;
  /** Missing for a teleconsultation. */
  conversation?: Conversation;
  /** The names of the people in the room, by their token. */
  present: Map<string, string>;
}

/** The rooms, by conversation or teleconsultation. */
export const roomsOf = recordsOf(() => new Map<Conversation | string, Room>());

/** The tokens that open a room. */
export const roomTokensOf = recordsOf(() => new Tickets<{ room: Room; idTechPs: string }>(120));

export const createRoom = (conversation?: Conversation): Room => ({
  name: `salle-${randomUUID().slice(0, 8)}`,
  conversation,
  present: new Map(),
});
