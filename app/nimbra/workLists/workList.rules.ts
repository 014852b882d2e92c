import { textMatch } from '@/core/helpers/textMatch';
import { type Id, isSameId } from '@/core/ids';
import type { Patient } from '../services/PatientService.types';
import type { WorkList, WorkListPatient, WorkListProfessional } from '../services/WorklistService.types';

type Members = readonly WorkListProfessional[];

export const isListMatch = (list: WorkList, text: string): boolean => textMatch(list, text, 'Title');

export function isPatientMatch({ Patient: patient }: WorkListPatient, text: string): boolean {
  const names = [patient?.LastName, patient?.FirstName, patient?.BirthFirstName, patient?.BirthLastName];
  return textMatch({ names: names.join('') }, text, 'names');
}

export const isInCareCircle = ({ Habilitations }: Patient, account: Id | null): boolean =>
  (Habilitations ?? []).some(
    ({ UserId, IsHabilite, IsRejected, DeletionDateTime, ExpirationDateTime }) =>
      isSameId(UserId, account) &&
      IsHabilite &&
      !IsRejected &&
      !DeletionDateTime &&
      (!ExpirationDateTime || new Date(ExpirationDateTime).getTime() > Date.now()),
  );

export const isOwnedBy = (members: Members | null | undefined, account: Id | null): boolean =>
  members?.some(({ ProfessionalId, IsOwner }) => IsOwner && isSameId(ProfessionalId, account)) ?? false;

export const isLastOwner = (members: Members, member: WorkListProfessional): boolean =>
  Boolean(member.IsOwner) && members.filter(({ IsOwner }) => IsOwner).length <= 1;

export type WorkListMemberRemovalCase = 'DEFAULT' | 'LAST_MEMBER' | 'LAST_OWNER' | 'SELF_AS_MEMBER';

export function getRemovalCase(
  members: Members,
  member: WorkListProfessional,
  account: Id | null,
): WorkListMemberRemovalCase {
  if (isSameId(member.ProfessionalId, account) && !member.IsOwner) return 'SELF_AS_MEMBER';
  if (members.length === 1) return 'LAST_MEMBER';
  return isLastOwner(members, member) ? 'LAST_OWNER' : 'DEFAULT';
}

/** The removed members who are saved on the server, where they must be deleted. Only these have an `Id`. */
export const findRemoved = (before: Members, after: Members): WorkListProfessional[] =>
  before.filter(({ Id }) => Id && !after.some((member) => isSameId(member.Id, Id)));

export const withoutMember = (members: Members, id: Id | null): WorkListProfessional[] =>
  members.filter(({ ProfessionalId }) => !isSameId(ProfessionalId, id));

export const withRole = (members: Members, id: Id, IsOwner: boolean): WorkListProfessional[] =>
  members.map((member) => (isSameId(member.ProfessionalId, id) ? { ...member, IsOwner } : member));

/** Removes repeated members; the first entry of each stays. */
export const withoutRepeats = (members: Members): WorkListProfessional[] =>
  members.filter(
    (member, index) => members.findIndex((one) => isSameId(one.ProfessionalId, member.ProfessionalId)) === index,
  );
