/*
 * Makes and keeps the care circle of each patient's record, and answers who has access through it.
 * `seedCircle` picks the first members by the record's position, and `createEntry` completes them
 * with defaults. `circleOf` returns the stored list itself, and `accessOf` searches it for each
 * question, so a changed entry takes effect without another step. `describeEntry` turns a stored
 * entry into the form sent to clients.
 */
import type { Habilitation, HabilitationRole } from '@/nimbra/services/HabilitationService.types';
import { DOSSIERS } from '../seed/patients';
import type { Professionnel } from '../seed/people';
import { type Dossier, dossiersOf } from './dossiers';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { findUser, knownUser, professionnelsOf, structuresOf } from './users';

export const ROLES: HabilitationRole[] = [
  { Id: 1, Libelle: 'Médecin traitant' },
  { Id: 2, Libelle: 'Infirmier référent' },
  { Id: 3, Libelle: 'Coordinateur' },
  { Id: 4, Libelle: 'Aidant' },
  { Id: 5, Libelle: 'Intervenant à domicile' },
];
/**
 * Names the roles by position, so the order of `ROLES` must not change without this line.
 */
const [TRAITANT, REFERENT, COORDINATEUR, AIDANT, INTERVENANT] = ROLES;

export const HOLDER = { organization: 0, user: 1, freeUser: 2, legalPerson: 3, external: 4, establishment: 5 } as const;

/** An entry of a care circle as it is stored; `describeEntry` adds its users. */
export interface Entry extends Omit<Habilitation, 'User' | 'Creator'> {
  /** Whether the person may only read the identity, the care circle and the news. */
  isRestricted?: boolean;
}

/** Makes an entry. By default it is a user who has access to the record from now on. */
export const createEntry = (place: Place, fields: Omit<Entry, 'Id'>): Entry => ({
  Id: nextId(place),
  Type: HOLDER.user,
  Domain: 0,
  Roles: [],
  CreationDate: daysFromNow(0),
  IsHabilite: true,
  IsRejected: false,
  IsExpired: false,
  BrisDeGlace: false,
  ...fields,
});

/**
 * People carry their identifier as text and entries hold it as a number; comparing without this
 * conversion would never match.
 */
const idOf = ({ idTechPs }: { idTechPs: string }) => Number(idTechPs);

const othersOf = (place: Place) => professionnelsOf(place).filter(({ particularite }) => !particularite);

/** One colleague has a default role: he is in the care circle of the complete record, without a role or access. */
export const defaultRoleIdsOf = (place: Place, userId: number): number[] =>
  othersOf(place).at(1)?.idTechPs === String(userId) ? [INTERVENANT.Id] : [];

/**
 * The members that the complete record has beyond the usual ones, so that it shows the possible
 * states and kinds of holder.
 */
function everyKindOfMember(place: Place): Omit<Entry, 'Id'>[] {
  const others = othersOf(place);
  // Seven states, given to the colleagues by position. The second must stay the one without
  // access, because `defaultRoleIdsOf` picks the colleague at that same position.
  const states = [
    { Roles: [COORDINATEUR, REFERENT], Description: 'Passe le mardi et le vendredi.' },
    ...[{ IsHabilite: false }, { BrisDeGlace: true }, { Domain: 1 }, { Domain: 2 }],
    ...[
      { IsHabilite: false, IsRejected: true },
      { IsHabilite: false, IsExpired: true },
    ],
  ];
  const { ville: City, codePostal: ZipCode } = place.region.seed.lieux[0];
  const person = (FirstName: string, LastName: string, details: Entry['FreeUser']) => ({
    Type: HOLDER.freeUser,
    IsHabilite: false,
    Name: `${FirstName} ${LastName}`,
    FreeUser: { Id: nextId(place), FirstName, LastName, City, ZipCode, Mobile: '0639980042', ...details },
  });
  const organization = (Type: number, Label: string) => ({
    Type,
    IsHabilite: false,
    Name: Label,
    FreeOrganizationZipCode: ZipCode,
    FreeOrganization: { Id: nextId(place), Label, Address: `4 quai des Lanternes, ${ZipCode} ${City}`, City, ZipCode },
  });
  // With fewer than seven colleagues, the last states are left out.
  return [
    ...others.slice(0, states.length).map((other, index) => ({ UserId: idOf(other), ...states[index] })),
    { ...person('Odile', 'PLIMOUF', { LienPatient: 'Fille', IsProfessionnel: false }), Roles: [AIDANT] },
    person('Gabin', 'ZOULUZ', { IsProfessionnel: true, ProfessionLabel: 'Pédicure-podologue', IsRORNotified: true }),
    organization(HOLDER.organization, 'Portage de repas du Vieux-Grelot'),
    organization(HOLDER.external, 'Ambulances de la Lune-Cornue'),
    organization(HOLDER.establishment, 'Résidence du Nuage-Assis'),
  ];
}

