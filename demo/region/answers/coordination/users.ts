/*
 * Answers requests for one user, several users, the active ones or the connected account, taking
 * the data from the coordination users. A single unknown id is refused with 404, while unknown ids
 * in a list are dropped without an error.
 */
import { describeProfessionnel, findUser, listUsers } from '../../coordination/users';
import { type Answer, coordinationAnswer, readActing, type RegionRequest } from '../types';
import { refusal } from './guard';

function readUser(request: RegionRequest) {
  const user = findUser(request, request.parameters.idUser);
  if (!user) throw refusal(404, 'Utilisateur inconnu.');
  return user;
}

export const userAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getConnectedUser', (request) => describeProfessionnel(request, readActing(request))),
  coordinationAnswer('GET', 'user_getUserById', readUser),
  coordinationAnswer('GET', 'user_getUserByIds', (request) =>
    request.query.getAll('userIds[]').flatMap((id) => findUser(request, id) ?? []),
  ),
  coordinationAnswer('GET', 'user_getActiveUsers', (request) => listUsers(request).filter(({ Enabled }) => Enabled)),
];
