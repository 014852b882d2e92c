import type { EditionCode } from '@/core/config/types';
import { COMPTES } from './accounts';
import { createConfreres } from './confreres';
import { createExperts } from './experts';
import { createProfessionnels, type Professionnel } from './people';
import { createPatients, type Patient } from './patients';
import { createLieux, type Lieu } from './places';
import { createRandom } from './random';
import { createServices, type Service } from './services';

/** How many records each edition has. */
export interface Sizes {
  professionnels: number;
  services: number;
  patients: number;
  conversations: number;
  /** The number of messages in the longest conversation. */
  messages: number;
  /** Fields of the longest form, in lots of twenty. */
  champs: number;
}

export interface Seed {
  lieux: Lieu[];
  services: Service[];
  professionnels: Professionnel[];
  /** The special cases of the directory, which don't depend on the sizes. */
  confreres: Professionnel[];
  patients: Patient[];
}

export const EDITIONS = Object.keys(COMPTES) as EditionCode[];

export const SIZES: Sizes = {
  professionnels: 80,
  services: 12,
  patients: 60,
  conversations: 80,
  messages: 150,
  champs: 500,
};

/** The first identifier of an edition. No two editions share an identifier. */
export const firstIdOf = (edition: EditionCode) => (EDITIONS.indexOf(edition) + 1) * 1_000_000;

/** The account that the server uses for the patient in exchanges with patients. */
export const comptePatient = (edition: EditionCode) => String(firstIdOf(edition) + 999_999);

/**
 * Creates the region's first data. People, places and identifiers are the same at each start, so that phones stay
 * paired. Each kind of record has its own random values: more of one doesn't change the others.
 */
export function createSeed(sizes: Partial<Sizes> = {}): Seed {
  const { professionnels, services, patients } = { ...SIZES, ...sizes };
  const lieux = createLieux(createRandom('lieux'));
  const parts = EDITIONS.map((edition) => {
    const firstId = firstIdOf(edition);
    const own = createServices(createRandom(`services ${edition}`), lieux, edition, firstId + 900_000, services);
    return {
      services: own,
      professionnels: createProfessionnels(
        createRandom(`professionnels ${edition}`),
        { edition, lieux, services: own },
        Object.values(COMPTES[edition]),
        firstId + 1,
        professionnels,
      ),
      patients: createPatients(createRandom(`patients ${edition}`), lieux, edition, firstId * 10 + 1, patients),
    };
  });
  return {
    lieux,
    services: parts.flatMap((part) => part.services),
    professionnels: parts.flatMap((part) => part.professionnels),
    confreres: EDITIONS.flatMap((edition, index) => [
      ...createConfreres(edition, lieux, firstIdOf(edition) + 700_000),
      ...createExperts(edition, lieux, parts[index].services, firstIdOf(edition) + 750_000),
    ]),
    patients: parts.flatMap((part) => part.patients),
  };
}
