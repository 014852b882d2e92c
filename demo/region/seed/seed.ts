import type { EditionCode } from '../../../app/core/config/types';
import { COMPTES } from './accounts';
import { createProfessionnels, type Professionnel } from './people';
import { createLieux, type Lieu } from './places';
import { createRandom } from './random';
import { createServices, type Service } from './services';

/** How much the region holds, for each edition. */
export interface Sizes {
  professionnels: number;
  services: number;
}

export interface Seed {
  lieux: Lieu[];
  services: Service[];
  professionnels: Professionnel[];
}

export const EDITIONS = Object.keys(COMPTES) as EditionCode[];

const SIZES: Sizes = { professionnels: 80, services: 12 };

/**
 * The region as it starts: the same people, places and identifiers each time, so that phones stay paired. Each kind
 * draws from a source of its own: more of one changes nothing in the others.
 */
export function createSeed(sizes: Partial<Sizes> = {}): Seed {
  const { professionnels, services } = { ...SIZES, ...sizes };
  const lieux = createLieux(createRandom('lieux'));
  const parts = EDITIONS.map((edition, index) => {
    // An identifier belongs to one edition only.
    const firstId = (index + 1) * 1_000_000;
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
    };
  });
  return {
    lieux,
    services: parts.flatMap((part) => part.services),
    professionnels: parts.flatMap((part) => part.professionnels),
  };
}
