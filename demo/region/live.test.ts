/** @jest-environment node */
import { io } from 'socket.io-client';

import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { EditionCode } from '@/core/config/types';
import { COMPTES } from './seed/accounts';
import { openTestRegion, secureOptions, type TestRegion } from './testing/testRegion';

let region: TestRegion;

beforeAll(async () => {
  region = await openTestRegion();
});
afterAll(() => region.close());

const idOf = (edition: EditionCode, login: string) => region.people.findLogin(edition, login)?.idTechPs ?? '';

function connect(edition: EditionCode, idTechPs?: string) {
  const { pathname } = new URL(ENVIRONMENTS[edition].INT().liens.WEBSOCKET_SERVER);
  const { port } = new URL(region.address.hosts.secured);
  const certificate: object = secureOptions(idTechPs ? region.certificateOf(idTechPs) : undefined);
  // `forceNew` gives each caller a connection of its own. Without reconnection, a refused or
  // closed socket stays that way and can't disturb later steps.
  return io(`https://localhost:${port}`, { path: pathname, forceNew: true, reconnection: false, ...certificate });
}

const next = (socket: ReturnType<typeof connect>, event: string) =>
  new Promise<unknown>((resolve) => {
    // Listening starts when `next` is called, not when its promise is awaited, so call it before
    // whatever causes the event. Only the event's first value is kept.
    socket.once(event, (...values: unknown[]) => resolve(values[0]));
  });

test.each(['VORNE', 'KESTRAL'] as const)('%s: events reach the inboxes that somebody may open', async (edition) => {
  const { medecin, secretaire } = COMPTES[edition];
  const [doctor, secretary] = [idOf(edition, medecin.login), idOf(edition, secretaire.login)];
  const first = connect(edition, doctor);
  // The doctor is alone in the list, as nobody else of this edition is connected yet.
  expect(await next(first, 'user-list')).toEqual([doctor]);
  const arrival = next(first, 'user-connected');
  const second = connect(edition, secretary);
  await next(second, 'connect');
  expect(await arrival).toBe(secretary);

  // The doctor also asks for the secretary's inbox, which isn't his: he must not get its events.
  first.emit('open-ps-inbox', [doctor, secretary]);
  second.emit('open-ps-inbox', [doctor, secretary]);
  const heard: unknown[] = [];
  first.on('conversation-updated', (id: unknown) => heard.push(id));
  const last = next(first, 'conversation-read');
  const reached = next(second, 'conversation-updated');
  // `open-ps-inbox` has no answer to wait for, so this pause lets the region put both sockets into
  // their rooms.
  await new Promise((resolve) => setTimeout(resolve, 100));
  region.live.to([secretary]).emit('conversation-updated', 1);
  region.live.to([doctor]).emit('conversation-updated', 2);
  // Events reach a socket in the order they were sent. Once 3 has arrived, an update 1 would have
  // been heard before it, so `[2]` shows that the doctor didn't get it.
  region.live.to([doctor]).emit('conversation-read', 3);
  expect(await reached).toBe(1);
  await last;
  expect(heard).toEqual([2]);

  // The secretary has just one connection, so closing it counts as leaving.
  const departure = next(first, 'user-disconnected');
  second.close();
  expect(await departure).toBe(secretary);
  first.close();
});

test('nobody connects without a certificate', async () => {
  expect(await next(connect('KESTRAL'), 'connect_error')).toBeInstanceOf(Error);
});
