/*
 * Loads, creates, starts and updates the request of the open conversation, and loads the address
 * of its form. Results reach the store as a new donneesSollicitation in the selected conversation
 * or as fields of the form's slice. createSollicitation needs the expert's preferences to be in
 * the store already. Since the user can open another conversation while the server answers, the
 * actions ask through the current opening or workflow visit, or check after the wait that the
 * conversation is still the same.
 */
import type { ConversationDetail, DonneesSollicitation } from '@/api/conversation.types';
import type { TypeUtilisateurSollicitation } from '@/api/v1/SollicitationClient.types';
import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { NOT_SENT } from '../brouillon/brouillon.rules';
import { loadConversationDetail, setConversationDetail } from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import {
  setFormulaireVisible,
  setLinksForSollicitation,
  setPreferencesExpertFormulaire,
  setSollicitationWithForm,
  setUrlFormulaire,
} from '../sollicitation/formulaireExpertSlice';
import { SollicitationService } from '../sollicitation/SollicitationService';
import { setFormulaireProp } from '../workflow/workflowSlice';
import { getWorkflowVisit } from '../workflow/workflowVisit';
import { NO_PREFERENCES } from './expertActions';
import { getAccessMode, toUrlFormulaire } from './formulaire.rules';

const NO_ADDRESS = "Erreur lors de la récupération de l'url du formulaire pellow";
const NO_LINKS = "Erreur lors de la récupération des liens d'informations pour les sollicitations";

/** Changes the open request in the app only, not on the server. */
export const updateDonneesSollicitation =
  (donneesSollicitation: DonneesSollicitation): AppThunk =>
  (dispatch, getState) => {
    // Replaces the request in a copy of the conversation and keeps its other fields. Without an
    // open conversation nothing happens.
    const { selectedConversation: open } = getState().messagerie;
    if (open) dispatch(setConversationDetail({ ...open, donneesSollicitation }));
  };

/** Moves the draft's request to its next state on the server, and stores that state. A failure isn't shown. */
export const updateStatutSollicitation = () =>
  plainAction({ name: 'updateStatutSollicitation' }, async (dispatch, getState) => {
    const { idConversation } = getState().envoiMessage;
    const { idTechPsIdentifie } = getState().userConnectionInfos;
    if (!idConversation || !idTechPsIdentifie) return;
    const etatSollicitation = await SollicitationService.setStatutSollicitation(idTechPsIdentifie, idConversation);
    // Reads the conversation again after the wait: the user may have opened another one, whose
    // request must not get this state. The fresh copy also keeps changes made to the request
    // meanwhile.
    const open = getState().messagerie.selectedConversation;
    if (!etatSollicitation || !open?.donneesSollicitation || !isSameId(open.idConversation, idConversation)) return;
    dispatch(updateDonneesSollicitation({ ...open.donneesSollicitation, etatSollicitation }));
  });

/** Asks for the address of the request's form. There is none before the form has a record. */
function askUrlFormulaire(open: ConversationDetail | null) {
  // Gives undefined if there is nothing to ask, otherwise the result of a server call that has
  // already been made. Callers rely on this difference to stop before they wait. A closed request
  // is opened with mode R, any other with W.
  const demande = open?.donneesSollicitation;
  if (!open || !demande?.idFormulaire) return undefined;
  return SollicitationService.getUrlToOpenPellowForm({
    idTechPsIdentifie: open.idTechPsDelegant,
    idTechPsReceveur: demande.idTechPsReceveur,
    idConversation: open.idConversation,
    idFormulaire: demande.idFormulaire,
    pellowFormAccessMode: getAccessMode(demande),
  });
}

export const getUrlToOpenPellowForm = () =>
  plainAction({ name: 'getUrlToOpenPellowForm', failure: NO_ADDRESS }, async (dispatch, getState) => {
    // The question comes before the address is cleared, so a request without a record leaves the
    // shown address alone.
    const question = askUrlFormulaire(getState().messagerie.selectedConversation);
    if (!question) return;
    // Removes the old form before the new address arrives: what the user typed into it now would be lost.
    dispatch(setUrlFormulaire(''));
    const answer = await getOpening()?.ask('form address', question);
    if (!answer) return;
    // Quotes around the server's text are removed: "abc" becomes abc. A text of just two quotes
    // becomes empty and counts as a failure, and the stored address then stays empty.
    const address = toUrlFormulaire(answer.value);
    if (!address) throw new Error('The server gives the form no address.');
    dispatch(setUrlFormulaire(address));
  });

/** Loads the form's address for a message that is added to the open request. A failure isn't shown. */
export const getUrlToOpenPellowFormInWorkflow = () =>
  plainAction({ name: 'getUrlToOpenPellowFormInWorkflow' }, async (dispatch, getState) => {
    // The opening is taken before the wait, so that the address is dropped if this opening is no
    // longer current when the answer comes.
    const [open, opening] = [getState().messagerie.selectedConversation, getOpening()];
    if (!open) throw new Error('No conversation selected');
    if (!open.donneesSollicitation) throw new Error(`No sollicitation data for conversation ${open.idConvPS}`);
    const question = askUrlFormulaire(open);
    if (!question) throw new Error('The form has no record.');
    const answer = await getWorkflowVisit(getState).ask('form address', question);
    if (!answer || !opening?.isCurrent()) return;
    dispatch(setFormulaireProp({ prop: 'urlFormulaire', value: toUrlFormulaire(answer.value) }));
  });

