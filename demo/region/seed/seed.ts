import type { EditionCode } from '@/core/config/types';
import { COMPTES } from './accounts';
import { createConfreres } from './confreres';
import { createExperts } from './experts';
import { createProfessionnels, type Professionnel } from './people';
import { createPatients, type Patient } from './patients';
import { createLieux, type Lieu } from './places';
import { createRandom } from './random';
import { createServices, type Service } from './services';

/** How much the region holds, for each edition. */
export interface Sizes {
  professionnels: number;
  services: number;
  patients: number;
  conversations: number;
  /** Messages of the longest conversation. */
  messages: number;
  /** Fields of the longest form, in lots of twenty. */
  champs: number;
}

export interface Seed {
  lieux: Lieu[];
  services: Service[];
  professionnels: Professionnel[];
  /** The directory's special cases: the same whatever the sizes. */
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

/** An identifier belongs to one edition only. */
export const firstIdOf = (edition: EditionCode) => (EDITIONS.indexOf(edition) + 1) * 1_000_000;

/** The account that stands for the patient in exchanges with him. */
export const comptePatient = (edition: EditionCode) => String(firstIdOf(edition) + 999_999);

/**
 * The region as it starts: the same people, places and identifiers each time, so that phones stay paired. Each kind
 * draws from a source of its own: more of one changes nothing in the others.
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
