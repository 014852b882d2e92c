import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';

import type { PushMessage } from '@/platform/push/types';
import type { Given } from '../region/readGiven';
import { ADDRESS_BOOK } from './addressBook';
import { Road } from './road';

/** An answer that the service refuses to give, with the reason as its text. */
export class Refused extends Error {}

/** What the store has on offer; nothing until somebody publishes a version. */
interface Published {
  version: string;
  storeUrl: string;
}

/** One phone: its road to the servers, and what its system tells the app. */
export class Phone {
  readonly road: Road;
  /** Notifications that the system shows, until one is tapped or the app takes them away. */
  readonly displayed = new Map<string, PushMessage>();
  sensor: string | null = null;
  /** Unknown until the app has asked. */
  mayReadContacts: boolean | undefined;
  badge = 0;
  /** Pages get the cookies that they have set since the last clearing. */
  cookieAge = 0;
  private published: Published | Record<string, never> = {};
  private launchMessage: PushMessage | null = null;
  private waitingLinks: string[] = [];
  private readonly listeners = new Set<ServerResponse>();

  constructor(
    authority: string,
    origins: string[],
    /** Where servers leave messages for this phone: the address is its token. */
    private readonly token: () => string,
    private readonly changed: () => void,
  ) {
    this.road = new Road(authority, origins);
  }

  /** The page is loaded anew: on a phone that is a new process, which has no certificate yet. */
  restart(): void {
    this.road.removeCertificate();
  }

  private tell(type: string, event: object): void {
    for (const listener of this.listeners) listener.write(`event: ${type}\ndata: ${JSON.stringify(event)}\n\n`);
  }

  listen(response: ServerResponse): void {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
    response.write('retry: 500\n\n');
    this.listeners.add(response);
    response.on('close', () => this.listeners.delete(response));
    this.tell('network', { isConnected: this.road.isConnected });
    this.waitingLinks.splice(0).forEach((url) => this.tell('link', { url }));
  }

  private open(id: string): void {
    const message = this.displayed.get(id);
    if (!message) throw new Refused('no such notification');
    this.displayed.delete(id);
    if (this.listeners.size > 0) this.tell('pushOpened', message);
    else this.launchMessage = message;
  }

  private receive({ data, payload, notification, isOpened }: Given): { id: string } {
    const id = randomUUID();
    const message = { data, payload, notification } as PushMessage;
    // Without a text to show, only the running app hears of it.
    if (notification) this.displayed.set(id, message);
    if (isOpened) this.open(id);
    else this.tell('push', { id, message });
    return { id };
  }

  /** What the app and the outside world may ask of the phone, by name. */
  readonly services: Record<string, (given: Given) => object | void> = {
    certificate: ({ data, password }) => {
      if (!data || !password) {
        this.road.removeCertificate();
        throw new Refused('no certificate or no password');
      }
      try {
        this.road.installCertificate(String(data), String(password));
      } catch {
        throw new Refused('the certificate cannot be opened');
      }
    },
    network: ({ isConnected }) => {
      this.road.setConnected(String(isConnected) === 'true');
      this.tell('network', { isConnected: this.road.isConnected });
    },
    link: ({ url }) => {
      if (this.listeners.size > 0) this.tell('link', { url });
      else this.waitingLinks.push(String(url));
    },
    push: (given) => this.receive(given),
    open: ({ id }) => this.open(String(id)),
    seen: ({ id }) => void this.displayed.delete(String(id)),
    launch: () => {
      const message = this.launchMessage;
      this.launchMessage = null;
      return { message };
    },
    cancelDisplayed: () => this.displayed.clear(),
    badge: ({ count }) => {
      this.badge = Number(count);
    },
    clearCookies: () => {
      this.cookieAge += 1;
    },
    token: () => ({ token: this.token() }),
    sensor: () => ({ sensor: this.sensor }),
    biometrics: ({ sensor }) => {
      this.sensor = sensor ? String(sensor) : null;
    },
    contactsPermission: () => ({ isGranted: this.mayReadContacts }),
    allowContacts: ({ isGranted }) => {
      this.mayReadContacts = String(isGranted) === 'true';
    },
    contacts: () => {
      if (!this.mayReadContacts) throw new Refused('no permission');
      return { contacts: ADDRESS_BOOK };
    },
    store: () => this.published,
    publish: ({ version, storeUrl }) => {
      this.published = { version: String(version), storeUrl: String(storeUrl) };
    },
  };

  ask(service: string, given: Given): object {
    if (!Object.hasOwn(this.services, service)) throw new Refused('no such service');
    const before = this.describe();
    const answer = this.services[service](given) ?? {};
    if (this.describe() !== before) this.changed();
    return answer;
  }

  /** All that the start page shows of it. */
  private describe(): string {
    return [this.road.isConnected, this.sensor, this.mayReadContacts, ...this.displayed.keys()].join();
  }
}
