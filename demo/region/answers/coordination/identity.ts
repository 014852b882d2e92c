/*
 * Opens patient records, changes their identity and records or cancels a death. New records come
 * either from typed fields (create) or from the regional directory (synchronize), and both end in
 * openDossier, which checks the right and the consent before it stores anything. Later changes
 * pass guardDossier and reach the record through updateIdentity. Creation, updates and deaths each
 * add a news item, and an identity document is tied to its patient once the record exists.
 */
import { attachmentsOf } from '../../coordination/attachments';
import { circleOf, createEntry } from '../../coordination/circles';
import {
  createDossier,
  describePatient,
  type Dossier,
  type Identity,
  updateIdentity,
} from '../../coordination/dossiers';
import { addNews } from '../../coordination/news';
import { communesOf } from '../../coordination/nomenclatures';
import { daysFromNow } from '../../coordination/records';
import { regionalIdentitiesOf } from '../../coordination/regionalIdentities';
import { storedFilesOf } from '../../coordination/storedFiles';
import { withNirKey } from '../../seed/identities';
import { type Answer, coordinationAnswer, readFields, type RegionRequest, requireTexts } from '../types';
import { addAddress, addPhone } from './contacts';
import { guardAccount, guardDossier, refusal } from './guard';

/**
 * Once an identity is validated, changing one of these fields takes the extra right
 * CanModifyStrictFeatures, which update checks.
 */
const STRICT_TRAITS = [
  ...['BirthLastName', 'BirthFirstName', 'BirthFirstNameList', 'BirthDate', 'Sex'],
  ...['BirthCountry', 'BirthCity', 'BirthCP', 'BirthCodeInsee'],
] as (keyof Identity)[];

/** These fields have the same names in the request, but with a small first letter. */
const PLAIN_FIELDS = [
  ...['FirstName', 'LastName', 'BirthLastName', 'BirthFirstName', 'BirthFirstNameList', 'Email', 'Title'],
  ...['BirthCity', 'BirthCP', 'BirthCodeInsee', 'BirthCountry', 'IsArchived', 'ArchivedCommentaire', 'RegionalId'],
  ...['ExternalId', 'IsConsenting', 'ConsentRepresentative', 'ConsentDeletionReason', 'IsIDCardValidated'],
  ...['IsDoubtful', 'IsHomonym', 'IsFictive', 'ResponsiblePersonNIR', 'IdentityCardFileKey'],
];

/**
 * Turns "2001-04-09" into "2001-04-09T00:00:00". Null and undefined mean no date and give null,
 * but an empty text fails the pattern and is refused.
 */
function readDay(day: unknown): string | null {
  if (day === null || day === undefined) return null;
  if (typeof day !== 'string' || !/^\d{4}-\d\d-\d\d$/.test(day)) throw refusal(400, 'Une date est illisible.');
  // Year, month and day have fixed widths in this order, so comparing the texts compares the
  // dates. The limit is a day ahead, not today.
  if (day > daysFromNow(1)) throw refusal(400, 'Une date est dans le futur.');
  return `${day}T00:00:00`;
}

/** Reads a whole identity. Fields that the request leaves out are emptied. */
function readIdentity(request: RegionRequest, proofField: 'iDCardType' | 'IDCardType'): Identity {
  const body = readFields(request);
  // Lowering the first letter finds the request's field: BirthCP reads birthCP. Only null and
  // undefined become null here, so false and empty texts are kept. Sex, BirthDate and the proof
  // type are read apart because their request names don't follow this pattern, and the proof type
  // is even spelled differently on creation and on update.
  const identity: Identity = {
    ...Object.fromEntries(PLAIN_FIELDS.map((name) => [name, body[name[0].toLowerCase() + name.slice(1)] ?? null])),
    ...({ Sex: body.sexe ?? null, IDCardType: body[proofField] ?? null } as Identity),
    BirthDate: readDay(body.birthDateStr),
    TwinRank: Number(body.twinRank) || null,
  };
  const { ResponsiblePersonNIR: nir, IdentityCardFileKey: fileKey } = identity;
  // The first 13 characters are the number without its key. withNirKey rebuilds the full number
  // from them, and a wrong key makes the two differ.
  if (nir && nir !== withNirKey(nir.slice(0, 13))) throw refusal(400, 'La clé du NIR est fausse.');
  // The document must already be among the attachments when the identity is sent.
  if (fileKey && !attachmentsOf(request).has(fileKey)) throw refusal(400, 'La pièce d’identité est inconnue.');
  if (identity.IsIDCardValidated && !identity.IDCardType) throw refusal(400, 'Le type de pièce d’identité manque.');
  return identity;
}

