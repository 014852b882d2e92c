/*
 * Turns a patient of messaging into the starting state of his coordination record. Identity data
 * is layered: general fields first, then the features tied to the patient's position, then those
 * of the identities known to testers. Position also decides tasks, favourites and the centre,
 * while the mobile number, themes and status come from a generator created from the patient's
 * identifier. One position stays almost empty, and a bare record can also be made from an identity
 * alone.
 */
import { type IdentiteConnue, knownIdentities, withNirKey } from '../seed/identities';
import { DOSSIERS, type Patient } from '../seed/patients';
import { createRandom } from '../seed/random';
import { toAddressPart } from '../seed/text';
import type { Dossier, Identity } from './dossiers';
import { daysFromNow, nextId, type Place, recordsOf } from './records';
import { STATUS_TYPES } from './statusTypes';
import { THEMES } from './themes';
import { knownUser, organizationIdOf, structuresOf } from './users';

/** The particular features of the records that testers know, by their position. */
const PARTICULARS: Record<number, ((patient: Patient) => Identity) | undefined> = {
  // These values replace the general ones, so this record is doubtful and a homonym whatever its
  // identity status. The appointment falls nine days from now, at 09:30.
  [DOSSIERS.complet]: ({ prenom, nomUsuel }) => ({
    BirthFirstNameList: `${prenom} Camille Dominique`,
    TwinRank: 2,
    ResponsiblePersonNIR: withNirKey('2500100110001'),
    Email: `${toAddressPart(prenom)}.${toAddressPart(nomUsuel)}@courriel.example`,
    NextRDV: { Id: 1, Label: 'Consultation de suivi', DateDebut: `${daysFromNow(9).slice(0, 10)}T09:30:00` },
    IsIDCardValidated: true,
    IDCardType: 'CNI',
    IDCardValidationDate: daysFromNow(-200),
    IsDoubtful: true,
    IsHomonym: true,
    IsFictive: true,
  }),
  [DOSSIERS.decede]: ({ adresse }) => ({
    DeathDate: daysFromNow(-20),
    DeathDeclarationDate: daysFromNow(-18),
    DeathCity: adresse.ville,
    DeathCountry: 'FRANCE',
  }),
  [DOSSIERS.archive]: () => ({ IsArchived: true, ArchivedCommentaire: 'A quitté la région.' }),
};

/**
 * Worked out once per region and edition, then reused for every patient seeded there.
 */
const knownOf = recordsOf(({ region, edition }) => knownIdentities(region.seed, edition));

function identityParticulars(place: Place, patient: Patient): Identity | undefined {
  const verified = { IsIDCardValidated: true, IDCardType: 'CNI', IDCardValidationDate: daysFromNow(-60) };
  // The first entry that matches wins, so a patient known under two of these names gets the
  // features of the earlier one. In `referentiel`, the card type must follow the spread to replace
  // "CNI".
  const particulars: [IdentiteConnue, Identity][] = [
    ['verifie', { ...verified, IdentityCardFileKey: `verifie-${patient.ippr}` }],
    ['transmis', { ...verified, IdentityCardFileKey: `transmis-${patient.ippr}` }],
    ['referentiel', { ...verified, IDCardType: 'IDENTITÉ VALIDÉ PAR LE RÉFÉRENTIEL RÉGIONAL' }],
    ['etranger', { BirthCountry: 'PORTUGAL', BirthCodeInsee: '99139', BirthCity: 'Vila da Lua', BirthCP: '' }],
    ['nouveauNe', { BirthFirstName: 'ENFANT 2', BirthFirstNameList: 'ENFANT 2' }],
    ['communeDisparue', { ...verified, BirthCity: 'Grelot-les-Bains', BirthCP: '00905', BirthCodeInsee: '00901' }],
  ];
  const known = knownOf(place);
  // The comparison is by object, so the patient passed in must be the very one held by the known
  // identities, not a copy.
  return particulars.find(([name]) => known[name] === patient)?.[1];
}

