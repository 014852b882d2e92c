/*
 * Finds the professionals and organisations of one edition and describes both in the same User
 * shape. The region holds the people and services of several editions, so the lookups here filter
 * by edition before anything is described. Seed identifiers are texts, while the described users
 * carry numbers, hence the conversions in both directions. Nothing is cached: each call builds new
 * objects from the seed and the current presence.
 */
import type { User } from '@/nimbra/user/user.types';
import { type Compte, COMPTES } from '../seed/accounts';
import type { Professionnel } from '../seed/people';
import type { Adresse } from '../seed/places';
import type { Service } from '../seed/services';
import { metierOf } from './professions';
import { daysFromNow, type Place } from './records';

/**
 * Keeps the order of the region's list, on which code that takes people by position depends.
 */
export const professionnelsOf = ({ region, edition }: Place): Professionnel[] =>
  region.people.all.filter((person) => person.edition === edition);

/** The organisations of the edition that have an account. */
export const structuresOf = ({ region, edition }: Place): Service[] =>
  region.seed.services.filter((service) => service.edition === edition);

/** The organisations for which somebody works. The known accounts share the first two. */
export const structuresOfUser = (place: Place, person: Professionnel): Service[] =>
  structuresOf(place).filter(
    ({ idTechPs }, index) => idTechPs === person.idService || (person.particularite !== undefined && index < 2),
  );

/** The identifier of a structure as an organisation, which differs from its identifier as a user. */
export const organizationIdOf = ({ idTechPs }: Service): number => Number(idTechPs) + 50_000;

/**
 * Throws rather than returning undefined, so callers can use the person without a check. The roles
 * are typed after KESTRAL; the looser type of comptes allows for an edition that lacks one of
 * them, whose login is then undefined.
 */
export function knownUser({ region, edition }: Place, role: keyof typeof COMPTES.KESTRAL): Professionnel {
  const comptes: Partial<Record<string, Compte>> = COMPTES[edition];
  const person = region.people.findLogin(edition, comptes[role]?.login);
  if (!person) throw new Error(`${edition} has no ${role}.`);
  return person;
}

/** The author of a document, with the names of its fields. */
export const signedBy = ({ idTechPs, prenom, nom }: Professionnel) => ({
  CreatorId: Number(idTechPs),
  CreatorFirstName: prenom,
  CreatorLastName: nom,
});

/**
 * An address has no identifier of its own: it takes that of the person or organisation it belongs
 * to.
 */
const describeAdresse = (id: string, { voie, codePostal, ville }: Adresse, site?: string) => ({
  Id: Number(id),
  NomSite: site ?? null,
  Address1: voie,
  ZipCode: codePostal,
  City: ville,
  CompleteAdress: `${voie}, ${codePostal} ${ville}`,
  IsPrincipalAddress: true,
});

/**
 * Profession and speciality come from metierOf; without a known profession the text of the seed is
 * used, and a missing speciality leaves no dangling " - " because filter removes it.
 * HasBeenConnectedRecently compares dates as texts, and somebody who never connected counts as '',
 * which sorts before any date and gives false.
 */
export function describeProfessionnel({ region }: Place, person: Professionnel) {
  const { isAbsent, libelleAbsence, derniereConsultationMessagerie: seen } = region.presence.describe(person);
  const { profession, specialite } = metierOf(person);
  const service = region.seed.services.find(({ idTechPs }) => idTechPs === person.idService);
  // The address is the person's own, but the site name comes from the organisation where he works,
  // and is null without one.
  const addresses = [describeAdresse(person.idTechPs, person.adresse, service?.etablissement)];
  return {
    Id: Number(person.idTechPs),
    FullName: person.libelle,
    DisplayName: person.libelle,
    FirstName: person.prenom,
    LastName: person.nom.toUpperCase(),
    FunctionalId: `QORB:${person.idNational}`,
    ExternalId: person.idNational,
    IsPersonneMorale: Boolean(person.traits.estPersonneMorale),
    Enabled: !person.traits.estInactif,
    LastConnection: seen,
    LastConnectionDate: seen,
    HasBeenConnectedOnce: Boolean(seen),
    HasBeenConnectedRecently: (seen ?? '') > daysFromNow(-30),
    ProfessionLabel: profession?.Nom ?? person.profession,
    SpecialityLabel: specialite?.Nom ?? null,
    ProfessionSpeciality: [profession?.Nom ?? person.profession, specialite?.Nom].filter(Boolean).join(' - '),
    IsCurrentlyAway: Boolean(isAbsent),
    AwayStatusMessage: libelleAbsence,
    Adresses: addresses,
    UserAddresses: addresses,
    // These fields are stored in a form when the person is chosen there.
    Email: person.email,
    Mobile: person.mobile,
    SpecialityLabels: specialite?.Nom ?? null,
  } satisfies User & { Email: unknown; Mobile: unknown; SpecialityLabels: unknown };
}

/**
 * HasRelations is true as soon as one professional of the edition has this organisation as his
 * idService.
 */
export const describeStructure = (place: Place, { idTechPs, libelle, etablissement, adresse }: Service) =>
  ({
    Id: Number(idTechPs),
    FullName: libelle,
    DisplayName: libelle,
    FunctionalId: `S${idTechPs}`,
    ExternalId: `S${idTechPs}`,
    IsPersonneMorale: true,
    Enabled: true,
    HasRelations: professionnelsOf(place).some(({ idService }) => idService === idTechPs),
    UserAddresses: [describeAdresse(idTechPs, adresse, etablissement)],
    Adresses: [describeAdresse(idTechPs, adresse, etablissement)],
  }) satisfies User;

/** Finds a professional or an organisation of the edition. */
export function findUser(place: Place, id: unknown): User | undefined {
  // This lookup covers the whole region, so the edition is compared afterwards: a person of
  // another edition is passed over, and the search goes on among the organisations. There the
  // identifier is turned into text, so 12 and '12' find the same one.
  const person = place.region.people.get(id);
  if (person?.edition === place.edition) return describeProfessionnel(place, person);
  const service = structuresOf(place).find(({ idTechPs }) => idTechPs === String(id));
  return service && describeStructure(place, service);
}

/**
 * People come before organisations, each group in the order of the seed.
 */
export const listUsers = (place: Place): User[] => [
  ...professionnelsOf(place).map((person) => describeProfessionnel(place, person)),
  ...structuresOf(place).map((service) => describeStructure(place, service)),
];
