import type { EndpointKey } from '@/core/config/endpoints';
import { completeNumbers } from '@/core/answers';
import type { Id } from '@/core/ids';
import { coordinationCall, listCall } from './coordinationClient';
import type { UserRelation } from './UserRelationService.types';

const aboutDomain = (key: EndpointKey) => (UserIdSource: Id, UserIdTarget: Id, DelegationDomain: number) =>
  coordinationCall('POST', key, { UserIdSource, UserIdTarget, DelegationDomain }, 'body');

async function askRelations(key: EndpointKey, userId: Id) {
  const response = await listCall<UserRelation>('GET', key, { userId });
  completeNumbers(response.data, 'DossierDelegationState', 'DiscussionDelegationState');
  return response;
}

/** The delegations that a user gives and receives. */
export class UserRelationService {
  /** The users to whom he delegates. */
  GetUserRelations = (userId: Id) => askRelations('user_getUserRelations', userId);

  /** The users who delegate to him. */
  GetUserRelationsCible = (userId: Id) => askRelations('userRelation_getUserRelationsCible', userId);

  createDelegation = (UserIdSource: Id, UserIdTarget: Id) =>
    coordinationCall('POST', 'userRelation_createDelegation', { UserIdSource, UserIdTarget }, 'body');

  createOrUpdateUserRelation = (relation: UserRelation) =>
    coordinationCall('POST', 'userRelation_createOrUpdateUserRelation', relation, 'body');

  requestDelegation = aboutDomain('userRelation_requestDelegation');

  acceptDelegation = aboutDomain('userRelation_acceptDelegation');

  denyDelegation = aboutDomain('userRelation_denyDelegation');

  DeleteUserRelation = (userIdSource: Id, userIdTarget: Id) =>
    coordinationCall('POST', 'userRelation_deleteUserRelation', { userIdSource, userIdTarget });

  /** The number of requests that wait for the user's answer. */
  getDelegationCount = (userId: Id) =>
    coordinationCall<number>('GET', 'userRelation_getDelegationCount', { userId }, 'body');
}
