import type { Patient } from '@/nimbra/services/PatientService.types';
import { DOSSIERS, type DossierConnu, type Patient as MessagingPatient } from '../seed/patients';
import { firstIdOf } from '../seed/seed';
import { daysFromNow, type Place, recordsOf } from './records';
import { createBareDossier, seedDossier } from './seedDossier';
import { THEMES } from './themes';

/** The stored part of an identity; `describePatient` adds the rest. */
export type Identity = Omit<Patient, 'Id' | 'FullName' | 'MainPhone' | 'AdministrativeAddress' | 'ActiveMedicalThemes'>;

/** A patient's record. Other themes store their data separately, by its `id`. */
export interface Dossier {
  /** The same number as the patient's `ippr` in messaging. */
  id: number;
  /** Use `updateIdentity` to change it, so that messaging gets the change too. */
  identity: Identity;
  addresses: NonNullable<Patient['AdministrativeAddress']>[];
  themeIds: number[];
  /** The organisations that follow the patient. */
  centerIds: number[];
  statusTypeIds: number[];
  hasTasks: boolean;
  /** The identifiers of the people who marked the patient as a favourite. */
  favoriteOf: Set<string>;
}

const patientsOf = ({ region, edition }: Place) => region.seed.patients.filter((one) => one.edition === edition);

/** The records by identifier, in the order in which they were created. */
export const dossiersOf = recordsOf(
  (place) =>
    new Map(patientsOf(place).map((patient, index) => [Number(patient.ippr), seedDossier(place, patient, index)])),
);

export const findDossier = (place: Place, id: unknown): Dossier | undefined => dossiersOf(place).get(Number(id));

export const ORDERS = ['LastUpdateDate', 'LastName', 'FirstName', 'BirthLastName', 'BirthDate'] as const;

/** The sorted lists, kept until a record changes. */
const sortedOf = recordsOf(() => new Map<string, Dossier[]>());

export function sortDossiers(place: Place, order: (typeof ORDERS)[number], isAscending: boolean): readonly Dossier[] {
  const known = sortedOf(place);
  const key = `${order} ${isAscending}`;
  const direction = isAscending ? 1 : -1;
  const sorted =
    known.get(key) ??
    [...dossiersOf(place).values()].sort(
      (one, other) => direction * (one.identity[order] ?? '').localeCompare(other.identity[order] ?? '', 'fr'),
    );
  known.set(key, sorted);
  return sorted;
}

/**
 * A record that testers know by name, for the first data of other themes; missing in a region with very few patients.
 */
export const knownDossier = (place: Place, name: DossierConnu): Dossier | undefined =>
  [...dossiersOf(place).values()][DOSSIERS[name]];

function namesOf({ LastName, FirstName, BirthLastName, BirthFirstName }: Identity) {
  return { nom: LastName || BirthLastName || '', prenom: FirstName || BirthFirstName || '' };
}

function toMessaging(identity: Identity) {
  const { nom, prenom } = namesOf(identity);
  return {
    prenom,
    nomUsuel: nom,
    libelle: `${nom} ${prenom}`,
    prenomNaissance: identity.BirthFirstName ?? prenom,
    nomNaissance: identity.BirthLastName ?? nom,
    dateNaissance: identity.BirthDate ?? '',
    codeSexe: identity.Sex ?? undefined,
    sexe: identity.Sex ?? undefined,
    villeNaissance: identity.BirthCity ?? undefined,
    codePostalNaissance: identity.BirthCP ?? undefined,
    libellePaysNaissance: identity.BirthCountry ?? undefined,
    identityStatus: identity.IdentityStatus ?? undefined,
    sansConsentement: identity.IsConsenting === false || undefined,
  } satisfies Partial<MessagingPatient>;
}

/** Changes an identity. Even without changes, the record moves to the top of the lists. */
export function updateIdentity(place: Place, dossier: Dossier, changes: Identity = {}): void {
  Object.assign(dossier.identity, changes, { LastUpdateDate: daysFromNow(0) });
  sortedOf(place).clear();
  const patient = patientsOf(place).find(({ ippr }) => ippr === String(dossier.id));
  if (patient) Object.assign(patient, toMessaging(dossier.identity));
}

/** Creates a patient, also in messaging. His care circle is empty. */
export function createDossier(place: Place, identity: Identity): Dossier {
  const { region, edition } = place;
  const dossiers = dossiersOf(place);
  const id = firstIdOf(edition) * 10 + dossiers.size + 1;
  const dossier = createBareDossier(id, { LastUpdateDate: daysFromNow(0), ...identity });
  dossiers.set(id, dossier);
  sortedOf(place).clear();
  const ins = `9${String(id).padStart(14, '0')}`;
  region.seed.patients.push({
    ...toMessaging(identity),
    ippr: String(id),
    edition,
    ins,
    adresseMSS: `${ins}@patient.mssante.example`,
    supprime: false,
    adresse: { ...region.seed.lieux[0], voie: '' },
  });
  return dossier;
}

/** Describes a patient completely, for a line of a search and for his record. */
export function describePatient({ id, identity, addresses, themeIds, favoriteOf }: Dossier, reader: string): Patient {
  const { nom, prenom } = namesOf(identity);
  return {
    ...identity,
    Id: id,
    FullName: `${nom} ${prenom}`,
    MainPhone: identity.Phones?.find(({ IsMain }) => IsMain) ?? null,
    AdministrativeAddress: addresses.find(({ IsAdministrativeAddress }) => IsAdministrativeAddress) ?? null,
    ActiveMedicalThemes: THEMES.filter(({ Id }) => themeIds.includes(Id)).map(({ Id, Label, Icon, Color }) => ({
      Id,
      Label,
      Icon,
      Color,
    })),
    IsConnectedUserFavorite: favoriteOf.has(reader),
  };
}
