import type { IncomingMessage, Server as PlainServer } from 'node:http';

import { Server } from 'socket.io';

import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { EditionCode } from '@/core/config/types';
import type { Faults } from './faults';
import type { Messagerie } from './messagerie/Messagerie';
import { boiteOf } from './messagerie/records';
import type { People } from './people';
import type { Professionnel } from './seed/people';

/** The events that the region sends to the apps. */
interface ToApp {
  'conversation-read': (idConversation: string | number) => void;
  'conversation-updated': (idConversation: string | number) => void;
  'conversation-nb-non-lus-changed': () => void;
  'message-deleted': (idConversation: string | number, idEchange: string | number) => void;
  'visio-close': (room: string, idConversation: string | number, idTechPs: string) => void;
  'user-connected': (idTechPs: string) => void;
  'user-disconnected': (idTechPs: string) => void;
  'user-list': (idsTechPs: string[]) => void;
}

/** The events that the apps send to the region. The secure-mail addresses may be missing. */
interface ToRegion {
  'open-ps-inbox': (idsTechPs: unknown, adresses?: unknown) => void;
  /** Sent after a status has changed. Without an account, any of the user's inboxes may be meant. */
  'conversation-status-updated': (idConversation: unknown, idTechPsCible?: unknown) => void;
}

type LiveServer = Server<ToRegion, ToApp, Record<string, never>, { person: Professionnel }>;

const PATHS = (Object.keys(ENVIRONMENTS) as EditionCode[]).map(
  (edition) => new URL(ENVIRONMENTS[edition].INT().liens.WEBSOCKET_SERVER).pathname,
);

const inboxRoom = (idTechPs: string) => `inbox ${idTechPs}`;
const ownRoom = (idTechPs: string) => `own ${idTechPs}`;
/** The rooms of these inboxes. Without any room an event would go to everybody, so a room without members is added. */
const inboxRooms = (idsTechPs: string[]) => ['nobody', ...idsTechPs.map(inboxRoom)];
const editionRoom = (edition: EditionCode) => `edition ${edition}`;

/** Live events, on the listener that asks for the client certificate. */
export class Live {
  private readonly io: LiveServer = new Server({ serveClient: false });
  /** The professional who opened a connection. He is noted at its first request: its TLS socket may be gone later. */
  private readonly admitted = new WeakMap<IncomingMessage, Professionnel>();

  constructor(
    private readonly people: People,
    private readonly faults: Faults,
    private readonly messagerieOf: (edition: EditionCode) => Messagerie,
  ) {
    this.io.on('connection', async (socket) => {
      const person = this.admitted.get(socket.request);
      if (!person) return socket.disconnect(true);
      const { idTechPs, edition } = person;
      const room = editionRoom(edition);
      const online = await this.listOnline(edition);
      socket.data.person = person;
      await socket.join([room, ownRoom(idTechPs)]);
      socket.emit('user-list', [...new Set([...online, idTechPs])]);
      if (!online.includes(idTechPs)) socket.to(room).emit('user-connected', idTechPs);

      socket.on('open-ps-inbox', (ids) => {
        const asked = (Array.isArray(ids) ? ids : []).map(String);
        const reached = people.discussionsOf(person).filter((one) => asked.includes(one.idTechPs));
        for (const left of socket.rooms) if (left.startsWith(inboxRoom(''))) void socket.leave(left);
        void socket.join(reached.map((one) => inboxRoom(one.idTechPs)));
      });
      socket.on('conversation-status-updated', (idConversation, cible) => {
        const conversation = this.messagerieOf(edition).find(idConversation);
        const accounts = people.discussionsOf(person).flatMap((one) => {
          const isMeant = String(cible ?? one.idTechPs) === one.idTechPs;
          return isMeant && conversation && boiteOf(conversation, one.idTechPs) ? one.idTechPs : [];
        });
        socket.to(inboxRooms(accounts)).emit('conversation-nb-non-lus-changed');
      });
      socket.on('disconnect', async () => {
        const isStillThere = (await this.listOnline(edition)).includes(idTechPs);
        if (!isStillThere) this.io.to(room).emit('user-disconnected', idTechPs);
      });
    });
  }

  /** Adds the live events to a server, under the path that each edition's app expects. */
  attach(server: PlainServer): void {
    for (const path of new Set(PATHS)) {
      this.io.attach(server, {
        path,
        // Otherwise each path would close, after a second, the connections of the other paths.
        destroyUpgrade: false,
        allowRequest: (request, decide) => this.admit(request, decide),
      });
    }
  }

  private admit(request: IncomingMessage, decide: (refusal: string | null, isAdmitted: boolean) => void): void {
    const fault = this.faults.take((request.url ?? '').replace(/\?.*$/, ''));
    const person = this.people.findPeer(request);
    const isAdmitted = person !== undefined && !fault?.cut && !fault?.status;
    if (isAdmitted) this.admitted.set(request, person);
    setTimeout(() => decide(isAdmitted ? null : 'refused', isAdmitted), fault?.delay ?? 0);
  }

  /** The professionals whose app is connected. */
  async listOnline(edition: EditionCode): Promise<string[]> {
    const sockets = await this.io.in(editionRoom(edition)).fetchSockets();
    return [...new Set(sockets.map(({ data }) => data.person.idTechPs))];
  }

  /**
   * Sends events to everybody who looks at the inboxes of these professionals:
   * `live.to(ids).emit('conversation-updated', id)`.
   */
  to(idsTechPs: string[]) {
    return this.io.to(inboxRooms(idsTechPs));
  }

  /** Like `to`, but without the devices of one professional. */
  toOthers(idsTechPs: string[], idTechPs: string) {
    return this.to(idsTechPs).except(ownRoom(idTechPs));
  }

  toOwn(idTechPs: string) {
    return this.io.to(ownRoom(idTechPs));
  }

  /** Lets another region send its events in another way. */
  changeSending(change: (adapter: LiveServer['sockets']['adapter']) => void): void {
    change(this.io.sockets.adapter);
  }

  async close(): Promise<void> {
    await this.io.close();
  }
}
