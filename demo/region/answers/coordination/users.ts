import { delegationRequestsOf } from '../../coordination/delegationRequests';
import { describeProfessionnel, findUser, listUsers } from '../../coordination/users';
import { readReached } from '../access';
import { type Answer, coordinationAnswer, readActing, readFields, type RegionRequest } from '../types';
import { refusal } from './guard';

function readUser(request: RegionRequest) {
  const user = findUser(request, request.parameters.idUser);
  if (!user) throw refusal(404, 'Utilisateur inconnu.');
  return user;
}

function countRequests(request: RegionRequest): number {
  const { idTechPs } = readReached(request, request.parameters.userId);
  return delegationRequestsOf(request).filter(({ source }) => source === idTechPs).length;
}

export const userAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getConnectedUser', (request) => describeProfessionnel(request, readActing(request))),
  coordinationAnswer('GET', 'user_getUserById', readUser),
  coordinationAnswer('GET', 'user_getUserByIds', (request) =>
    request.query.getAll('userIds[]').flatMap((id) => findUser(request, id) ?? []),
  ),
  coordinationAnswer(
    'POST',
    'userAddresses_getUserAddressesByUserId',
    (request) => findUser(request, readFields(request).userId)?.UserAddresses ?? [],
  ),
  coordinationAnswer('GET', 'user_getActiveUsers', (request) => listUsers(request).filter(({ Enabled }) => Enabled)),
  coordinationAnswer('GET', 'userRelation_getDelegationCount', countRequests),
];
