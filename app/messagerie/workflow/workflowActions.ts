import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { setSearchText } from '@/annuaire/patients/fileActiveSlice';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { isSollicitation, type WorkflowType } from '@/core/workflowTypes';
import { alert } from '@/platform/alert';
import { MessagerieService } from '../boites/MessagerieService';
import { initCreateTleFacturation } from '../sollicitation/initCreateTleFacturation';
import { closeCreation, getCreationScreen } from './creationScreens';
import { deleteDocument } from './ensureDocumentTravail';
import { getValidator } from './validators';
import { isBegun, listDocumentsTravail } from './workflow.rules';
import type { Workflow, WorkflowStart } from './workflow.types';
import { workflowSelectors } from './workflowSelectors';
import {
  resetSendStatus,
  resetWorkflow,
  setExistingConvs,
  setValide,
  type SimpleField,
  updateSimpleWorkflowFieldSync,
  workflowStarted,
} from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

const SUGGESTIONS = 10;
const SEND_STATUS_PAUSE = 2500;

const mayGiveUp = ({ objet }: Workflow) =>
  new Promise<boolean>((resolve) =>
    alert('Message non envoyé', `Voulez-vous abandonner ${objet ? `« ${objet} »` : 'le message que vous écriviez'} ?`, [
      { text: 'Annuler', style: 'cancel', onPress: () => resolve(false) },
      { text: 'Abandonner', style: 'destructive', onPress: () => resolve(true) },
    ]),
  );

/**
 * Gives up the message being written, closes its screens and does something else in its place. If its author would lose
 * something, he is asked first. The result is false if he keeps the message.
 */
export const inPlaceOfWorkflow =
  (next: AppThunk<unknown>, wouldLose = isBegun): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const connection = visitConnection();
    const present = workflowSelectors.current(getState());
    if (wouldLose(present) && !((await mayGiveUp(present)) && connection.isCurrent())) return false;

    const left = workflowSelectors.current(getState());
    const { auteur, etape, sendStatus, type } = left;
    closeCreation();
    // The first message of a request is written in a thread that exists for it alone.
    if (etape === 'write') NavigationService.closeAll(['Conversation']);
    dispatch(resetWorkflow());
    // A message that is being sent still needs its working document.
    const documents = sendStatus === 'pending' ? [] : listDocumentsTravail(left);
    if (auteur && type) for (const document of documents) void dispatch(deleteDocument(document, auteur, type));
    dispatch(next);
    return true;
  };

/**
 * Starts a message and opens its screen. The result is false if the author keeps the one that he was writing: add
 * something to the new message only when it is true. Without a question, the new record exists when this returns.
 */
export const startWorkflow = (start: WorkflowStart): AppThunk<Promise<boolean>> =>
  inPlaceOfWorkflow((dispatch, getState) => {
    const { globalStatus, userConnectionInfos } = getState();
    const facts = { idTechPsConnecte: userConnectionInfos.idTechPs, features: globalStatus.toggleFeatureFromServeur };
    dispatch(setSearchText(''));
    dispatch(workflowStarted(facts, start));
    if (start.type === 'create-teleexpertise') void dispatch(initCreateTleFacturation());
    // A request goes on in a conversation, whose screen must lie right above the inbox.
    if (isSollicitation(start.type)) NavigationService.navigate('BoiteReception');
    const screen = getCreationScreen(start.type);
    if (screen) NavigationService.navigate(screen);
  });

export const updateWorkflowField = {
  simple: <Key extends keyof Workflow>(type: WorkflowType | undefined, key: Key, val: Workflow[Key]) =>
    updateSimpleWorkflowFieldSync({ type, key, val } as SimpleField),
};

/** Runs the validator, which says whether the message may be sent as it is. */
export const validateWorkflow = (): AppThunk => (dispatch, getState) => {
  const workflow = workflowSelectors.current(getState());
  if (!workflow.type) return;
  const isValid =
    !workflow.nbTravauxFichiers &&
    getValidator(workflow.type).validate(workflow, getState().userConnectionInfos.listeDelegants);
  if (isValid !== workflow.valide) dispatch(setValide(isValid));
};

/** Clears the result of a sending after a pause, unless another message has been started. */
export const resetSendStatusAfterTimer = (): AppThunk => (dispatch, getState) => {
  const visit = getWorkflowVisit(getState);
  setTimeout(() => visit.isCurrent() && dispatch(resetSendStatus()), SEND_STATUS_PAUSE);
};

/** Looks for existing conversations with the people, or about the patient, of the message being written. */
export const getSuggestedConversations = () =>
  plainAction({ name: 'getSuggestedConversations' }, async (dispatch, getState) => {
    const { destinataires = [], patient, auteur, existingConvs } = workflowSelectors.current(getState());
    // Those found until now are with other people or about another patient: they must not stay if this request fails.
    if (existingConvs?.length) dispatch(setExistingConvs([]));
    const others = destinataires.flatMap((entry) => getIdTechPs(entry) ?? []).filter((id) => !isSameId(id, auteur));
    const question =
      destinataires.length > 0 || patient
        ? MessagerieService.getSuggestedConversations(others, SUGGESTIONS, auteur, patient?.ippr)
        : Promise.resolve([]);
    const found = await getWorkflowVisit(getState).ask('suggestions', question);
    if (found) dispatch(setExistingConvs(found.value));
  });
