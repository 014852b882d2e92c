import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { alert } from '@/platform/alert';
import { appState } from '@/platform/appState';
import { deleteDocumentTravail } from '../conversation/conversationActions';
import { CREATION_SCREENS } from '../workflow/creationScreens';
import { isUnderWay, listDocumentsTravail } from '../workflow/workflow.rules';
import { startWorkflow } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { dropNonEnvoye, setIsOffering } from '../workflow/workflowSlice';

/**
 * Whether the user can be asked now. The question would disturb him during a call or while he writes another message,
 * which he would have to give up for this one.
 */
const canAsk = (): AppThunk<boolean> => (_dispatch, getState) => {
  const shown = NavigationService.getCurrentRoute();
  const isDisturbing = shown === 'ReceivedCall' || CREATION_SCREENS.some((one) => one === shown);
  return appState.getCurrent() === 'active' && !isDisturbing && !isUnderWay(workflowSelectors.current(getState()));
};

/**
 * Asks what to do with the oldest message that couldn't be sent after its screen was left, then with the next one. Call
 * this whenever the user may have time to answer: an unsettled message is offered again.
 */
export const offerNonEnvoye = (): AppThunk => (dispatch, getState) => {
  const { isOffering, nonEnvoyes } = getState().workflow;
  const unsent = nonEnvoyes?.[0];
  if (!unsent || isOffering || !dispatch(canAsk())) return;
  const connection = visitConnection();
  const settle = (work: () => Promise<boolean>) => async () => {
    if (!connection.isCurrent()) return;
    const isSettled = await work();
    dispatch(setIsOffering(false));
    if (isSettled) dispatch(dropNonEnvoye(unsent));
    dispatch(offerNonEnvoye());
  };
  const giveUp = async () => {
    if (listDocumentsTravail(unsent).length > 0) void dispatch(deleteDocumentTravail(unsent));
    return true;
  };
  // Without `debut`, the whole text counts as typed: the user is asked before he loses it.
  const resume = () => dispatch(startWorkflow({ ...unsent, debut: undefined, sendStatus: undefined }));

  dispatch(setIsOffering(true));
  const subject = unsent.objet || unsent.patient?.libelle;
  const name = subject ? `« ${subject} »` : 'Votre message';
  alert(
    unsent.isPerhapsSent ? 'Message peut-être envoyé' : 'Message non envoyé',
    unsent.isPerhapsSent
      ? `Le serveur n’a pas répondu. ${name} est peut-être déjà envoyé.`
      : `${name} n’a pas pu être envoyé. Voulez-vous reprendre ce message ?`,
    [
      { text: 'Abandonner', style: 'destructive', onPress: () => void settle(giveUp)() },
      { text: 'Reprendre', onPress: () => void settle(resume)() },
    ],
    // On Android another alert closes this one.
    { onDismiss: () => dispatch(setIsOffering(false)) },
  );
};