function seedCircle(place: Place, { id }: Dossier, index: number): Entry[] {
  const [medecin, infirmiere] = [knownUser(place, 'medecin'), knownUser(place, 'infirmiere')];
  const isRestricted = index === DOSSIERS.restreint;
  const doctor = { UserId: idOf(medecin), Roles: [TRAITANT], isRestricted };
  const nurse = { UserId: idOf(infirmiere), Roles: [REFERENT], isRestricted };
  // Alternates between the first two structures, by even and odd position; undefined if there is
  // none there.
  const structure = structuresOf(place).at(index % 2);
  // Whether the person holds a discussion about this patient in messaging.
  const talksOfHim = ({ idTechPs }: Professionnel) =>
    place.region
      .messagerieOf(place.edition)
      .heldBy(idTechPs)
      .some(({ patient }) => patient?.ippr === String(id));

  // The doctor is missing from one known record, and another has him alone. Elsewhere the nurse is
  // left out at positions 4, 9, 14 and so on, unless she has a discussion about the patient, since
  // she must then be able to open the record. Every third position also gets a structure: 0 and 6
  // the first one, 3 and 9 the second.
  const members = (): Omit<Entry, 'Id'>[] => {
    if (index === DOSSIERS.horsCercle) return [nurse];
    if (index === DOSSIERS.vide) return [doctor];
    return [
      doctor,
      ...(index % 5 !== 4 || talksOfHim(infirmiere) ? [nurse] : []),
      ...(structure && index % 3 === 0 ? [{ Type: HOLDER.legalPerson, UserId: idOf(structure) }] : []),
      ...(index === DOSSIERS.complet ? everyKindOfMember(place) : []),
    ];
  };
  // Replaces the creation date of `createEntry`, which would be today. The creator is somebody who
  // is in the circle himself: the nurse where the doctor is outside it.
  const made = {
    CreatorId: idOf(index === DOSSIERS.horsCercle ? infirmiere : medecin),
    CreationDate: daysFromNow(-90),
  };
  return members().map((member) => createEntry(place, { ...made, ...member }));
}

/** The care circles, by identifier of the record. */
export const circlesOf = recordsOf(
  (place) =>
    new Map([...dossiersOf(place).values()].map((dossier, index) => [dossier.id, seedCircle(place, dossier, index)])),
);

/** The list of entries that `guardDossier` reads: a change in it counts at once. */
export function circleOf(place: Place, { id }: Dossier): Entry[] {
  const circles = circlesOf(place);
  const circle = circles.get(id) ?? [];
  // A record created later has no list yet. The empty one is stored before it is returned, so that
  // an entry pushed to it by a caller is kept.
  circles.set(id, circle);
  return circle;
}

/**
 * Says nothing about access: a member with `IsHabilite` false can be current, for example a
 * relative. `accessOf` requires both.
 */
export const isCurrent = ({ IsRejected, IsExpired }: Entry): boolean => !IsRejected && !IsExpired;

/** The entry that gives somebody access to the record. */
export const accessOf = (place: Place, dossier: Dossier, account: Professionnel): Entry | undefined =>
  circleOf(place, dossier).find((entry) => entry.UserId === idOf(account) && entry.IsHabilite && isCurrent(entry));

/**
 * Takes `isRestricted` out, as it belongs to the stored entry and not to the described one.
 */
export function describeEntry(place: Place, { isRestricted: _isRestricted, ...entry }: Entry) {
  // Relatives and free organisations have no account, so no user is found: their `Name` then comes
  // from the entry, and `User` is null.
  const user = findUser(place, entry.UserId);
  return {
    ...entry,
    Name: user?.FullName ?? entry.Name,
    User: user ?? null,
    ExternalUserId: user?.ExternalId?.toString() ?? null,
    IsPersonneMorale: entry.Type === HOLDER.legalPerson,
    Creator: findUser(place, entry.CreatorId) ?? null,
    // The form engine reads these two fields in place of `Roles` and of the user's profession.
    Role: entry.Roles?.[0] ?? null,
    Profession: (user ?? entry.FreeUser)?.ProfessionLabel ?? null,
  } satisfies Habilitation & { Role: unknown; Profession: unknown };
}
