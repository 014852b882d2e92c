import { type Random } from './random';
import { DEBUTS_DE_VILLE, FINS_DE_VILLE, VOIES } from './words';

export interface Lieu {
  ville: string;
  codePostal: string;
  codeInsee: string;
  latitude: number;
  longitude: number;
}

export interface Adresse extends Lieu {
  voie: string;
}

/** Invents the towns of a small country: no French postal code begins with "00". */
export function createLieux(random: Random): Lieu[] {
  return DEBUTS_DE_VILLE.map((debut, index) => ({
    ville: debut + random.pick(FINS_DE_VILLE),
    codePostal: `00${index + 10}0`,
    codeInsee: `00${index + 110}`,
    // In the sea, far from any coast.
    latitude: 46 + random.next(),
    longitude: -9 + random.next(),
  }));
}

export function createAdresse(random: Random, lieux: readonly Lieu[]): Adresse {
  return { ...random.pick(lieux), voie: `${random.between(1, 99)} ${random.pick(VOIES)}` };
}
