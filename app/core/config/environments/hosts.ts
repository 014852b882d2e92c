import { build } from '@/platform/build';
import type { EditionCode } from '../types';

/** Origins of an environment's servers, under the names by which a build can replace them. */
export interface Hosts {
  /** The server that asks for the client certificate. */
  secured: string;
  /** The server that answers without a certificate. */
  public: string;
  /** Web site of the edition. */
  site: string;
  /** Sign-in pages. */
  identity: string;
  /** Live events. */
  events: string;
  /** Video calls. */
  video: string;
  /** Terms of use, where another site holds them. */
  legal: string;
  /** Patient app of the hospitals. */
  hospital: string;
}

export type HostSettings = Pick<Hosts, 'secured' | 'public'> & Partial<Hosts>;

/** The demonstration region, as `npm start` opens it unless the build names other ports. */
export function regionHosts(): HostSettings {
  const secured = build.hosts.secured ?? 'https://securise.region.localhost:7443';
  return { secured, public: 'https://public.region.localhost:7444', events: secured };
}

/** The region serves five editions whose paths are partly the same: each has host names of its own there. */
export function editionOrigin(origin: string, edition: EditionCode): string {
  return origin.replace('.region.localhost', `.${edition.toLowerCase()}.region.localhost`);
}

/** The origins that this build uses; a server without an origin of its own is part of the web site. */
export function openHosts(edition: EditionCode, settings: HostSettings): Hosts {
  const named: HostSettings = { ...settings, ...build.hosts };
  const site = named.site ?? named.public;
  const own = (origin = site) => editionOrigin(origin, edition);
  return {
    secured: own(named.secured),
    public: own(named.public),
    site: own(),
    identity: own(named.identity),
    events: own(named.events),
    video: own(named.video),
    legal: own(named.legal),
    hospital: own(named.hospital),
  };
}

export const withoutScheme = (address: string) => address.replace(/^https?:\/\//, '');
