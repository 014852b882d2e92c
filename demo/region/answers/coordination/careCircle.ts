/*
 * Answers the requests about a patient's care circle: adding users, free persons and
 * organisations, changing or removing an entry, and listing roles. Additions start from a patient
 * with guardCircle; changes and removals start from an entry's id with guardEntry, which finds the
 * patient and then calls guardCircle too. That gives them the circle with add and tell, bound to
 * the dossier, so that a news item accompanies each addition, patch and removal. The read
 * functions turn request values into entry fields or refuse them.
 */
import type { FreeOrganization, FreeUser, Workplace } from '@/nimbra/services/HabilitationService.types';
import type { FileFlag } from '@/nimbra/user/rights.types';
import {
  circleOf,
  circlesOf,
  createEntry,
  defaultRoleIdsOf,
  describeEntry,
  type Entry,
  HOLDER,
  isCurrent,
  ROLES,
} from '../../coordination/circles';
import { addNews } from '../../coordination/news';
import { nextId } from '../../coordination/records';
import { findUser } from '../../coordination/users';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, refusal } from './guard';

/**
 * Checks the right once and returns functions that need no further check. The circle must be the
 * stored list itself, since add pushes into it and remove splices it.
 */
function guardCircle(request: RegionRequest, patientId: unknown, right: FileFlag = 'CanModifyPatientHabilitation') {
  const { account, dossier } = guardDossier(request, patientId, right);
  const circle = circleOf(request, dossier);
  const tell = (entry: Entry, ActionName: string) =>
    addNews(request, dossier, {
      Domaine: 'HABILITATION',
      ActionName,
      Data: { Name: describeEntry(request, entry).Name },
    });
  const add = (fields: Omit<Entry, 'Id'>) => {
    // The given fields come last, so they could override the default of no habilitation and the
    // account as creator.
    const entry = createEntry(request, { IsHabilite: false, CreatorId: Number(account.idTechPs), ...fields });
    circle.push(entry);
    tell(entry, 'CREATE');
    return entry;
  };
  return { circle, add, tell };
}

/**
 * The request names an entry but no patient, so the circles are searched in turn. The right is
 * checked once the patient is known; without a given right, guardCircle applies its default, the
 * right to modify.
 */
function guardEntry(request: RegionRequest, id: unknown, right?: FileFlag) {
  for (const [patientId, entries] of circlesOf(request)) {
    const entry = entries.find(({ Id }) => Id === Number(id));
    if (entry) return { entry, ...guardCircle(request, patientId, right) };
  }
  throw refusal(404, 'Cette entrée du cercle de soins n’existe pas.');
}

function readHolder(request: RegionRequest, id: unknown) {
  const user = findUser(request, id);
  if (!user) throw refusal(400, 'Utilisateur inconnu.');
  // A legal person has a user account too, but its entry gets another type.
  return { UserId: user.Id, Type: user.IsPersonneMorale ? HOLDER.legalPerson : HOLDER.user };
}

/**
 * Membership counts in domain 0 alone: an entry of the same user in another domain doesn't stop an
 * addition.
 */
const findEntry = (circle: Entry[], userId: number) =>
  circle.find(({ UserId, Domain }) => UserId === userId && Domain === 0);

/**
 * A missing list is refused rather than read as empty.
 */
function readList(value: unknown): unknown[] {
  if (!Array.isArray(value)) throw refusal(400, 'Une liste d’identifiants est attendue.');
  return value;
}

const readRoles = (ids: unknown) =>
  readList(ids).map((id) => {
    // The comparison is strict, so a role id sent as text is unknown. One bad id refuses the whole
    // list.
    const role = ROLES.find(({ Id }) => Id === id);
    if (!role) throw refusal(400, 'Rôle inconnu.');
    return role;
  });

/**
 * An empty text becomes null, so sending "" clears a field.
 */
const readText = (value: unknown) => (typeof value === 'string' && value ? value : null);

