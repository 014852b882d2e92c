/*
 * Lists, creates, changes and deletes the delegations between two accounts. A relation is
 * directed: the source lends its rights and the target receives them, separately for two domains.
 * A change finds the relation by its pair of ids, checks that the person manages a concerned
 * account, alters the shared list or its entry, and then calls applyRelations for the target. A
 * domain goes from DISABLED to IN_PROGRESS on request, and from there to ENABLED or DISABLED by
 * the answer.
 */
import type { UserRelation } from '@/nimbra/services/UserRelationService.types';
import {
  applyRelations,
  DISABLED,
  ENABLED,
  IN_PROGRESS,
  manages,
  type Relation,
  relationsOf,
} from '../../coordination/relations';
import { staffOf } from '../../coordination/staff';
import { structuresOf } from '../../coordination/users';
import type { Professionnel } from '../../seed/people';
import { readReached } from '../access';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardAccount, refusal } from './guard';

/**
 * In states, index 0 is the delegation of files and index 1 that of discussions. DelegationDomain
 * in moveDomain uses the same numbers, so the order of the pair must not change.
 */
const describe = ({ region }: RegionRequest, relation: Relation): UserRelation => ({
  UserIdSource: Number(relation.source.idTechPs),
  UserIdTarget: Number(relation.target.idTechPs),
  SourceUserFullName: relation.source.libelle,
  TargetUserFullName: relation.target.libelle,
  DossierDelegationState: relation.states[0],
  DiscussionDelegationState: relation.states[1],
  EstFavori: Boolean(relation.isFavourite),
  EstGestionnaire: Boolean(relation.isReferent),
  TargetUserLastConnection: region.presence.describe(relation.target).derniereConsultationMessagerie,
});

/**
 * Accounts are compared as objects, not by id, so readReached must return the very object that the
 * relations hold.
 */
function listAs(request: RegionRequest, side: 'source' | 'target'): Relation[] {
  const account = readReached(request, request.parameters.userId);
  return relationsOf(request).filter((relation) => relation[side] === account);
}

/**
 * The stored ids are strings while describe sends them as numbers, so String() lets a client send
 * back either form.
 */
const find = (request: RegionRequest, source: unknown, target: unknown) =>
  relationsOf(request).find((one) => one.source.idTechPs === String(source) && one.target.idTechPs === String(target));

function readRelation(request: RegionRequest, source: unknown, target: unknown): Relation {
  const relation = find(request, source, target);
  if (!relation) throw refusal(404, 'Relation inconnue.');
  return relation;
}

function guardManager(request: RegionRequest, ...accounts: Professionnel[]): void {
  // Managing one of the given accounts is enough. A caller that passes both sides lets either of
  // them act.
  if (!accounts.some((account) => manages(request, request.person, account))) {
    throw refusal(403, 'Seul le titulaire du compte ou son référent peut faire cela.');
  }
}

/** Changes the state of a delegation, if its present state allows it. */
function moveDomain(request: RegionRequest, relation: Relation, from: number, to: number): true {
  const domain = readFields(request).DelegationDomain;
  if (domain !== 0 && domain !== 1) throw refusal(400, 'Domaine inconnu.');
  // The caller states the state it expects. Once a request has been accepted, the domain is no
  // longer IN_PROGRESS, so a second accept or deny gets 409 and changes nothing.
  if (relation.states[domain] !== from) throw refusal(409, 'Cette délégation a changé entre-temps.');
  relation.states[domain] = to;
  applyRelations(request, relation.target);
  return true;
}

const answerRequest = (state: number) => (request: RegionRequest) => {
  const { UserIdSource, UserIdTarget } = readFields(request);
  const relation = readRelation(request, UserIdSource, UserIdTarget);
  // Only the source side may answer, because its rights are the ones being lent.
  guardManager(request, relation.source);
  return moveDomain(request, relation, IN_PROGRESS, state);
};

function askForDomain(request: RegionRequest) {
  // The roles are swapped in this request: the sender is UserIdSource, but he would receive the
  // rights and so is the target of the relation. That is why the lookup takes the asked account
  // first. The relation must exist already, with the domain DISABLED.
  const { UserIdSource: requester, UserIdTarget: asked } = readFields(request);
  const relation = readRelation(request, asked, requester);
  guardManager(request, relation.target);
  return moveDomain(request, relation, DISABLED, IN_PROGRESS);
}

