// Metro evaluates this large library only when `io` is first used (see `inlineRequires` in `metro.config.js`).
import { io, type Socket } from 'socket.io-client';

import { getAppConfig } from '@/core/config/appConfig';
import type { AccountId, Id } from '@/core/ids';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import { requestAddress } from '@/platform/http';
import { log, logError, logWarning } from '@/platform/log';
import { getLiveEvents } from './liveEvents';

/** Identifies this run of the app to the server, over all its connections. */
const appId = (Math.random() * 10_000_000_000).toString(36);

/** The shortest and longest pause before the app connects again after a loss, in milliseconds. */
const PAUSES = [1000, 60_000];
/** A server that ends connections sooner than this is left alone for longer each time, in milliseconds. */
const LASTING = 10_000;

interface Live {
  socket: Socket;
  /** The accounts whose inboxes the app shows, and their addresses. */
  inboxes: [ids: Id[], addresses?: string[]];
  /** Settles `startConnection`, which waits for the server's first answer. */
  release: () => void;
}

let live: Live | null = null;

function send(event: string, ...values: unknown[]): void {
  if (live) live.socket.emit(event, ...values);
  else logWarning(`${event} not sent: no live connection`);
}

/** The connection to the messaging back end that brings live events. */
export class WebSocketService {
  /**
   * Opens the connection, and settles on the server's first answer, good or bad. Without a
   * connected user it does nothing.
   */
  static async startConnection(idTechPs: Id | null, listeDelegants: Delegant[]): Promise<void> {
    WebSocketService.closeConnection();
    if (!idTechPs) return;
    const socket = WebSocketService.createSocket(idTechPs);
    const addresses = listeDelegants.flatMap(({ emailMSS }) => emailMSS || []);
    const inboxes: Live['inboxes'] = [listeDelegants.map((delegant) => delegant.idTechPs), addresses];

    const [shortest, longest] = PAUSES;
    let pause = shortest / 2;
    let openedAt = 0;

    await new Promise<void>((resolve, reject) => {
      const own: Live = { socket, inboxes, release: resolve };
      live = own;
      // The server forgets which inboxes are shown when the connection is lost: they are sent again.
      socket.on('connect', () => {
        log('WebSocketService - connected');
        openedAt = Date.now();
        socket.emit('open-ps-inbox', ...own.inboxes);
        resolve();
      });
      socket.once('connect_error', (error) => {
        logError('WebSocketService - connection error', error);
        reject(error);
      });
      // The library connects again by itself after every other loss, but not when the server itself says goodbye.
      socket.on('disconnect', (reason) => {
        pause = Date.now() - openedAt < LASTING ? Math.min(2 * pause, longest) : shortest;
        socket.io.reconnectionDelay(pause);
        socket.io.reconnectionDelayMax(Math.max(5 * shortest, pause));
        const connectAgain = () => live === own && socket.connect();
        // Not all phones at the same moment.
        if (reason === 'io server disconnect') setTimeout(connectAgain, pause * (0.5 + Math.random()));
      });
      // A message that comes after the inboxes were loaded, but before the server knows that they are shown, is announced to
      // nobody. What was emitted may wait for half a second, until the connection has changed to a web socket.
      const onceTold = (handler: () => void) => () =>
        socket.io.engine.once('drain', () => {
          if (socket.connected) handler();
        });
      for (const [event, handler] of getLiveEvents()) {
        socket.on(event, event === 'connect' ? onceTold(handler) : handler);
      }
      socket.connect();
      log('WebSocketService - start connection');
    });
  }

  /** Ends the connection: the app gets no more events, and the server sees the user leave. */
  static closeConnection(): void {
    if (!live) return;
    const { socket, release } = live;
    live = null;
    socket.off();
    socket.disconnect();
    release();
  }

  static createSocket(idTechPs: Id): Socket {
    const { origin, pathname } = new URL(requestAddress(getAppConfig().liens.WEBSOCKET_SERVER));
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
    // Without network nothing is sent now: the next connection sends it.
    if (!live || live.socket.connected) send('open-ps-inbox', ids, addresses);
  }

  static openConversation(idConversation: Id): void {
    send('open-conversation', idConversation);
  }

  /** Announces a changed status: "TOUS" for the read state, "AUTRE" for every other one. */
  static conversationStatusChange(idConversation: Id, idTechPsCible: AccountId | null, scope: 'TOUS' | 'AUTRE'): void {
    send('conversation-status-updated', idConversation, idTechPsCible, scope);
  }
}
