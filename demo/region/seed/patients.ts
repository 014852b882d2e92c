import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import type { EditionCode } from '@/core/config/types';
import { type Adresse, createAdresse, type Lieu } from './places';
import type { Random } from './random';
import { DEBUTS_DE_NOM, FINS_DE_NOM, PRENOMS_FEMININS, PRENOMS_MASCULINS } from './words';

export interface Patient extends PatientFileActive {
  edition: EditionCode;
  prenom: string;
  nomUsuel: string;
  nomNaissance: string;
  dateNaissance: string;
  /** The patient has withdrawn his consent: no search finds him. */
  sansConsentement?: boolean;
  /** The patient's name, as messages show it. */
  libelle: string;
  /** The national health identifier. */
  ins: string;
  adresseMSS: string;
  adresse: Adresse;
  /** Whether professionals who don't follow the patient have worked on his record: they may see a part of it. */
  aDesIntervenants?: boolean;
  /** Whether the patient has an account on the patients' portal when the region starts. */
  aUnComptePortail?: boolean;
}

const IDENTITES = ['VALIDE', 'VALIDE', 'VALIDE', 'PROV', 'HOMONYME', 'DOUTEUX'];

/** A valid identifier that belongs to nobody: the country of birth that it names has a code that was never given. */
function createIns(isWoman: boolean, date: string, digits: string): string {
  const rank = String((Number(digits.slice(-3)) % 999) + 1).padStart(3, '0');
  const number = `${isWoman ? 2 : 1}${date.slice(2, 4)}${date.slice(5, 7)}998${digits.slice(0, 2)}${rank}`;
  return number + String(97 - (Number(number) % 97)).padStart(2, '0');
}

function createPatient(random: Random, lieux: readonly Lieu[], edition: EditionCode, id: number): Patient {
  const isWoman = random.chance(0.55);
  const prenom = random.pick(isWoman ? PRENOMS_FEMININS : PRENOMS_MASCULINS);
  const inventName = () => (random.pick(DEBUTS_DE_NOM) + random.pick(FINS_DE_NOM)).toUpperCase();
  const nomNaissance = inventName();
  const nomUsuel = isWoman && random.chance(0.5) ? inventName() : nomNaissance;
  const naissance = random.pick(lieux);
  const year = random.between(1930, 2022);
  const date = `${year}-${String(random.between(1, 12)).padStart(2, '0')}-${String(random.between(1, 28)).padStart(2, '0')}`;
  const ins = createIns(isWoman, date, random.digits(14));
  return {
    ippr: String(id),
    edition,
    prenom,
    prenomNaissance: prenom,
    nomUsuel,
    nomNaissance,
    codeSexe: isWoman ? 'F' : 'M',
    sexe: isWoman ? 'F' : 'M',
    dateNaissance: `${date}T00:00:00`,
    villeNaissance: naissance.ville,
    codePostalNaissance: naissance.codePostal,
    libellePaysNaissance: 'France',
    identityStatus: random.pick(IDENTITES),
    supprime: false,
    libelle: `${nomUsuel} ${prenom}`,
    ins,
    adresseMSS: `${ins}@patient.mssante.example`,
    adresse: createAdresse(random, lieux),
  };
}

/** Every account follows this many patients at first. */
export const FOLLOWED_AT_START = 12;

/** The positions of the patients who stand for a special case. */
export const PATIENTS = { avecPortail: 0, sansPortail: 1, desactive: 10, proscrit: 11, intervenu: 12, autre: 13 };

const DAY = 24 * 60 * 60 * 1000;

const traitsAt = (index: number): Partial<Patient> => ({
  dateDerniereActivite: new Date((Math.floor(Date.now() / DAY) - 1 - ((index * 137) % 400)) * DAY).toISOString(),
  aUnComptePortail: index % 2 === 0,
  aDesIntervenants: index % 3 === 0,
  supprime: index === PATIENTS.desactive,
  ...(index === PATIENTS.proscrit && { habilitationDossier: { StatutHabilitationDossier: 'Proscrit' } }),
});

export const createPatients = (
  random: Random,
  lieux: readonly Lieu[],
  edition: EditionCode,
  firstId: number,
  count: number,
): Patient[] =>
  Array.from({ length: count }, (_, index) => ({
    ...createPatient(random, lieux, edition, firstId + index),
    ...traitsAt(index),
  }));

/** The records that testers and tests know, by their position among the edition's patients. */
export const DOSSIERS = {
  complet: 0,
  decede: 7,
  vide: 8,
  restreint: 10,
  horsCercle: 12,
  archive: 13,
  volumineux: 15,
} as const;

export type DossierConnu = keyof typeof DOSSIERS;

export const knownPatient = (seed: { patients: Patient[] }, edition: EditionCode, name: DossierConnu) =>
  seed.patients.filter((patient) => patient.edition === edition).at(DOSSIERS[name]);
