import { editionOrigin } from '@/core/config/environments/hosts';
import type { EditionCode } from '@/core/config/types';
import type { Authority } from './authority';
import { Contacts } from './contacts';
import { Faults } from './faults';
import { Live } from './live';
import type { Messagerie } from './messagerie/Messagerie';
import { Presence } from './messagerie/presence';
import { Outbox } from './outbox';
import { People } from './people';
import { createMessagerie } from './seed/conversations';
import { findEquipe, toCompteEquipe } from './seed/experts';
import { createSeed, EDITIONS, type Seed, SIZES, type Sizes } from './seed/seed';
import { State } from './state';

/** The data and services that the answers use. */
export interface Region {
  sizes: Sizes;
  seed: Seed;
  people: People;
  contacts: Contacts;
  presence: Presence;
  /** The conversations of an edition. They are created when first needed, because testers seldom use all editions. */
  messagerieOf: (edition: EditionCode) => Messagerie;
  state: State;
  outbox: Outbox;
  live: Live;
  faults: Faults;
  authority: Authority;
  /** Whether it answers as in `otherAnswers.ts`. */
  hasOtherAnswers: boolean;
  /** The origins of the two servers, without the edition's name. */
  hosts: { secured: string; public: string };
}

export function createRegion(authority: Authority, asked?: Partial<Sizes>, hasOtherAnswers = false): Region {
  const sizes = { ...SIZES, ...asked };
  const seed = createSeed(sizes);
  const equipes = EDITIONS.flatMap((edition) => findEquipe(seed.services, edition) ?? []).map(toCompteEquipe);
  const people = new People([...seed.professionnels, ...seed.confreres], equipes);
  const faults = new Faults();
  const messageries = new Map<EditionCode, Messagerie>();
  const messagerieOf = (edition: EditionCode) => {
    const messagerie = messageries.get(edition) ?? createMessagerie(edition, seed, people, sizes);
    messageries.set(edition, messagerie);
    return messagerie;
  };
  return {
    sizes,
    seed,
    people,
    contacts: new Contacts(seed),
    presence: new Presence(seed.confreres),
    messagerieOf,
    state: new State(people.all),
    outbox: new Outbox(),
    live: new Live(people, faults, messagerieOf),
    faults,
    authority,
    hasOtherAnswers,
    hosts: { secured: '', public: '' },
  };
}

/** Origin of an edition's web site. */
export const siteOf = ({ hosts }: Region, edition: EditionCode) => editionOrigin(hosts.public, edition);
