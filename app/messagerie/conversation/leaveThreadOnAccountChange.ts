import { isSameId } from '@/core/ids';
import { afterAccountChange } from '@/core/store/afterAccountChange';
import { closeThread } from './closeThread';
import { getOpening } from './opening';

/**
 * Closes the open thread when the user acts for another account, for example after a tapped notification: the message
 * being written in it would be sent in the name of that account. The message is kept for the next visit.
 */
export const leaveThreadOnAccountChange = afterAccountChange((account, dispatch) => {
  const opening = getOpening();
  if (opening && !isSameId(opening.idTechPsDelegant, account)) dispatch(closeThread());
});
