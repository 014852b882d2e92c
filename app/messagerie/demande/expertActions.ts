import type { PsSuggestion } from '@/annuaire/lists/listes.rules';
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import type { TypeUtilisateurSollicitation } from '@/api/v1/SollicitationClient.types';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { type EQUIPE_RESSOURCE, TELE_EXPERTISE } from '@/core/workflowTypes';
import { getOpening } from '../conversation/opening';
import { setPreferencesExpertFormulaire } from '../sollicitation/formulaireExpertSlice';
import { SollicitationService } from '../sollicitation/SollicitationService';
import { convertPSToWorkflowDestinataire } from '../workflow/conversions.rules';
import type { Workflow, WorkflowExpert } from '../workflow/workflow.types';
import { startWorkflow } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { resetWorkflowExpert, setWorkflowExpert } from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';

export const NO_PREFERENCES = "Erreur lors de la récupération des préférences de l'expert";

type Picked = Omit<WorkflowExpert, 'preferenceSollicitation'>;

/** Addresses the request to somebody, once his preferences are loaded. Until then it has no expert. */
export const replaceWorkflowExpert = ({ dest, type }: { dest: Picked; type: TypeUtilisateurSollicitation }) =>
  plainAction({ name: 'replaceWorkflowExpert', failure: NO_PREFERENCES }, async (dispatch, getState) => {
    dispatch(resetWorkflowExpert());
    // The store holds the preferences of one expert only, and an open conversation needs them too: they are replaced
    // only when no conversation is open.
    if (!getOpening()) dispatch(setPreferencesExpertFormulaire(null));
    const question = SollicitationService.getPreferencesSollicitation(dest.idTechPs, type);
    const answer = await getWorkflowVisit(getState).ask('expert', question);
    if (!answer) return;
    if (!answer.value) throw new Error('The expert has no preferences.');
    if (!getOpening()) dispatch(setPreferencesExpertFormulaire(answer.value));
    dispatch(setWorkflowExpert({ ...dest, preferenceSollicitation: answer.value }));
  });

/**
 * Makes a person of the directory the expert: of the request being prepared, or of a new one that replaces
 * the message being written.
 */
export const addDestinataireBascule =
  ({
    type,
    ps,
  }: {
    type: typeof TELE_EXPERTISE | typeof EQUIPE_RESSOURCE;
    ps: PsSuggestion;
  }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const idTechPS = getIdTechPs(ps);
    if (!idTechPS) return;
    // The picker of an open conversation can lie above a request that is being prepared. A choice there starts another
    // request.
    const isForRequest = NavigationService.getCurrentRoute() !== 'ChoixDestinataires';
    if (isForRequest && workflowSelectors.current(getState()).type === type) NavigationService.back();
    else if (!(await dispatch(startWorkflow({ type })))) return;
    const dest = convertPSToWorkflowDestinataire({ ...ps, idTechPS });
    void dispatch(replaceWorkflowExpert({ dest, type: type === TELE_EXPERTISE ? 'Expert' : 'EquipeRessource' }));
  };

export const startWorkflowSollicitationFromExpert =
  ({ expert, ...preset }: Omit<Workflow, 'expert' | 'type'> & { expert?: Picked }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isStarted = await dispatch(startWorkflow({ ...preset, type: TELE_EXPERTISE }));
    if (isStarted && expert) await dispatch(replaceWorkflowExpert({ dest: expert, type: 'Expert' }));
  };