/**
 * Ties the identity document to the patient, in both stores that may hold it. The ??= operator
 * fills in just a missing owner, so a document that already belongs to patient 4 stays with
 * patient 4.
 */
function claimDocument(request: RegionRequest, { id, identity }: Dossier): void {
  const stored = attachmentsOf(request).get(identity.IdentityCardFileKey ?? '');
  const file = storedFilesOf(request).get(identity.IdentityCardFileKey ?? '');
  if (stored) stored.patientId ??= id;
  if (file) file.patientId ??= id;
}

/** Creates a record, with its author as the first member of the care circle. */
function openDossier(request: RegionRequest, identity: Identity): Dossier {
  // The right is checked first, and the resulting id serves as both member and creator of the
  // first circle entry.
  const UserId = Number(guardAccount(request, 'CanCreatePatients').idTechPs);
  // Only the boolean true counts as consent; the text "true" is refused.
  if (identity.IsConsenting !== true) throw refusal(400, 'Le consentement du patient est obligatoire.');
  const isVerified = identity.IsIDCardValidated;
  // A record starts as VALIDE with today's date if its identity document was validated, and
  // otherwise as PROV with no date.
  const dossier = createDossier(request, {
    ...identity,
    IdentityStatus: isVerified ? 'VALIDE' : 'PROV',
    IDCardValidationDate: isVerified ? daysFromNow(0) : null,
  });
  // guardDossier refuses an account without an entry, so the author needs one to go on working
  // with the record.
  circleOf(request, dossier).push(createEntry(request, { UserId, CreatorId: UserId }));
  const directory = regionalIdentitiesOf(request);
  const index = directory.findIndex(({ RegionalId }) => RegionalId === identity.RegionalId);
  // Taking the identity out of the directory keeps synchronize from opening a second record for
  // it. The test on index matters: splice(-1, 1) would remove the directory's last entry when
  // nothing matched.
  if (index >= 0) directory.splice(index, 1);
  return dossier;
}

function create(request: RegionRequest) {
  requireTexts(request, 'birthLastName', 'birthFirstName', 'birthDateStr', 'sexe', 'birthCountry', 'birthCodeInsee');
  const { phones = [], addresses = [], mobile } = readFields(request);
  // The defaults replace only undefined, so a null list is refused here.
  if (!Array.isArray(phones) || !Array.isArray(addresses)) throw refusal(400, 'Les coordonnées sont illisibles.');
  // readIdentity runs before openDossier is entered, so an unreadable identity creates no record.
  // Phones and addresses follow because they need the new record.
  const dossier = openDossier(request, {
    ...readIdentity(request, 'iDCardType'),
    Mobile: mobile ? String(mobile) : null,
  });
  for (const phone of phones) addPhone(request, dossier, phone);
  for (const address of addresses) addAddress(request, dossier, address);
  claimDocument(request, dossier);
  addNews(request, dossier, { Domaine: 'PATIENT', ActionName: 'CREATE' });
  return describePatient(dossier, request.person.idTechPs);
}

function synchronize(request: RegionRequest) {
  const { regionalId, isConsenting, consentRepresentative } = readFields(request);
  // An identity leaves the directory once its record is opened, so a second attempt ends in the
  // 404.
  const known = regionalIdentitiesOf(request).find(({ RegionalId }) => RegionalId === regionalId);
  if (!known) throw refusal(404, 'Cette identité n’est pas dans l’annuaire régional, ou a déjà un dossier.');
  const {
    BirthLastName,
    BirthFirstName,
    BirthDate,
    Sex,
    BirthCity,
    BirthCountry,
    BirthZipCode: BirthCP,
    RegionalId,
  } = known;
  // The commune code is looked up by the name of the birth city, and stays undefined if no commune
  // has that name.
  const BirthCodeInsee = communesOf(request).find(({ Name }) => Name === BirthCity)?.CodeInsee;
  // The traits come from the directory and only the consent from the request. IsIDCardValidated
  // isn't passed, so the record starts as PROV.
  return openDossier(request, {
    BirthLastName,
    BirthFirstName,
    BirthDate,
    Sex,
    BirthCity,
    BirthCP,
    BirthCodeInsee,
    BirthCountry,
    RegionalId,
    IsConsenting: isConsenting === true,
    ConsentRepresentative: String(consentRepresentative ?? ''),
  }).id;
}

