import type { NouvelleConversation } from '@/api/v2/WorkflowClient.types';
import { closesForm } from '@/auth/connection/setPsIdentifie';
import { _isMSSMessages } from '@/core/config/featureSwitchboard';
import { OFFLINE } from '@/core/doubts';
import { showToast } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { setToastErrorMessage } from '@/core/store/eventSlice';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import type { Visit } from '@/core/visit';
import type { WorkflowType } from '@/core/workflowTypes';
import { loadConversations } from '../boites/inboxActions';
import { PERHAPS_SENT } from '../brouillon/brouillon.rules';
import { enterConversation } from '../conversation/enterConversation';
import { showInbox } from '../conversation/showInbox';
import { closeCreation, CREATION_SCREENS, getCreationScreen } from '../workflow/creationScreens';
import { isForgotten, mayHaveArrived } from '../piecesJointes/dernierEnvoi.rules';
import { prepareEnvoi } from '../workflow/prepareEnvoi';
import { FILE_SUBJECT, isCreateWorkflow, isMailType, parseIdConvPs, workflowsGuards } from '../workflow/workflow.rules';
import type { Workflow, WorkflowStart } from '../workflow/workflow.types';
import { updateWorkflowField } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { WorkflowService } from '../workflow/WorkflowService';
import {
  addNonEnvoye,
  clearSentMessage,
  failSending,
  giveUpDocument,
  resetWorkflow,
  setEnvoi,
  startSending,
} from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';
import { offerNonEnvoye } from './offerNonEnvoye';

interface Sending<Answer> {
  post: (workflow: Workflow) => Promise<Answer>;
  success?: string;
  failure: string;
  /**
   * Makes the action that follows the sending. It is skipped if the user has given up the message or started another
   * one.
   */
  finish: (answer: Answer, sent: Workflow) => AppThunk;
}

const SENT = 'Votre message a bien été envoyé';
const NOT_SENT = "Votre message n'a pas pu être envoyé";

/** Adds an empty line and a missing subject to a secure mail before it is sent. */
const completeMail = (): AppThunk => (dispatch, getState) => {
  const { type, message, objet, documents } = workflowSelectors.current(getState());
  if (!isMailType(type)) return;
  if (message && !/^<br\/?>/.test(message)) dispatch(updateWorkflowField.simple(type, 'message', `<br>${message}`));
  if (_isMSSMessages() && !objet && documents?.length) {
    dispatch(updateWorkflowField.simple(type, 'objet', FILE_SUBJECT));
  }
};

/**
 * Sends a message and stores in it which working document was used, and whether it may have arrived: the next attempt
 * may need the same document.
 */
const deliver =
  <Answer>(workflow: WorkflowStart, { post }: Sending<Answer>, visit: Visit): AppThunk<Promise<Answer>> =>
  async (dispatch, getState) => {
    if (!getState().globalStatus.hasInternetConnection) throw new ShownError(OFFLINE);
    const before = { ...workflow };
    const envoi = await dispatch(prepareEnvoi(workflow));
    if (visit.isCurrent()) dispatch(setEnvoi(envoi));
    Object.assign(workflow, envoi);
    try {
      return await post(workflow);
    } catch (error) {
      if (isForgotten(before, envoi.documentTravail.id, error)) {
        Object.assign(workflow, { documentTravail: undefined, dernierEnvoi: undefined });
        if (visit.isCurrent()) dispatch(giveUpDocument(envoi.documentTravail));
      }
      if (!before.isPerhapsSent && !mayHaveArrived(before, envoi.documentTravail.id, error)) throw error;
      workflow.isPerhapsSent = true;
      throw new ShownError(PERHAPS_SENT, { cause: error });
    }
  };

