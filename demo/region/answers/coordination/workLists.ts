/*
 * Answers requests on work lists, which hold members with an owner flag and patients keyed by id
 * with the date they were added. Requests that name a list pass through guardListe, which checks
 * the right, the list, the membership and, when asked, the ownership. Member changes go through
 * merge or withOwner, so that a list keeps at least one owner. Lists are changed in place, after
 * the checks, so a refused request leaves them as they were.
 */
import type { WorkList, WorkListPatient } from '@/nimbra/services/WorklistService.types';
import type { UserFlag } from '@/nimbra/user/rights.types';
import { accessOf, circleOf } from '../../coordination/circles';
import { describePatient, findDossier } from '../../coordination/dossiers';
import { daysFromNow, nextId } from '../../coordination/records';
import { findUser } from '../../coordination/users';
import { fillUp, type Liste, listesOf, type Membership } from '../../coordination/workLists';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, guardDossier, refusal } from './guard';

type Given = Record<string, unknown>;

/**
 * Each member has two ids: Id belongs to the membership, ProfessionalId to the user. An update
 * deletes members by the first, removeMember by the second.
 */
const describe = (request: RegionRequest, { id, title, description, members, patients }: Liste): WorkList => ({
  Id: id,
  Title: title,
  Description: description,
  Professionals: members.map(({ id: Id, userId, isOwner }) => ({
    Id,
    ProfessionalId: userId,
    IsOwner: isOwner,
    Professionnel: findUser(request, userId),
  })),
  Patients: [...patients.keys()].map((PatientId) => ({ PatientId })),
});

/**
 * Gives the account's id as a number, the type in which members store userId; the strict
 * comparisons below depend on it.
 */
const guardUser = (request: RegionRequest, right: UserFlag = 'CanAccessWorkList') =>
  Number(guardAccount(request, right).idTechPs);

/**
 * Checks run from the account's right to the list's existence (404), then membership and ownership
 * (403). The returned object is the stored list, so callers can change it directly.
 */
function guardListe(request: RegionRequest, id: unknown, as: 'member' | 'owner'): Liste {
  const userId = guardUser(request);
  const liste = listesOf(request).find((one) => one.id === Number(id));
  if (!liste) throw refusal(404, 'Cette liste n’existe pas.');
  const member = liste.members.find((one) => one.userId === userId);
  if (!member) throw refusal(403, 'Vous n’êtes pas membre de cette liste.');
  if (as === 'owner' && !member.isOwner) throw refusal(403, 'Seul un propriétaire peut modifier cette liste.');
  return liste;
}

function listOwn(request: RegionRequest): Liste[] {
  const userId = guardUser(request);
  // The id in the parameters only confirms whose lists are meant; another account's id is refused
  // rather than answered with an empty list.
  if (Number(request.parameters.professionalId) !== userId) throw refusal(403, 'Ce compte n’est pas le vôtre.');
  return listesOf(request).filter(({ members }) => members.some((member) => member.userId === userId));
}

function readRecords(value: unknown): Given[] {
  if (!Array.isArray(value)) throw refusal(400, 'Une liste est attendue.');
  // Object() turns null or undefined into an empty object, so callers can destructure each record
  // and meet undefined fields instead of a TypeError.
  return value.map((one: unknown) => Object(one) as Given);
}

function readTexts({ Title, Description }: Given) {
  if (typeof Title !== 'string' || !Title) throw refusal(400, 'Le titre est obligatoire.');
  return { title: Title, description: typeof Description === 'string' ? Description : null };
}

/**
 * Returns the members it was given, so the check can wrap a new list just before it is stored.
 */
function withOwner(members: Membership[]): Membership[] {
  if (!members.some(({ isOwner }) => isOwner)) throw refusal(400, 'Une liste doit garder un propriétaire.');
  return members;
}

/** Adds new members, and changes the roles of the named ones. */
function merge(request: RegionRequest, members: Membership[], named: Given[]): Membership[] {
  // Keyed by user, so a person can't be a member twice. If user 12 has membership 4 and is named
  // with IsOwner false, the entry is replaced but keeps id 4 and its place. Entries are replaced
  // rather than modified, so when withOwner refuses the result the former members are unchanged.
  // When a user is named twice, the last role wins.
  const byUser = new Map(members.map((member) => [member.userId, member]));
  for (const { ProfessionalId, IsOwner } of named) {
    const userId = findUser(request, ProfessionalId)?.Id;
    if (!userId) throw refusal(400, 'Utilisateur inconnu.');
    byUser.set(userId, { id: byUser.get(userId)?.id ?? nextId(request), userId, isOwner: IsOwner === true });
  }
  return withOwner([...byUser.values()]);
}

function create(request: RegionRequest): WorkList {
  const userId = guardUser(request, 'CanCreateWorkList');
  const { workList, professionals } = readFields(request);
  const given = Object(workList) as Given;
  // From workList.Professionals only the caller's own entry is taken; other members have to come
  // in professionals. The creator isn't made owner automatically: if neither source names an
  // owner, merge refuses the creation.
  const creator = readRecords(given.Professionals).filter(({ ProfessionalId }) => Number(ProfessionalId) === userId);
  const members = merge(request, [], [...creator, ...readRecords(professionals)]);
  const liste = { id: nextId(request), ...readTexts(given), members, patients: new Map() };
  listesOf(request).push(liste);
  return describe(request, liste);
}

