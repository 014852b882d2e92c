import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { setSearchText } from '@/annuaire/patients/fileActiveSlice';
import { dropNulls } from '@/core/dropNulls';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { WorkflowType } from '@/core/workflowTypes';
import { MessagerieService } from '../boites/MessagerieService';
import { initCreateTleFacturation } from '../sollicitation/initCreateTleFacturation';
import { getValidator } from './validators';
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

const SCREENS = {
  'create-conversation': 'CreateConversation',
  'create-courrier-ps': 'CreateCourrierPS',
  'create-mss': 'CreateMSS',
  'create-mss-patient': 'CreateMssPatient',
  'create-teleexpertise': 'CreateTeleexpertise',
  'create-demande-appui': 'CreateDemandeAppui',
} as const;

function showScreen(type: WorkflowType): void {
  if (!(type in SCREENS)) return;
  // A request goes on in a conversation, whose screen must lie right above the inbox.
  if (type === 'create-teleexpertise' || type === 'create-demande-appui') NavigationService.navigate('BoiteReception');
  NavigationService.navigate(SCREENS[type as keyof typeof SCREENS]);
}

/**
 * Gives up the message being written, starts another one and opens its screen. The new record exists when this returns.
 */
export const startWorkflow =
  (start: WorkflowStart): AppThunk =>
  (dispatch, getState) => {
    const { globalStatus, userConnectionInfos } = getState();
    const facts = { idTechPsConnecte: userConnectionInfos.idTechPs, features: globalStatus.toggleFeatureFromServeur };
    dispatch(setSearchText(''));
    dispatch(resetWorkflow());
    dispatch(workflowStarted(facts, start));
    if (start.type === 'create-teleexpertise') void dispatch(initCreateTleFacturation());
    showScreen(start.type);
  };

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
    const { destinataires = [], patient, auteur } = workflowSelectors.current(getState());
    const others = destinataires.flatMap((entry) => getIdTechPs(entry) ?? []).filter((id) => !isSameId(id, auteur));
    const question =
      destinataires.length > 0 || patient
        ? MessagerieService.getSuggestedConversations(others, SUGGESTIONS, auteur, patient?.ippr)
        : Promise.resolve([]);
    const found = await getWorkflowVisit(getState).ask('suggestions', question);
    if (found) dispatch(setExistingConvs(dropNulls(found.value ?? [])));
  });