export const showFormulaire = (): AppThunk => (dispatch) => {
  // Isn't awaited: the form becomes visible even if its address is still being loaded.
  void dispatch(getUrlToOpenPellowForm());
  dispatch(setFormulaireVisible(true));
};

const getPreferencesExpert = (idTechPsReceveur: Id, type: TypeUtilisateurSollicitation) =>
  plainAction({ name: 'getPreferencesExpert', failure: NO_PREFERENCES }, async (dispatch) => {
    const question = SollicitationService.getPreferencesSollicitation(idTechPsReceveur, type);
    const answer = await getOpening()?.ask('preferences', question);
    if (answer) dispatch(setPreferencesExpertFormulaire(answer.value));
  });

const getConfigurationPreferencesSollicitation = () =>
  plainAction({ name: 'getConfigurationPreferencesSollicitation', failure: NO_LINKS }, async (dispatch) => {
    // An absent answer changes nothing. An answer without links stores null, so loadSollicitation
    // asks for them again on its next call.
    const answer = await getOpening()?.ask('links', SollicitationService.getConfigurationPreferencesSollicitation());
    if (answer) dispatch(setLinksForSollicitation(answer.value?.linksPreferencesSollicitation ?? null));
  });

/** Loads the data that the open request still lacks. A form that already has its address keeps it. */
export const loadSollicitation = (): AppThunk => (dispatch, getState) => {
  const { formulaireExpert: known, messagerie } = getState();
  const { type, donneesSollicitation: demande } = messagerie.selectedConversation ?? {};
  if (!demande) return;
  if (!known.linksPreferencesSollicitation) void dispatch(getConfigurationPreferencesSollicitation());
  if (!known.preferencesExpert) {
    // TeleExpertise asks for the preferences of an Expert, another type for those of an
    // EquipeRessource. createSollicitation maps in the opposite direction, so the two must stay in
    // step.
    void dispatch(
      getPreferencesExpert(demande.idTechPsReceveur, type === 'TeleExpertise' ? 'Expert' : 'EquipeRessource'),
    );
  }
  // The flag makes later calls stop here. initSollicitationFormulaire sets the same flag when it
  // stores an address itself.
  if (!demande.idFormulaire || known.isSollicitationWithForm) return;
  dispatch(setSollicitationWithForm(true));
  // A closed request gets the flag but no address here; showFormulaire asks for it when the form
  // is to be shown.
  if (demande.etatSollicitation !== 'Cloturee') void dispatch(getUrlToOpenPellowForm());
};

/** Turns the open conversation into a request, with the record that the form has created. */
export const createSollicitation = (idFormulaire: string | null) =>
  plainAction({ name: 'createSollicitation', failure: NOT_SENT }, async (dispatch, getState) => {
    const { formulaireExpert, messagerie } = getState();
    const { preferencesExpert, numeroSecuriteSocialePatient } = formulaireExpert;
    const [open, opening] = [messagerie.selectedConversation, getOpening()];
    if (!open || !preferencesExpert) throw new Error('Nobody is asked.');
    const created = await SollicitationService.createSollicitation(open.idConversation, {
      idFormulaire,
      idTechPsIdentifie: open.idTechPsDelegant,
      idTechPsReceveur: preferencesExpert.idTechPsExpert,
      modeChatActif: Boolean(preferencesExpert.modeChatActif),
      numeroSecuriteSocialePatient,
      typeSollicitation: preferencesExpert.typeUtilisateurSollicitation === 'Expert' ? 'TeleExpertise' : 'DemandeAppui',
    });
    // The server has answered by now. If the user has left, only the update of the store is
    // dropped, and the action still ends without an error.
    if (!opening?.isCurrent()) return;
    // The server's answer is stored as the request. If it is empty, the conversation is loaded
    // again to get the request, and the action waits for that.
    if (created) dispatch(updateDonneesSollicitation(created));
    else await dispatch(loadConversationDetail(open));
  });

/** Submits the open request to its expert. A failure is shown even if the conversation has been left. */
export const startSollicitation = () =>
  plainAction({ name: 'startSollicitation', failure: NOT_SENT }, async (dispatch, getState) => {
    const [open, opening] = [getState().messagerie.selectedConversation, getOpening()];
    if (!open) return;
    const { idTechPsDelegant, idConversation } = open;
    await SollicitationService.startSollicitation({ idTechPsDelegant, idConversation });
    // The reload fetches the conversation after the start. It isn't awaited, so the action ends
    // without waiting for it.
    if (opening?.isCurrent()) void dispatch(loadConversationDetail(open));
  });