function update(request: RegionRequest) {
  const { dossier } = guardDossier(request, readFields(request).patientId, 'CanModifyPatients');
  const [before, after] = [dossier.identity, readIdentity(request, 'IDCardType')];
  // The fallback to an empty text makes null, undefined and "" equal, so an empty field sent in
  // another form isn't taken for a change. The extra right is checked before anything is written.
  if (before.IsIDCardValidated && STRICT_TRAITS.some((trait) => (before[trait] || '') !== (after[trait] || ''))) {
    guardAccount(request, 'CanModifyStrictFeatures');
  }
  // Date and status are set only when the validation flag flips. If it stays the same, after
  // carries neither field, and saving an already validated identity doesn't give it a new
  // validation date.
  if (Boolean(before.IsIDCardValidated) !== Boolean(after.IsIDCardValidated)) {
    after.IDCardValidationDate = after.IsIDCardValidated ? daysFromNow(0) : null;
    after.IdentityStatus = after.IsIDCardValidated ? 'VALIDE' : 'PROV';
  }
  updateIdentity(request, dossier, after);
  claimDocument(request, dossier);
  addNews(request, dossier, { Domaine: 'IDENTITY', ActionName: 'UPDATE' });
  return describePatient(dossier, request.person.idTechPs);
}

/**
 * Serves both the report and its cancellation. It asks for a right of the account and another in
 * the patient's record before it writes the death fields.
 */
function setDeath(request: RegionRequest, patientId: unknown, death: Identity) {
  guardAccount(request, 'CanInputPatientDeath');
  const { dossier } = guardDossier(request, patientId, 'CanModifyPatients');
  updateIdentity(request, dossier, death);
  // Formats the date for the news: "2024-03-09T00:00:00" becomes "09/03/2024". The declaration
  // date is used when the date of death is null. With neither, day is undefined and the news
  // becomes a cancellation.
  const day = (death.DeathDate ?? death.DeathDeclarationDate)?.slice(0, 10).split('-').reverse().join('/');
  const Data = { Date: day, Lieu: death.DeathCity && ` à ${death.DeathCity}` };
  addNews(request, dossier, { Domaine: day ? 'DEATH_REPORT' : 'DEATH_REPORT_CANCEL', ActionName: 'CREATE', Data });
  return true;
}

function reportDeath(request: RegionRequest) {
  const { patientId, deathDate, deathDeclarationDate, deathCity, deathCountry } = readFields(request);
  // One of the two dates is enough.
  if (!deathDate && !deathDeclarationDate) throw refusal(400, 'La date du décès ou de sa déclaration manque.');
  return setDeath(request, patientId, {
    DeathDate: readDay(deathDate),
    DeathDeclarationDate: readDay(deathDeclarationDate),
    DeathCity: String(deathCity ?? ''),
    DeathCountry: String(deathCountry ?? ''),
  });
}

/**
 * Explicit nulls name the fields to clear, and the two null dates are what makes setDeath write
 * the cancellation news.
 */
const ALIVE = { DeathDate: null, DeathDeclarationDate: null, DeathCity: null, DeathCountry: null };

export const identityAnswers: Answer[] = [
  coordinationAnswer('POST', 'patient_creation', create),
  coordinationAnswer('POST', 'patient_synchronizePatientFromId', synchronize),
  coordinationAnswer('POST', 'patient_updatePatient', update),
  coordinationAnswer('POST', 'patient_reportPatientDeath', reportDeath),
  coordinationAnswer('GET', 'patient_cancelPatientDeath', (request) =>
    setDeath(request, request.parameters.patientId, ALIVE),
  ),
];