function readWorkplace(value: unknown): Workplace | null {
  const { ExternalId, Label } = (value ?? {}) as Workplace;
  return ExternalId ? { ExternalId, Label } : null;
}

/**
 * With a zip code, "3 rue Haute", "69001" and "Lyon" give "3 rue Haute, 69001 Lyon"; without one,
 * the city is left out. If the street is missing, the result starts with ", ", which callers strip
 * for the Adresse field.
 */
const toAddress = ({ Address, ZipCode, City }: FreeUser | FreeOrganization) =>
  ZipCode ? `${Address ?? ''}, ${ZipCode} ${City ?? ''}` : Address;

/**
 * Fields that are dropped from a given person before it is stored as FreeUser.
 */
const NOT_OF_A_PERSON = ['Roles', 'FreeUser', 'Description'];

function readPerson(given: unknown, Id: number): Omit<Entry, 'Id'> {
  const person: FreeUser = Object.fromEntries(
    Object.entries(given ?? {}).filter(([name]) => !NOT_OF_A_PERSON.includes(name)),
  );
  if (!person.FirstName || !person.LastName) throw refusal(400, 'Le nom et le prénom sont obligatoires.');
  return {
    Name: `${person.FirstName} ${person.LastName}`,
    FreeUser: { ...person, Id },
    UserEmail: person.Email,
    Adresse: toAddress(person)?.replace(/^, /, ''),
  };
}

/** In a care circle, and only there, an organisation's address includes its commune. */
function readOrganization(given: unknown, Id: number): Omit<Entry, 'Id'> {
  const organization = (given ?? {}) as FreeOrganization;
  if (!organization.Label) throw refusal(400, 'Le nom de la structure est obligatoire.');
  const Address = toAddress(organization);
  return {
    Name: organization.Label,
    FreeOrganization: { ...organization, Id, Address },
    FreeOrganizationZipCode: organization.ZipCode,
    Adresse: Address?.replace(/^, /, ''),
  };
}

function addUser(request: RegionRequest) {
  const { patientId, userId } = readFields(request);
  const { circle, add } = guardCircle(request, patientId);
  const holder = readHolder(request, userId);
  // A single addition refuses a duplicate, whereas addUsers skips it.
  if (findEntry(circle, holder.UserId)) throw refusal(409, 'Cet utilisateur fait déjà partie du cercle de soins.');
  return describeEntry(request, add(holder));
}

/**
 * Adds users to a care circle. Those who are already in it keep their entry, and those whom the
 * patient refused stay out.
 */
function addUsers(request: RegionRequest): true {
  const { patientId, userToAddIds, userToHabilitateIds } = readFields(request);
  const { circle, add } = guardCircle(request, patientId);
  const habilitated = readList(userToHabilitateIds).map(Number);
  // The whole list is read before the first addition, so one unknown user leaves the circle
  // unchanged. A user listed twice is found the second time and gets one entry.
  for (const holder of readList(userToAddIds).map((id) => readHolder(request, id))) {
    const entry = findEntry(circle, holder.UserId) ?? add(holder);
    // An id in userToHabilitateIds has no effect unless it is also in userToAddIds. The flag is
    // only ever raised here, never taken away.
    if (habilitated.includes(holder.UserId) && isCurrent(entry)) entry.IsHabilite = true;
  }
  return true;
}

function addPerson(request: RegionRequest) {
  const { patientId, freeUser, description, roleIds } = readFields(request);
  const { add } = guardCircle(request, patientId);
  const fields = { Type: HOLDER.freeUser, Description: readText(description), Roles: readRoles(roleIds) };
  // This id is the person's own, inside FreeUser; the entry gets a separate one from createEntry.
  return describeEntry(request, add({ ...fields, ...readPerson(freeUser, nextId(request)) }));
}

