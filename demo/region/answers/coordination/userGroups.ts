/*
 * Answers requests to read, search, create, change, share and delete user groups. Handlers look a
 * group up in the array from allGroupesOf, alter that array or the group in place, and turn stored
 * groups into the client's shape with describe. They count on allGroupesOf handing out the stored
 * array itself, as a push or splice on a copy would be lost. Create and update share readWritten
 * for their input. Create, update and delete need the CanManageUserGroups right, the last two also
 * ownership, while answering a sharing only needs the account to be among the group's sharings.
 */
import type { UserGroup, UserGroupLists } from '@/nimbra/userGroups/userGroup.types';
import { findUser } from '../../coordination/users';
import { allGroupesOf, createGroupe, type Groupe, groupesOf } from '../../groupes';
import { readReached } from '../access';
import { type Answer, coordinationAnswer, readActing, readFields, type RegionRequest, requireTexts } from '../types';
import { guardAccount, refusal } from './guard';

/**
 * Member ids are computed rather than stored: in group 7 the third member gets 7 * 1000 + 2 =
 * 7002. They follow the position in membres, so removing an earlier member shifts them, and they
 * stay distinct between groups only below 1000 members each.
 */
const describe = (request: RegionRequest, groupe: Groupe): UserGroup => ({
  Id: groupe.id,
  Name: groupe.nom,
  Description: groupe.description ?? null,
  IsActive: groupe.isActive,
  IsPublic: groupe.isPublic,
  CreationDate: groupe.creationDate,
  CreatorUser: findUser(request, groupe.owner),
  CreatorConnectedUser: findUser(request, groupe.author),
  Members: groupe.membres.map((id, index) => ({
    Id: groupe.id * 1000 + index,
    UserGroupId: groupe.id,
    CreationDate: groupe.creationDate,
    UserId: Number(id),
    User: findUser(request, id),
  })),
  Sharings: [...groupe.sharings].map(([id, Status]) => ({ UserId: Number(id), Status, User: findUser(request, id) })),
});

const describeAll = (request: RegionRequest, groupes: Groupe[]) => groupes.map((one) => describe(request, one));

const guardManager = (request: RegionRequest) => guardAccount(request, 'CanManageUserGroups').idTechPs;

function list(request: RegionRequest): UserGroupLists {
  const { idTechPs } = readReached(request, request.parameters.userId);
  // Sharings count here whatever their status, so an unanswered one (null) or a cancelled one is
  // listed too.
  const those = (isKept: (groupe: Groupe) => boolean) => describeAll(request, allGroupesOf(request).filter(isKept));
  return {
    CreatedUserGroups: those(({ owner }) => owner === idTechPs),
    SharedUserGroups: those(({ sharings }) => sharings.has(idTechPs)),
  };
}

/** Searches the groups of the account and the public ones. */
function search(request: RegionRequest): UserGroup[] {
  const own = groupesOf(request.region, readActing(request));
  const name = (request.parameters.name ?? '').toLowerCase();
  // The includes test compares object identity, so groupesOf must return the same objects as
  // allGroupesOf. A group outside the account's own has to be both public and active. Without a
  // name the search text is '', which each offered group contains.
  const offered = allGroupesOf(request).filter((one) => own.includes(one) || (one.isPublic && one.isActive));
  return describeAll(
    request,
    offered.filter(({ nom }) => nom.toLowerCase().includes(name)),
  );
}

function readUserIds(request: RegionRequest, ids: unknown): string[] {
  // One unknown id refuses the whole list, so no partly valid group is stored.
  if (!Array.isArray(ids) || ids.some((id) => !findUser(request, id))) throw refusal(400, 'Utilisateur inconnu.');
  // Ids become strings before the Set removes duplicates, so 12 and "12" count once.
  return [...new Set(ids.map(String))];
}

/** Reads a group. People who have already answered a sharing keep their answer. */
function readWritten(request: RegionRequest, former?: Groupe) {
  // Flags are true only when the body holds the boolean true; a missing flag or the text "true"
  // gives false. For sharings, if 12 had answered VALIDE and SharingIds is now [12, 15], the new
  // map holds 12 as VALIDE and 15 as null. Someone left out of SharingIds loses the stored answer.
  const { IsActive, Description, IsPublic, MemberIds, SharingIds } = readFields(request);
  return {
    nom: requireTexts(request, 'Name').Name,
    description: typeof Description === 'string' ? Description : undefined,
    isActive: IsActive === true,
    isPublic: IsPublic === true,
    membres: readUserIds(request, MemberIds),
    sharings: new Map(readUserIds(request, SharingIds).map((id) => [id, former?.sharings.get(id) ?? null])),
  };
}

function readGroupe(request: RegionRequest): Groupe {
  const groupe = allGroupesOf(request).find(({ id }) => id === Number(readFields(request).UserGroupId));
  if (!groupe) throw refusal(404, 'Ce groupe n’existe pas.');
  return groupe;
}

function readOwnGroupe(request: RegionRequest): Groupe {
  const groupe = readGroupe(request);
  // The group is looked up first, so an unknown id gives 404 before the right or the ownership is
  // tested.
  if (groupe.owner !== guardManager(request)) throw refusal(403, 'Ce groupe n’est pas le vôtre.');
  return groupe;
}

function answerSharing(request: RegionRequest): void {
  const { SharingUserId, Status } = readFields(request);
  const { sharings } = readGroupe(request);
  const { idTechPs } = readReached(request, SharingUserId);
  // Without this test, the set below would add the account as a new sharing instead of changing an
  // existing one.
  if (!sharings.has(idTechPs)) throw refusal(403, 'Ce groupe n’est pas partagé avec vous.');
  if (Status !== 'VALIDE' && Status !== 'ANNULE') throw refusal(400, 'Statut de partage inconnu.');
  sharings.set(idTechPs, Status);
}

export const userGroupAnswers: Answer[] = [
  coordinationAnswer('GET', 'userGroup_getUserGroupsById', list),
  coordinationAnswer('GET', 'userGroup_getValidatedUserGroupsByUserId', (request) =>
    describeAll(request, groupesOf(request.region, readReached(request, request.parameters.userId))),
  ),
  coordinationAnswer('GET', 'userGroup_searchUserGroupsByName', search),
  coordinationAnswer('POST', 'userGroup_createUserGroup', (request) => {
    // The owner is the account being managed, while the author is the connected person; the two
    // can differ. guardManager runs before the body is read.
    const groupe = createGroupe(request, guardManager(request), {
      ...readWritten(request),
      author: request.person.idTechPs,
    });
    allGroupesOf(request).push(groupe);
    return describe(request, groupe);
  }),
  coordinationAnswer('POST', 'userGroup_updateUserGroup', (request) => {
    const groupe = readOwnGroupe(request);
    // readWritten finishes before Object.assign starts, so refused input leaves the group
    // untouched. The former group is passed so that sharing answers survive the update.
    return describe(request, Object.assign(groupe, readWritten(request, groupe)));
  }),
  coordinationAnswer('POST', 'userGroup_updateUserGroupSharingStatus', answerSharing),
  coordinationAnswer('POST', 'userGroup_deleteUserGroup', (request) => {
    const groupes = allGroupesOf(request);
    // readOwnGroupe throws before splice is called, so a refused request removes nothing.
    groupes.splice(groupes.indexOf(readOwnGroupe(request)), 1);
  }),
];