function create(request: RegionRequest) {
  const { UserIdSource, UserIdTarget } = readFields(request);
  const [source, target] = [UserIdSource, UserIdTarget].map((id) => request.region.people.get(id));
  // An unknown id gives undefined, whose edition doesn't match that of the request, so it is
  // refused here along with accounts of another edition.
  if (source?.edition !== request.edition || target?.edition !== request.edition || source === target) {
    throw refusal(400, 'Une délégation lie deux comptes de la région.');
  }
  guardManager(request, source, target);
  // This follows the guard, so that someone who manages neither account gets 403 whether or not
  // the relation exists.
  if (find(request, UserIdSource, UserIdTarget)) throw refusal(409, 'Cette relation existe déjà.');
  // A user can't give himself the rights of a colleague.
  const state = manages(request, request.person, source) ? ENABLED : DISABLED;
  // When the target's side creates the relation, both domains start DISABLED, and askForDomain can
  // then request them one by one.
  const relation: Relation = { source, target, states: [state, state] };
  relationsOf(request).push(relation);
  applyRelations(request, target);
  return describe(request, relation);
}

function update(request: RegionRequest) {
  const given = readFields(request);
  const relation = readRelation(request, given.UserIdSource, given.UserIdTarget);
  guardManager(request, relation.source);
  const states = [given.DossierDelegationState, given.DiscussionDelegationState] as Relation['states'];
  // Each domain may be switched on or off, or sent back as it is. A pending one can thus stay
  // IN_PROGRESS, but a DISABLED one can't become so here: that takes askForDomain.
  if (states.some((state, domain) => ![ENABLED, DISABLED, relation.states[domain]].includes(state))) {
    throw refusal(400, 'État de délégation invalide.');
  }
  Object.assign(relation, { states, isFavourite: given.EstFavori === true });
  applyRelations(request, relation.target);
  return describe(request, relation);
}

function remove(request: RegionRequest) {
  const { userIdSource, userIdTarget } = readFields(request);
  const relation = readRelation(request, userIdSource, userIdTarget);
  // Either side may end a delegation, unlike in update, where only the source's side may act.
  guardManager(request, relation.source, relation.target);
  const relations = relationsOf(request);
  // The relation was just found in this same list, so indexOf can't give -1, with which splice
  // would remove the last relation.
  relations.splice(relations.indexOf(relation), 1);
  applyRelations(request, relation.target);
  return true;
}

const list = (side: 'source' | 'target') => (request: RegionRequest) =>
  listAs(request, side).map((relation) => describe(request, relation));

/** The people who act for an organisation. Everybody who follows patients may know them. */
function listDelegates(request: RegionRequest): UserRelation[] {
  const structure = structuresOf(request).find(({ idTechPs }) => idTechPs === request.parameters.userId);
  // An id that belongs to no organisation is read as an account, and gives the relations in which
  // it is the source.
  if (!structure) return list('source')(request);
  guardAccount(request);
  return staffOf(request, structure);
}

/**
 * Counts domains, not relations: one relation with both states IN_PROGRESS adds 2.
 */
const countRequests = (request: RegionRequest) =>
  listAs(request, 'source').flatMap(({ states }) => states.filter((state) => state === IN_PROGRESS)).length;

export const relationAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getUserRelations', listDelegates),
  coordinationAnswer('GET', 'userRelation_getUserRelationsCible', list('target')),
  coordinationAnswer('GET', 'userRelation_getDelegationCount', countRequests),
  coordinationAnswer('POST', 'userRelation_createDelegation', create),
  coordinationAnswer('POST', 'userRelation_createOrUpdateUserRelation', update),
  coordinationAnswer('POST', 'userRelation_requestDelegation', askForDomain),
  coordinationAnswer('POST', 'userRelation_acceptDelegation', answerRequest(ENABLED)),
  coordinationAnswer('POST', 'userRelation_denyDelegation', answerRequest(DISABLED)),
  coordinationAnswer('POST', 'userRelation_deleteUserRelation', remove),
];
