import type { InfoPs } from '@/api/conversation.types';
import { type AccountId, isSameId } from '@/core/ids';
import type { RootState } from '@/shell/store/RootState';

/** An account with its own secure-mail address, as the server wants it named. */
export function getInfoPs({ userConnectionInfos }: RootState, idTechPs: AccountId): InfoPs {
  const compte = userConnectionInfos.listeDelegants.find((entry) => isSameId(entry.idTechPs, idTechPs));
  return { idTechPs, emailMSS: compte?.emailMSS ?? undefined };
}
