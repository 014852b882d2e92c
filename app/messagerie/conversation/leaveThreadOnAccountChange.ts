import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { afterAccountChange } from '@/core/store/afterAccountChange';
import { getOpening } from './opening';

/**
 * Closes an open thread of the former account when another one is chosen in the patients' tab: the message being written
 * in it would be sent in the name of the next.
 */
export const leaveThreadOnAccountChange = afterAccountChange((account) => {
  const opening = getOpening();
  if (opening && !isSameId(opening.idTechPsDelegant, account)) NavigationService.close(opening.route);
});
