/*
 * Starts a prepared request and tidies up the workflow afterwards. startCreateSollicitation marks
 * the workflow as sending, then opens the expert's own tool or goes through
 * initConvDetailFromWorkflow, and brings both ways to one boolean. That result decides whether the
 * billing number is saved, the send status reset or the workflow closed.
 */
import { professionnelsSelectors } from '@/annuaire/lists/professionnelsSelectors';
import { TokenService } from '@/auth/services/TokenService';
import { type AccountId, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import { closeWorkflow } from '../conversation/conversationActions';
import { mayEnterConversation } from '../conversation/mayEnterConversation';
import { showInbox } from '../conversation/showInbox';
import { getShownValues } from '../workflow/demande.rules';
import type { WorkflowExpert } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { resetSendStatus, startSending } from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';
import { saveNumeroFacturation } from './facturationActions';
import { initConvDetailFromWorkflow } from './initSollicitation';
import { fillUrlOutil } from './outil.rules';

const NOT_OPENED = "Une erreur est survenue lors de l'ouverture du lien";

const openExternalUrlSollicitation = ({ expert, auteur }: { expert: WorkflowExpert; auteur: AccountId }) =>
  plainAction({ name: 'openExternalUrlSollicitation', failure: NOT_OPENED }, (_dispatch, getState) => {
    const state = getState();
    const address = fillUrlOutil({
      expert,
      patient: getShownValues(workflowSelectors.current(state)).patient,
      auteur: professionnelsSelectors.listePS(state).find(({ idTechPs }) => isSameId(idTechPs, auteur)),
      connecte: professionnelsSelectors.psConnecte(state),
    });
    return TokenService.openLinkWithTokenIfNeeded(address, false);
  });

/**
 * Starts the prepared request in its expert's way: in his own tool, with his form or as a message. A second press does
 * nothing; after a failure the screen is unchanged.
 */
export const startCreateSollicitation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const workflow = workflowSelectors.current(getState());
  const { auteur, expert, valide, sendStatus, etape } = workflow;
  if (!auteur || !expert || !valide || sendStatus === 'pending' || etape === 'write') return;
  const visit = getWorkflowVisit(getState);
  const hasTool = Boolean(expert.preferenceSollicitation.urlOutil);

  // Comes before the first wait, so that a second press meets the check above.
  dispatch(startSending());
  // A tool opens no conversation in the app, so this question is left out for it.
  if (!hasTool && !(await dispatch(mayEnterConversation({ idTechPsDelegant: auteur }))))
    return void dispatch(resetSendStatus());
  const isStarted = hasTool
    ? (await dispatch(openExternalUrlSollicitation({ expert, auteur }))).ok
    : await dispatch(initConvDetailFromWorkflow());

  // Uses the workflow as it was at the press, not as it is after the waits. The number is saved
  // without waiting for the result, and even if the user has left the screen meanwhile.
  const { numeroRequerant } = getShownValues(workflow);
  const { isFacturationEnabled } = getConfigurationFrontSelector(getState())?.conversations?.form ?? {};
  if (isStarted && numeroRequerant && isFacturationEnabled === true) {
    void dispatch(saveNumeroFacturation({ idTechPsIdentifie: auteur, numFacturation: numeroRequerant }));
  }

  if (!visit.isCurrent()) return;
  // Read again, because the way without a form has set the step to write. Its workflow stays open
  // for the first message, and only the send status is reset.
  const isWritten = workflowSelectors.current(getState()).etape === 'write';
  if (!isStarted || isWritten) return void dispatch(resetSendStatus());
  // Reached once a tool or a form has been opened. Only the tool leaves the user without a
  // conversation to show, hence the inbox.
  void dispatch(closeWorkflow());
  if (hasTool) showInbox();
};
