import type { ShareStatus } from '@/nimbra/services/AttachmentService.types';
import type { Professionnel } from '../seed/people';

/** A document, a note or a form, with its mode of sharing. */
export interface Shared {
  CreatorId?: number | null;
  ShareStatus?: ShareStatus | null;
  SharingUsersIdList?: number[] | null;
}

export const isShareStatus = (value: unknown): value is ShareStatus =>
  value === 'Public' || value === 'Privé' || value === 'Partagé';

/**
 * Whether an account may see something. Private things are hidden even from the delegates of their
 * author, shared ones aren't.
 */
export function canSee(shared: Shared, account: Professionnel, connected: Professionnel): boolean {
  const id = Number(account.idTechPs);
  if (shared.ShareStatus === 'Privé') return shared.CreatorId === id && connected.idTechPs === account.idTechPs;
  if (shared.ShareStatus === 'Partagé')
    return shared.CreatorId === id || Boolean(shared.SharingUsersIdList?.includes(id));
  return true;
}