/** Creates a record that holds only an identity. */
export const createBareDossier = (id: number, identity: Identity): Dossier => ({
  id,
  identity,
  addresses: [],
  themeIds: [],
  centerIds: [],
  statusTypeIds: [],
  hasTasks: false,
  favoriteOf: new Set(),
});

/** Creates the record of a patient of messaging, as the region starts. The first records were changed last. */
export function seedDossier(place: Place, patient: Patient, index: number): Dossier {
  const { ippr, prenom, nomUsuel, adresse, identityStatus } = patient;
  // Each position is six hours older than the one before: position 0 changed one day ago, position
  // 4 two days ago.
  const bare = createBareDossier(Number(ippr), {
    LastName: nomUsuel,
    FirstName: prenom,
    LastUpdateDate: daysFromNow(-1 - index / 4),
  });
  // Leaves before any number is drawn or identifier taken, so this record keeps a name and a date
  // only.
  if (index === DOSSIERS.vide) return bare;

  // All draws of this record come from this one generator, in code order: four digits, one chance
  // per theme, then the status. The complete record makes no theme draws.
  const random = createRandom(`dossier ${ippr}`);
  const mobile = `063998${random.digits(4)}`;
  // Even positions take the first structure and odd ones the second. If there is none at that
  // place, the record has no centre.
  const center = structuresOf(place).at(index % 2);
  // The order of the spreads matters: the two sets of particulars come last in the identity so
  // that they win over the patient's own data. The birth code is undefined when the town isn't in
  // the region's seed. Positions 0, 4 and 8 have tasks; 5, 15 and 25 are the doctor's favourites.
  return {
    ...bare,
    identity: {
      ...bare.identity,
      BirthLastName: patient.nomNaissance,
      BirthFirstName: patient.prenomNaissance,
      BirthFirstNameList: patient.prenomNaissance,
      BirthDate: patient.dateNaissance,
      BirthCity: patient.villeNaissance,
      BirthCP: patient.codePostalNaissance,
      BirthCodeInsee: place.region.seed.lieux.find(({ ville }) => ville === patient.villeNaissance)?.codeInsee,
      BirthCountry: 'FRANCE',
      Sex: patient.sexe,
      IdentityStatus: identityStatus,
      IsDoubtful: identityStatus === 'DOUTEUX',
      IsHomonym: identityStatus === 'HOMONYME',
      IsConsenting: true,
      ConsentRepresentative: 'Patient',
      RegionalId: `R${ippr}`,
      ExternalId: `E${ippr}`,
      Mobile: mobile,
      Phones: [{ Id: nextId(place), Number: mobile, Indicatif: '', Type: 'Mobile', IsMain: true, IsPrivate: false }],
      ...PARTICULARS[index]?.(patient),
      ...identityParticulars(place, patient),
    },
    addresses: [
      {
        Id: nextId(place),
        Address1: adresse.voie,
        ZipCode: adresse.codePostal,
        CodeInsee: adresse.codeInsee,
        City: adresse.ville,
        Country: 'FRANCE',
        CompleteAdress: `${adresse.voie}, ${adresse.codePostal} ${adresse.ville}`,
        IsAdministrativeAddress: true,
        IsHomeAddress: true,
        IsDeliveryAddress: false,
      },
    ],
    // The complete record has all themes but one, so that one can still be added.
    themeIds: THEMES.map(({ Id }) => Id).filter((id) => (index === DOSSIERS.complet ? id !== 5 : random.chance(0.25))),
    centerIds: center ? [organizationIdOf(center)] : [],
    statusTypeIds: [random.pick(STATUS_TYPES).Id],
    hasTasks: index % 4 === 0,
    favoriteOf: new Set(index % 10 === 5 ? [knownUser(place, 'medecin').idTechPs] : []),
  };
}