/** Updates a list. Members are deleted first, so that one who was removed and added again stays. */
function update(request: RegionRequest): WorkList {
  const { workList, professionals, professionalsToBeDeleted } = readFields(request);
  const given = Object(workList) as Given;
  const liste = guardListe(request, given.Id, 'owner');
  const deleted = readRecords(professionalsToBeDeleted).map(({ Id }) => Id);
  // An entry without an id would match no member and be skipped silently, so it is refused
  // instead.
  if (deleted.some((id) => !id)) throw refusal(400, 'Un membre à retirer n’a pas d’identifiant.');
  // Builds a new array and leaves liste.members alone, because the title or the merge can still be
  // refused. A member who is both deleted and named comes back through merge with a new membership
  // id.
  const kept = liste.members.filter(({ id }) => !deleted.includes(id));
  // Both readTexts and merge finish before Object.assign writes, so title, description and members
  // change together or not at all.
  Object.assign(liste, readTexts(given), { members: merge(request, kept, readRecords(professionals)) });
  return describe(request, liste);
}

function removeMember(request: RegionRequest): true {
  const { workListId, professionalId } = readFields(request);
  // Leaving a list oneself takes only membership; removing somebody else takes ownership.
  const liste = guardListe(request, workListId, Number(professionalId) === guardUser(request) ? 'member' : 'owner');
  // The last owner can't leave: withOwner throws before the assignment, and the members stay.
  liste.members = withOwner(liste.members.filter(({ userId }) => userId !== Number(professionalId)));
  return true;
}

/**
 * The patients of a list. Of those whose care circle doesn't include the account, only the name and birth are given.
 */
function listPatients(request: RegionRequest): WorkListPatient[] {
  const liste = guardListe(request, request.parameters.workListId, 'member');
  const account = guardAccount(request);
  // Runs after the guards, so a refused request doesn't touch the list, and before the patients
  // are read, so the answer includes what it changed.
  fillUp(request, liste);
  return [...liste.patients].flatMap(([PatientId, CreationDate]) => {
    const dossier = findDossier(request, PatientId);
    // A patient whose dossier can't be found is left out of the answer but stays in the list.
    if (!dossier) return [];
    const whole = describePatient(dossier, request.person.idTechPs);
    const { Id, FullName, LastName, FirstName, BirthLastName, BirthFirstName, Sex, BirthDate } = whole;
    const shown = accessOf(request, dossier, account)
      ? whole
      : { Id, FullName, LastName, FirstName, BirthLastName, BirthFirstName, Sex, BirthDate };
    // The circle is added whether or not the account has access. Entries carry only an expired
    // flag, so the date is derived from it: one day ago when expired, otherwise null.
    const Habilitations = circleOf(request, dossier).map(
      ({ Id: entryId, UserId, IsHabilite, IsRejected, IsExpired }) => ({
        Id: entryId,
        UserId,
        IsHabilite,
        IsRejected,
        ExpirationDateTime: IsExpired ? daysFromNow(-1) : null,
      }),
    );
    return { PatientId, CreationDate, Patient: { ...shown, Habilitations } };
  });
}

function addPatients(request: RegionRequest): true {
  const { workListId, patients } = readFields(request);
  const liste = guardListe(request, workListId, 'member');
  // Each dossier is checked before the first one is added, so one refused patient means that none
  // is added.
  const ids = readRecords(patients).map(({ Id }) => guardDossier(request, Id).dossier.id);
  // A patient already in the list keeps the first date, which a plain set would overwrite.
  for (const id of ids) if (!liste.patients.has(id)) liste.patients.set(id, daysFromNow(0));
  return true;
}

export const workListAnswers: Answer[] = [
  coordinationAnswer('GET', 'worklist_getByProfessionnalId', (request) =>
    listOwn(request).map((liste) => describe(request, liste)),
  ),
  coordinationAnswer('GET', 'worklist_getByPatientIdAndProfessionnalId', (request) => {
    const { dossier } = guardDossier(request, request.parameters.patientId);
    return listOwn(request).flatMap((liste) => (liste.patients.has(dossier.id) ? describe(request, liste) : []));
  }),
  coordinationAnswer('GET', 'worklist_getPatients', listPatients),
  coordinationAnswer('POST', 'worklist_create', create),
  coordinationAnswer('POST', 'worklist_update', update),
  coordinationAnswer('POST', 'worklist_remove', (request) => {
    const listes = listesOf(request);
    // guardListe throws before splice runs, so a refused request removes no list.
    listes.splice(listes.indexOf(guardListe(request, readFields(request).workListId, 'owner')), 1);
    return true;
  }),
  coordinationAnswer('POST', 'worklist_removeProfessional', removeMember),
  coordinationAnswer('POST', 'worklist_addPatient', addPatients),
  coordinationAnswer('POST', 'worklist_removePatientById', (request) => {
    const { workListId, patientId } = readFields(request);
    // The answer is the result of Map.delete: false when the patient wasn't in the list.
    return guardListe(request, workListId, 'member').patients.delete(Number(patientId));
  }),
];