function addOrganization(request: RegionRequest) {
  const { patientId, freeOrganization, description } = readFields(request);
  const { add } = guardCircle(request, patientId);
  const fields = { Type: HOLDER.external, Description: readText(description) };
  return describeEntry(request, add({ ...fields, ...readOrganization(freeOrganization, nextId(request)) }));
}

/** The changes of an entry, by field of the request. Missing fields change nothing. */
const CHANGES: Record<string, (value: unknown, entry: Entry) => Omit<Entry, 'Id'>> = {
  description: (value) => ({ Description: readText(value) }),
  isHabilite: (value) => ({ IsHabilite: value === true }),
  isRejected: (value) => ({ IsRejected: value === true }),
  roleIds: (value) => ({ Roles: readRoles(value) }),
  etablissement: (value) => ({ Etablissement: readWorkplace(value) }),
  unite: (value) => ({ Unite: readWorkplace(value) }),
  fonction: (value) => ({ Fonction: readText(value) }),
  userEmail: (value) => ({ UserEmail: readText(value) }),
  userPhoneNumber: (value) => ({ UserPhoneNumber: readText(value) }),
  // A person's changes are merged into the former data, so a lone new phone keeps the name. An
  // entry without a free person ignores the field.
  freeUser: (value, { FreeUser: former }) =>
    value && former?.Id ? readPerson({ ...former, ...value }, former.Id) : {},
  // Unlike a person, an organisation is replaced by what is given and keeps just its id, so the
  // label must be sent again.
  freeOrganization: (value, { FreeOrganization: former }) =>
    value && former?.Id ? readOrganization(value, former.Id) : {},
};

function patch(request: RegionRequest) {
  const body = readFields(request);
  const { entry, tell } = guardEntry(request, body.habilitationId);
  // A field that is present but null still counts as a change: a null description clears it. All
  // fields are read before any is assigned, so a refusal changes nothing.
  const changes = Object.entries(CHANGES).map(([key, read]) => (key in body ? read(body[key], entry) : {}));
  // Later changes win. As freeUser comes after userEmail in CHANGES, the person's Email decides
  // when both are sent.
  Object.assign(entry, ...changes);
  tell(entry, 'UPDATE');
  return describeEntry(request, entry);
}

function remove(request: RegionRequest): true {
  const { entry, circle, tell } = guardEntry(
    request,
    readFields(request).HabilitationId,
    'CanDeletePatientHabilitation',
  );
  // The last entry can't be removed, whatever its kind.
  if (circle.length === 1) throw refusal(400, 'Un cercle de soins ne peut pas être vide.');
  tell(entry, 'DELETE');
  circle.splice(circle.indexOf(entry), 1);
  return true;
}

/**
 * Refuses a request without an account before it looks the user up.
 */
function readUserId(request: RegionRequest): number {
  guardAccount(request);
  return readHolder(request, request.parameters.userId).UserId;
}

/** The possible roles: those of relatives aren't offered for a professional. */
function listRoles(request: RegionRequest) {
  // Called for its refusals; the list is the same for any known user.
  readUserId(request);
  return ROLES.filter(({ Libelle }) => Libelle !== 'Aidant');
}

export const careCircleAnswers: Answer[] = [
  coordinationAnswer('POST', 'habilitation_createUserHabilitation', addUser),
  coordinationAnswer('POST', 'habilitation_createPatientUserHabilitations', addUsers),
  coordinationAnswer('POST', 'habilitation_createFreeUserHabilitation', addPerson),
  coordinationAnswer('POST', 'habilitation_createFreeOrganizationHabilitation', addOrganization),
  coordinationAnswer('PATCH', 'habilitation_updatePatientHabilitation', patch),
  coordinationAnswer('POST', 'habilitation_deletePatientHabilitation', remove),
  coordinationAnswer('GET', 'patient_getPatientHabilitationsForUser', listRoles),
  coordinationAnswer('GET', 'patient_getDefaultPatientRoleAssociationIdsByUserId', (request) =>
    defaultRoleIdsOf(request, readUserId(request)),
  ),
];
