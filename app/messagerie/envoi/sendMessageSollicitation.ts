import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { showToast } from '@/core/GenericFunctions';
import type { Id } from '@/core/ids';
import { visitConnection } from '@/core/store/visitConnection';
import { offerNonEnvoye } from './offerNonEnvoye';
import { deliver, SendingError } from './send';
import { closeCreation } from '../workflow/creationScreens';
import { getShownValues } from '../workflow/demande.rules';
import { workflowsGuards } from '../workflow/workflow.rules';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { WorkflowService } from '../workflow/WorkflowService';
import { addNonEnvoye, failSending, resetWorkflow, startSending } from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';

/** Sends the first message of a request, and opens the conversation that this creates. */
export const sendMessageSollicitation = createAsyncActionGenerator('workflow/states')<string>(
  'send-message-sollicitation',
  async (message, { dispatch, getState }) => {
    const workflow = workflowSelectors.current(getState());
    const { auteur, documentTravail, expert, type } = workflow;
    const { patient, ins } = getShownValues(workflow);
    if (!auteur || !expert || !type) throw new Error('Nobody is asked.');
    const visit = getWorkflowVisit(getState);
    const connection = visitConnection();
    const isTeleExpertise = workflowsGuards.is.create.teleExpertise(workflow);

    const prepare = async () => {
      // Files that were attached in the composer are in the draft's working document: that one is sent.
      const known = getState().envoiMessage.idDocumentTravail || documentTravail?.id;
      const id = known ?? (await WorkflowService.init(type))?.id;
      if (!id) throw new Error('The server gives the document no identifier.');
      return id;
    };
    let isLeft = false;
    const post = async (idDocumentTravail: Id) => {
      const reached = await WorkflowService.sendMessageNewSollicitation({
        idTechPsAuteur: auteur,
        idDocumentTravail,
        idTechPsCible: expert.idTechPs,
        patient: patient?.ippr,
        nir: ins,
        typeSollicitation: isTeleExpertise ? 'TeleExpertise' : 'DemandeAppui',
        message,
      });
      isLeft = !visit.isCurrent();
      return reached;
    };
    dispatch(startSending());
    try {
      await dispatch(deliver({ prepare, post }));
    } catch (error) {
      const isPerhapsSent = workflow.isPerhapsSent || (error instanceof SendingError && error.isPerhapsSent);
      if (visit.isCurrent()) dispatch(failSending({ isPerhapsSent }));
      else if (connection.isCurrent()) {
        // The text is kept in the request's conversation, to which only the request leads.
        dispatch(addNonEnvoye({ ...workflow, type, isPerhapsSent }));
        dispatch(offerNonEnvoye());
      }
      throw error;
    }
    if (visit.isCurrent()) {
      // Another conversation was opened above this one: it stays.
      closeCreation();
      dispatch(resetWorkflow());
    } else if (!isLeft) return;
    // Where the conversation doesn't open, nothing else tells that it was sent.
    showToast('Votre message a bien été envoyé');
  },
);
