import type { InfoPs } from '@/api/conversation.types';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import type { RootState } from '@/shell/store/RootState';

/** An account with its own secure-mail address, as the server wants it named. */
export function getInfoPs({ userConnectionInfos }: RootState, idTechPs: AccountId): InfoPs {
  const compte = userConnectionInfos.listeDelegants.find((entry) => isSameId(entry.idTechPs, idTechPs));
  return { idTechPs, emailMSS: compte?.emailMSS ?? undefined };
}

/**
 * Whether messages can be written in the name of an account. The server refuses those for a colleague who shares only his
 * patients' records, or nothing any more.
 */
export const sharesMessages = ({ idTechPs, estDelegueDiscussion }: Delegant, own: Id | null): boolean =>
  Boolean(estDelegueDiscussion) || isSameId(idTechPs, own);
