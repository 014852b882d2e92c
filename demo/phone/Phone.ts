import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';

import type { PushMessage } from '@/platform/push/types';
import type { Given } from '../region/readGiven';
import { ADDRESS_BOOK } from './addressBook';
import { NetworkLayer } from './networkLayer';

/** Thrown when a service refuses a request. The message is sent as the answer. */
export class Refused extends Error {}

/** The version that the store offers; missing until somebody publishes one. */
interface Published {
  version: string;
  storeUrl: string;
}

/** A phone: its network layer, and the events that its system sends to the app. */
export class Phone {
  readonly network: NetworkLayer;
  /** The notifications on the phone's screen, until one is tapped or the app removes them. */
  readonly displayed = new Map<string, PushMessage>();
  sensor: string | null = null;
  /** Whether the app may read the contacts; undefined until it has asked. */
  mayReadContacts: boolean | undefined;
  badge = 0;
  /** Counts how often cookies were cleared: pages get only those set since the last time. */
  cookieAge = 0;
  private published: Published | Record<string, never> = {};
  private launchMessage: PushMessage | null = null;
  private tokenNumber = 1;
  private waitingLinks: string[] = [];
  private readonly listeners = new Set<ServerResponse>();

  constructor(
    authority: string,
    origins: string[],
    /** The address to which servers send the phone's messages. */
    private readonly address: () => string,
    private readonly changed: () => void,
  ) {
    this.network = new NetworkLayer(authority, origins);
  }

  /** Called when the page is loaded again. On a phone that would be a new process, which has no certificate yet. */
  restart(): void {
    this.network.removeCertificate();
  }

  private tell(type: string, event: object): void {
    for (const listener of this.listeners) listener.write(`event: ${type}\ndata: ${JSON.stringify(event)}\n\n`);
  }

  listen(response: ServerResponse): void {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
    response.write('retry: 500\n\n');
    this.listeners.add(response);
    response.on('close', () => this.listeners.delete(response));
    this.tell('network', { isConnected: this.network.isConnected });
    this.waitingLinks.splice(0).forEach((url) => this.tell('link', { url }));
  }

  /** Whether a server that knows the phone by this number still reaches it. */
  isToken(number: string): boolean {
    return number === String(this.tokenNumber);
  }

  private open(id: string): void {
    const message = this.displayed.get(id);
    if (!message) throw new Refused('no such notification');
    this.displayed.delete(id);
    if (this.listeners.size > 0) this.tell('pushOpened', message);
    else this.launchMessage = message;
  }

  private receive({ data, payload, notification, sentAt = Date.now(), isOpened }: Given): { id: string } {
    const id = randomUUID();
    const message = { data, payload, notification, sentAt } as PushMessage;
    // A message without a text to show reaches only the running app.
    if (notification) this.displayed.set(id, message);
    if (isOpened) this.open(id);
    else this.tell('push', { id, message });
    return { id };
  }

  /** The services that the app and the outside world can call, by name. */
  readonly services: Record<string, (given: Given) => object | void> = {
    certificate: ({ data, password }) => {
      if (!data || !password) {
        this.network.removeCertificate();
        throw new Refused('no certificate or no password');
      }
      try {
        this.network.installCertificate(String(data), String(password));
      } catch {
        throw new Refused('the certificate cannot be opened');
      }
    },
    network: ({ isConnected }) => {
      this.network.setConnected(String(isConnected) === 'true');
      this.tell('network', { isConnected: this.network.isConnected });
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
    token: () => ({ token: `${this.address()}?${this.tokenNumber}` }),
    deleteToken: () => {
      this.tokenNumber += 1;
    },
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

  /** The phone's state, as the start page shows it. */
  private describe(): string {
    return [this.network.isConnected, this.sensor, this.mayReadContacts, ...this.displayed.keys()].join();
  }
}
