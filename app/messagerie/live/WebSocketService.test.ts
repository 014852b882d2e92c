/** @jest-environment node */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { Server, type Socket } from 'socket.io';

import { registerLiveEvents } from './liveEvents';
import { WebSocketService } from './WebSocketService';

let mockOrigin = '';

// As in a browser, the connection goes through a path on another server.
jest.mock('@/platform/http', () => ({
  requestAddress: (address: string) => `${mockOrigin}/~/https/region${new URL(address).pathname}`,
}));

const accounts = [
  { idTechPs: '12', libelle: 'Infirmière Brume', emailMSS: null },
  { idTechPs: 30, libelle: 'Dr Tisane', emailMSS: 'tisane@mss.example' },
];

let server: Server;
/** The events that the server received, in order. */
let heard: unknown[][];
let isRefusing: boolean;

const sockets = () => [...server.of('/').sockets.values()];

async function until(condition: () => boolean): Promise<void> {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 5));
}

beforeEach(() => registerLiveEvents(() => []));
beforeEach(async () => {
  heard = [];
  isRefusing = false;
  const http = createServer();
  server = new Server(http, {
    path: '/~/https/region/websocket/socket.io',
    allowRequest: (_request, decide) => decide(null, !isRefusing),
  });
  server.on('connection', (socket: Socket) => socket.onAny((...event: unknown[]) => heard.push(event)));
  await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve));
  mockOrigin = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
});
afterEach(async () => {
  WebSocketService.closeConnection();
  await server.close();
});

test('after a lost connection the server learns again whose inboxes are shown, and the app loads what it missed', async () => {
  const connect = jest.fn();
  registerLiveEvents(() => [{ connect }]);
  await WebSocketService.startConnection('12', accounts);
  await until(() => heard.length === 1);
  expect(heard).toEqual([['open-ps-inbox', ['12', 30], ['tisane@mss.example']]]);
  expect(sockets()[0].handshake.query).toMatchObject({ idTechPs: '12', app: 'KalyraMobile' });

  WebSocketService.openPsInbox([30]);
  WebSocketService.openConversation(5);
  WebSocketService.conversationStatusChange(5, null, 'AUTRE');
  await until(() => heard.length === 4);
  expect(heard.slice(2)).toEqual([
    ['open-conversation', 5],
    ['conversation-status-updated', 5, null, 'AUTRE'],
  ]);

  const losses = [() => sockets()[0].conn.close(), () => server.disconnectSockets()];
  for (const lose of losses) {
    heard = [];
    lose();
    await until(() => heard.length === 1);
    expect(heard[0].slice(0, 2)).toEqual(['open-ps-inbox', [30]]);
  }
  await until(() => connect.mock.calls.length === 3);
});

test('the app loads what it missed only once the server knows whose inboxes to watch: nothing arrives in between', async () => {
  // Without an upgrade, a message has arrived when the client has written it.
  server.engine.opts.allowUpgrades = false;
  const heardBefore = new Promise((resolve) => registerLiveEvents(() => [{ connect: () => resolve([...heard]) }]));
  await WebSocketService.startConnection('12', accounts);
  expect(await heardBefore).toEqual([['open-ps-inbox', ['12', 30], ['tisane@mss.example']]]);
});

test('one connection at a time, and none after it is closed', async () => {
  const updated = jest.fn();
  registerLiveEvents(() => [{ 'conversation-updated': updated }]);
  await WebSocketService.startConnection('12', accounts);
  await WebSocketService.startConnection('12', accounts);
  await until(() => sockets().length === 1);
  server.emit('conversation-updated', 7);
  server.emit('conversation-updated', 8);
  await until(() => updated.mock.calls.length === 2);
  expect(updated.mock.calls).toEqual([[7], [8]]);

  WebSocketService.closeConnection();
  await until(() => sockets().length === 0);
  await WebSocketService.startConnection(null, []);
  WebSocketService.openConversation(5);
  expect(sockets()).toEqual([]);
});

test('a refusal is reported; the connection that comes later is complete', async () => {
  isRefusing = true;
  await expect(WebSocketService.startConnection('12', accounts)).rejects.toThrow();
  isRefusing = false;
  await until(() => heard.length === 1);
  expect(heard[0][0]).toBe('open-ps-inbox');
});

test('a connection that is replaced before it is open holds nobody up', async () => {
  const first = WebSocketService.startConnection('12', accounts);
  await WebSocketService.startConnection('12', accounts);
  await first;
  await until(() => heard.length === 1);
  expect(sockets()).toHaveLength(1);
});
