import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import type { User } from '../user/user.types';

/** A user in a list: a recipient of a task, or a member of a group. */
export interface RecipientEntry {
  UserId: number;
  User: User;
}

export const NO_USER = 'Aucun utilisateur n\'a été ajouté. Pour en ajouter un, cliquez sur "+".';

export const toEntry = (User: User): RecipientEntry => ({ UserId: User.Id, User });

export const isUserAdded = (entries: readonly RecipientEntry[], id: Id | null | undefined): boolean =>
  entries.some(({ UserId }) => isSameId(UserId, id));

/** Adds users to the end of a list. A message names those who are already in it. */
export function addUsersToList(entries: readonly RecipientEntry[], users: readonly User[]): RecipientEntry[] {
  const grown = [...entries];
  for (const user of users) {
    if (isUserAdded(grown, user.Id)) showToast("L'utilisateur a déjà été ajouté au groupe");
    else grown.push(toEntry(user));
  }
  return grown;
}
