import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { afterAccountChange } from '@/core/store/afterAccountChange';
import { CREATION_SCREENS } from '../workflow/creationScreens';
import { getOpening } from './opening';

/**
 * Closes an open thread of the former account, as when a notification leads elsewhere: the message being written in it
 * would be sent in the name of the next. It waits in its conversation.
 */
export const leaveThreadOnAccountChange = afterAccountChange((account) => {
  const opening = getOpening();
  if (opening && !isSameId(opening.idTechPsDelegant, account)) {
    NavigationService.keepOnly(['BoiteReception', ...CREATION_SCREENS]);
  }
});