/** Makes an action that sends the message, once. After a failure the message stays complete, ready for another try. */
const createSend =
  <Answer>(isOwn: WorkflowType | ((workflow: Workflow) => boolean), sending: Sending<Answer>) =>
  (): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { success, failure, finish } = sending;
    const asked = workflowSelectors.current(getState());
    const { type } = asked;
    const isOfType = typeof isOwn === 'string' ? type === isOwn : isOwn(asked);
    if (!type || !isOfType || !asked.valide || asked.sendStatus === 'pending') return;
    const visit = getWorkflowVisit(getState);
    const connection = visitConnection();
    dispatch(completeMail());
    dispatch(startSending());
    // Removes the error of the last try, which would look like one of this try.
    dispatch(setToastErrorMessage(null));

    const workflow = { ...workflowSelectors.current(getState()), type };
    const send = () => dispatch(deliver(workflow, sending, visit));
    const outcome = await dispatch(plainAction({ name: `send ${type}`, failure }, send));
    const isLeft = !visit.isCurrent();
    if (!outcome.ok) {
      if (!isLeft) dispatch(failSending(workflow));
      else if (connection.isCurrent() && isCreateWorkflow(type)) {
        dispatch(addNonEnvoye(workflow));
        dispatch(offerNonEnvoye());
      }
      return;
    }
    // The server tells of new unread messages only, and the author has read his own.
    void dispatch(loadConversations());
    const screen = getCreationScreen(type);
    const isCovered = !isLeft && screen !== undefined && NavigationService.isCovered(screen);
    // Opening the new conversation would change the account, and close a form of the patient area without asking.
    const endsHere = isCovered || (!isLeft && !success && closesForm(getState(), asked.auteur));
    // If the new conversation doesn't open, only a toast can say that the message was sent.
    if (success || isLeft || endsHere) showToast(success ?? SENT);
    if (endsHere) dispatch(leaveQuietly());
    else if (!isLeft) dispatch(finish(outcome.value, workflow));
  };

/** Ends a message without opening its conversation: what the user has opened elsewhere stays. */
const leaveQuietly = (): AppThunk => (dispatch) => {
  closeCreation();
  dispatch(resetWorkflow());
};

const leaveForInbox = (): AppThunk => (dispatch) => {
  dispatch(resetWorkflow());
  showInbox();
};

/** After a message that was begun in a patient's record, goes back to that record; otherwise runs `leave`. */
const leaveForRecordOr =
  (leave: AppThunk): AppThunk =>
  (dispatch, getState) => {
    dispatch(resetWorkflow());
    const { globalStatus, messagerie } = getState();
    // A selected box with a patient means that his record was opened from the messaging tab.
    const isInRecord = globalStatus.selectedMainTabRoute === 'Patients' || messagerie.selectedBoite.options?.ippr;
    // A notification may have led from a form above the record to the answered mail: going back would close that form.
    const isFree = NavigationService.listAbove('DetailPatient').every(({ name }) => CREATION_SCREENS.includes(name));
    if (isInRecord && isFree && NavigationService.returnTo('DetailPatient')) return;
    closeCreation();
    dispatch(leave);
  };

export const sendMssPatient = createSend('create-mss-patient', {
  post: WorkflowService.sendMssPatient,
  success: 'Votre message a bien été envoyé à votre destinataire',
  failure: "Une erreur s'est produite lors de l'envoi de votre message.",
  finish: leaveForInbox,
});

export const sendCourrierMSS = createSend('create-mss', {
  post: WorkflowService.sendCourrierMSS,
  success: 'Votre mail sécurisé santé a bien été envoyé',
  failure: "Une erreur s'est produite lors de l'envoi de votre mail sécurisé.",
  finish: () => leaveForRecordOr(showInbox),
});

export const sendCourrierPro = createSend('create-courrier-ps', {
  post: WorkflowService.sendCourrierPs,
  success: 'Votre document a bien été envoyé',
  failure: "Une erreur s'est produite lors de l'envoi de votre document.",
  finish: leaveForInbox,
});

export const sendMessageNewConversation = createSend<NouvelleConversation>('create-conversation', {
  async post(workflow) {
    const created = await WorkflowService.sendMessageNewConv(workflow);
    if (!created) throw new Error('The server does not say where the conversation is.');
    return created;
  },
  failure: NOT_SENT,
  // The conversation is opened as its author, who is a member. The account acted for may not be one.
  finish: (created, { auteur, objet, patient }) =>
    leaveForRecordOr((dispatch) => {
      const known = { type: 'Conversation', sujet: objet, patientIppr: patient && String(patient.ippr) };
      void dispatch(enterConversation({ ...created, ...known, idTechPsDelegant: auteur }));
    }),
});

/**
 * Adds a message to the conversation from which it was started, and prepares the next one. No screen uses this action:
 * answers are sent with `send`.
 */
export const sendMessageConversation = createSend(workflowsGuards.is.chat.edit, {
  post: (workflow) => WorkflowService.sendMessageConv(workflow, parseIdConvPs(workflow.idConvPs ?? '').idConversation),
  failure: NOT_SENT,
  finish: () => (dispatch) => void dispatch(clearSentMessage()),
});
