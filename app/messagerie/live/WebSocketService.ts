// Heavy, but imports are evaluated when they are first used.
import { io, type Socket } from 'socket.io-client';

import { getAppConfig } from '@/core/config/appConfig';
import type { Id } from '@/core/ids';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import { roadTo } from '@/platform/http';
import { log, logError, logWarning } from '@/platform/log';
import { getLiveEvents } from './liveEvents';

/** The same for every connection of this run. */
const appId = (Math.random() * 10_000_000_000).toString(36);

interface Live {
  socket: Socket;
  /** Whose inboxes the app shows, and their addresses. */
  inboxes: [ids: Id[], addresses?: string[]];
  /** Lets whoever waits for the first answer go on. */
  release: () => void;
}

let live: Live | null = null;

function send(event: string, ...values: unknown[]): void {
  if (live) live.socket.emit(event, ...values);
  else logWarning(`${event} not sent: no live connection`);
}

/** The one live connection to the messaging back end. */
export class WebSocketService {
  /** Settles on the first answer of the server, good or bad; without somebody connected there is nothing to open. */
  static async startConnection(idTechPs: Id | null, listeDelegants: Delegant[]): Promise<void> {
    WebSocketService.closeConnection();
    if (!idTechPs) return;
    const socket = WebSocketService.createSocket(idTechPs);
    const addresses = listeDelegants.flatMap(({ emailMSS }) => emailMSS || []);
    const inboxes: Live['inboxes'] = [listeDelegants.map((delegant) => delegant.idTechPs), addresses];

    await new Promise<void>((resolve, reject) => {
      const own: Live = { socket, inboxes, release: resolve };
      live = own;
      // The server forgets whose inboxes are shown whenever the connection is lost.
      socket.on('connect', () => {
        log('WebSocketService - connected');
        socket.emit('open-ps-inbox', ...own.inboxes);
        resolve();
      });
      socket.once('connect_error', (error) => {
        logError('WebSocketService - connection error', error);
        reject(error);
      });
      for (const [event, handler] of getLiveEvents()) socket.on(event, handler);
      socket.connect();
      log('WebSocketService - start connection');
    });
  }

  /** No event reaches the app any more, and the server sees the user leave. */
  static closeConnection(): void {
    if (!live) return;
    const { socket, release } = live;
    live = null;
    socket.off();
    socket.disconnect();
    release();
  }

  static createSocket(idTechPs: Id): Socket {
    const { origin, pathname } = new URL(roadTo(getAppConfig().liens.WEBSOCKET_SERVER));
    return io(origin, {
      path: WebSocketService.clearUrl(pathname),
      autoConnect: false,
      query: { idTechPs, app: 'KalyraMobile', appId },
    });
  }

  static clearUrl(path: string): string {
    return path.replace(/\/{2,}/g, '/');
  }

  static openPsInbox(ids: Id[], addresses?: string[]): void {
    if (live) live.inboxes = [ids, addresses];
    // While the network is away, the next connection sends it.
    if (!live || live.socket.connected) send('open-ps-inbox', ids, addresses);
  }

  static openConversation(idConversation: Id): void {
    send('open-conversation', idConversation);
  }

  /** "TOUS" when the change carried a read state, "AUTRE" for every other one. */
  static conversationStatusChange(idConversation: Id, idTechPsCible: Id | null, scope: 'TOUS' | 'AUTRE'): void {
    send('conversation-status-updated', idConversation, idTechPsCible, scope);
  }
}
