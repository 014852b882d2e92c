import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { BaseAddress } from '@/core/config/environments/types';
import type { EditionCode } from '@/core/config/types';

/** A back end of the app, or the edition's web site, which answers all other paths. */
export type BaseKind = keyof BaseAddress | 'site';

export interface Base {
  edition: EditionCode;
  kind: BaseKind;
  host: string;
  /** Without a final "/". */
  path: string;
}

export interface FoundBase extends Pick<Base, 'edition' | 'kind'> {
  /** The part of the request's address after the base, beginning with "/". */
  rest: string;
}

const SECURED: BaseKind[] = ['securedServices', 'tokenAccessService', 'endpointVantor'];

const BASES = (Object.keys(ENVIRONMENTS) as EditionCode[]).flatMap((edition) => {
  const { baseAddress } = ENVIRONMENTS[edition].INT();
  const site: Base = { edition, kind: 'site', host: new URL(baseAddress.publicServices).hostname, path: '' };
  const services = Object.entries(baseAddress).map(([kind, address]): Base => {
    const { hostname, pathname } = new URL(address as string);
    return { edition, kind: kind as BaseKind, host: hostname, path: pathname.replace(/\/$/, '') };
  });
  return [...services, site];
});

/** The base addresses on the server that asks for a client certificate. */
export const securedBases = () => BASES.filter(({ kind }) => SECURED.includes(kind));
/** The base addresses on the server that answers everybody. */
export const publicBases = () => BASES.filter(({ kind }) => !SECURED.includes(kind));

/** Finds the base address to which a request was made. */
export function findBase(bases: Base[], host: string, path: string): FoundBase | undefined {
  const hostname = host.replace(/:\d+$/, '').toLowerCase();
  // A base and a path may be joined with two "/". Servers accept that, and ignore capitals.
  const clean = path.replace(/\/{2,}/g, '/');
  const base = bases.find(
    (each) => each.host === hostname && `${clean}/`.toLowerCase().startsWith(`${each.path}/`.toLowerCase()),
  );
  return base && { edition: base.edition, kind: base.kind, rest: clean.slice(base.path.length) || '/' };
}
