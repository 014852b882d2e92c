/*
 * Opens the conversation of a request prepared in the workflow, in one of two ways. Without a form
 * type in the expert's preferences, a conversation is built on the device from the workflow's
 * data, under the id LOCAL. With one, the server first creates the request and gives the
 * conversation's id and the form's address. Both ways close the creation screens, enter the
 * conversation and only then store its data. The way with a form also notes its outcome per
 * workflow, so that a repeated attempt can ask the user first.
 */
import { getTypeByWorkflow } from '@/core/conversationTypes';
import { createDoubts, OFFLINE, orUnanswered } from '@/core/doubts';
import { isConfirmed, showErrorToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import { setDestinataires } from '../brouillon/envoiMessageSlice';
import { LOCAL } from '../boites/conversation.rules';
import { NOT_SENT } from '../brouillon/brouillon.rules';
import {
  setPreferencesExpertFormulaire,
  setSollicitationWithForm,
  setUrlFormulaire,
} from '../sollicitation/formulaireExpertSlice';
import { getShownValues } from '../workflow/demande.rules';
import { renewConversation } from '../conversation/echanges.rules';
import { enterConversation } from '../conversation/enterConversation';
import { setConversationDetail } from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import { closeCreation } from '../workflow/creationScreens';
import { workflowsGuards } from '../workflow/workflow.rules';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { WorkflowService } from '../workflow/WorkflowService';
import { updateChatWorkflowStep } from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';
import { toUrlFormulaire } from './formulaire.rules';

const CHAT = 'Chat';
const PREREQUIS = 'Ceci correspond aux éventuels documents et pré-requis à remplir';

/**
 * Lives as long as the module, so an outcome noted by one call is known to the next call for the
 * same workflow.
 */
const requests = createDoubts();

/**
 * Takes the first character of each part between spaces without changing its case: "Centre
 * Hospitalier" gives CH, and a double space adds nothing. Array.from keeps a character made of two
 * code units whole, where part[0] would give half of it.
 */
const getInitiales = (libelle: string): string =>
  libelle
    .split(' ')
    .map((part) => Array.from(part)[0] ?? '')
    .join('');

/** Opens a conversation with the expert on this device only: its first message creates the request. */
const initSollicitationWithoutFormulaire = () =>
  plainAction({ name: 'initSollicitationWithoutFormulaire', failure: NOT_SENT }, async (dispatch, getState) => {
    const workflow = workflowSelectors.current(getState());
    const { auteur, expert, idWorkflow, type } = workflow;
    const { patient, ins } = getShownValues(workflow);
    if (!auteur || !expert || !type) throw new Error('Nobody is asked.');
    const delegant = getState().userConnectionInfos.listeDelegants.find(({ idTechPs }) => isSameId(idTechPs, auteur));
    const libelle = delegant?.libelle ?? '';
    const receveur = {
      idTechPs: expert.idTechPs,
      libelle: expert.libelle,
      initiales: getInitiales(expert.libelle),
    };
    // The conversation begins with one message that has the expert as its author. The || operator
    // makes an empty text fall back to the default too, not just a missing one.
    const prerequis = {
      idEchange: LOCAL,
      commentaire: expert.preferenceSollicitation.prerequis?.echangeBullePrerequis || PREREQUIS,
      auteur: receveur,
      expediteur: receveur,
      listeDocuments: [],
      dateHeure: new Date().toISOString(),
    };
    const conversation = {
      idConversation: LOCAL,
      idTechPsDelegant: auteur,
      source: CHAT,
      type: getTypeByWorkflow(type),
      patientIppr: patient ? String(patient.ippr) : null,
    };
    const detail = {
      ...conversation,
      listeDestinataires: [{ idTechPs: auteur, libelle, initiales: getInitiales(libelle) }, receveur],
      listeEchanges: [prerequis],
      patient: patient && { idPatient: patient.ippr, libelle: patient.libelle },
    };

    // An unsent text is kept under this key. It appears again in the same request, unless its author, expert or patient
    // has changed.
    const owner = [LOCAL, idWorkflow, auteur, expert.idTechPs, patient?.ippr, ins].join('/');
    closeCreation();
    // Entering starts before the data is stored but is awaited only at the end: the data doesn't
    // wait for it, and its failure still fails this action.
    const entering = dispatch(enterConversation({ ...conversation, owner }));
    // startCreateSollicitation looks for this step to know that the workflow must stay open.
    dispatch(updateChatWorkflowStep('write'));
    dispatch(setPreferencesExpertFormulaire(expert.preferenceSollicitation));
    dispatch(setDestinataires([receveur]));
    dispatch(setConversationDetail(renewConversation(null, detail, { loaded: [0], size: 0 })));
    await entering;
  });

/** Creates the request with the expert's form on the server, and opens its conversation. */
const initSollicitationFormulaire = () =>
  plainAction(
    { name: 'initSollicitationFormulaire', failure: orUnanswered(() => NOT_SENT) },
    async (dispatch, getState) => {
      const workflow = workflowSelectors.current(getState());
      const { auteur, expert, type } = workflow;
      const { patient, ins = '' } = getShownValues(workflow);
      if (!auteur || !expert || !type) throw new Error('Nobody is asked.');
      // Both are taken before the server call, to be compared with after it. An opening that is
      // missing afterwards counts as unchanged.
      const [visit, before] = [getWorkflowVisit(getState), getOpening()];
      const result = await WorkflowService.initSollicitationFormulaire({
        idTechPsAuteur: auteur,
        idTechPsCible: expert.idTechPs,
        ins,
        ippr: patient?.ippr,
        typeSollicitation: workflowsGuards.is.create.teleExpertise(workflow) ? 'TeleExpertise' : 'DemandeAppui',
      });
      if (!result) throw new Error('The server does not say where the request is.');
      // If the user has opened something else during this request, its conversation doesn't open. He finds it in the
      // inbox.
      if (!visit.isCurrent() || (getOpening() ?? before) !== before) return;

      const { idConversation, urlFormulaire } = result;
      closeCreation();
      // Opening a conversation clears the data of the last one: it must come before the new data.
      void dispatch(
        enterConversation({ idConversation, idTechPsDelegant: auteur, source: CHAT, type: getTypeByWorkflow(type) }),
      );
      dispatch(setPreferencesExpertFormulaire(expert.preferenceSollicitation));
      // For this type of form neither the flag nor the address is stored here, only the
      // preferences.
      if (getConfigurationFrontSelector(getState())?.conversations?.form?.typeFormulaire === 'Nimbra') return;
      // loadSollicitation asks for no address while this flag is set, so the one stored next isn't
      // cleared and fetched again.
      dispatch(setSollicitationWithForm(true));
      dispatch(setUrlFormulaire(toUrlFormulaire(urlFormulaire)));
    },
  );

/**
 * Opens the conversation of the prepared request, with the expert's form if he has one. Gives false after a failure.
 */
export const initConvDetailFromWorkflow = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { expert, idWorkflow = '' } = workflowSelectors.current(getState());
  if (!expert?.preferenceSollicitation.idTypeFormulaire) {
    return (await dispatch(initSollicitationWithoutFormulaire())).ok;
  }
  // Comes after the way without a form, which this check therefore doesn't stop.
  if (!getState().globalStatus.hasInternetConnection) {
    dispatch(showErrorToast(OFFLINE));
    return false;
  }
  const visit = getWorkflowVisit(getState);
  const question = requests.getQuestion(idWorkflow);
  // Asks only if an earlier attempt left a question. A refusal, or leaving the workflow while the
  // question is open, gives false before the request is sent.
  if (question && !((await isConfirmed(question)) && visit.isCurrent())) return false;
  const outcome = await dispatch(initSollicitationFormulaire());
  // Noted after a success as well as after a failure, so the next attempt is judged by what really
  // happened.
  requests.note(idWorkflow, outcome);
  return outcome.ok;
};
