import { textMatch } from '@/core/helpers/textMatch';
import { readName } from '@/core/helpers/typed';
import { type Id, isSameId } from '@/core/ids';
import type { UserGroup } from './userGroup.types';

const SHORTEST_SEARCH = 3;

/** Sorts groups by the character codes of their names: capitals first, accented letters last. */
export const sortGroups = (groups: readonly UserGroup[] | null | undefined): UserGroup[] =>
  [...(groups ?? [])].sort((one, other) => {
    const [first, second] = [one.Name ?? '', other.Name ?? ''];
    return Number(first > second) - Number(first < second);
  });

export const isGroupMatch = (group: UserGroup, text: string): boolean =>
  readName(text).length < SHORTEST_SEARCH || textMatch(group, text, 'Name');

export const isAcceptedBy = ({ Sharings }: UserGroup, account: Id | null): boolean =>
  Sharings?.find(({ UserId }) => isSameId(UserId, account))?.Status === 'VALIDE';

export function describeCreator({ CreatorUser: owner, CreatorConnectedUser: author }: UserGroup): string {
  const name = owner?.FullName ?? '';
  return author && !isSameId(author.Id, owner?.Id) ? `${author.FullName} au nom de ${name}` : name;
}
