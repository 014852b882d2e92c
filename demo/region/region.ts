import { editionOrigin } from '../../app/core/config/environments/hosts';
import type { EditionCode } from '../../app/core/config/types';
import type { Authority } from './authority';
import { Faults } from './faults';
import { Live } from './live';
import { Outbox } from './outbox';
import { People } from './people';
import { createSeed, type Seed, type Sizes } from './seed/seed';
import { State } from './state';

/** All that the answers work with. */
export interface Region {
  seed: Seed;
  people: People;
  state: State;
  outbox: Outbox;
  live: Live;
  faults: Faults;
  authority: Authority;
  /** Origins of the two listeners, before the edition's name is put into them. */
  hosts: { secured: string; public: string };
}

export function createRegion(authority: Authority, sizes?: Partial<Sizes>): Region {
  const seed = createSeed(sizes);
  const people = new People(seed.professionnels);
  const faults = new Faults();
  return {
    seed,
    people,
    state: new State(seed.professionnels),
    outbox: new Outbox(),
    live: new Live(people, faults),
    faults,
    authority,
    hosts: { secured: '', public: '' },
  };
}

/** Origin of an edition's web site. */
export const siteOf = ({ hosts }: Region, edition: EditionCode) => editionOrigin(hosts.public, edition);
