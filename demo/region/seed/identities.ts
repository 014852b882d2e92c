import type { EditionCode } from '@/core/config/types';
import type { Patient } from './patients';

const IDENTITES = [
  'ordinaire',
  'verifie',
  'transmis',
  'referentiel',
  'etranger',
  'communeDisparue',
  'nouveauNe',
] as const;

export type IdentiteConnue = (typeof IDENTITES)[number];

/** The first positions belong to the records that other themes use. */
const FIRST = 20;

const hasPlainNames = ({ prenom, prenomNaissance, nomUsuel, nomNaissance }: Patient) =>
  /^[A-Za-z '-]*$/.test(`${prenom}${prenomNaissance}${nomUsuel}${nomNaissance}`);

/**
 * Records for the identity screens, which refuse accents. The doctor follows all of them, the nurse
 * all except `sansInfirmiere`.
 */
export function knownIdentities(seed: { patients: Patient[] }, edition: EditionCode) {
  const all = seed.patients.filter((patient) => patient.edition === edition);
  const pick = (isShared: boolean) =>
    all.filter((patient, index) => index >= FIRST && (index % 5 !== 4) === isShared && hasPlainNames(patient));
  const shared = pick(true);
  return {
    ...Object.fromEntries(IDENTITES.map((name, index) => [name, shared.at(index)])),
    sansInfirmiere: pick(false).at(0),
  } as Record<IdentiteConnue | 'sansInfirmiere', Patient | undefined>;
}

export const withNirKey = (digits: string) => digits + String(97 - (Number(digits) % 97)).padStart(2, '0');

/**
 * Two health-insurance numbers: of a woman born in March 1980 in Grelot-sur-Lune, and of a man born
 * in July 1975 in Portugal.
 */
export const NIRS = { commune: withNirKey('2800300901001'), pays: withNirKey('1750799139001') };
