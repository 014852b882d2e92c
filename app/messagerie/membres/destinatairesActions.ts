import type { Personne, PsSuggestion } from '@/annuaire/lists/listes.rules';
import { creerPsALaVolee } from '@/annuaire/lists/professionnelActions';
import { defaultPsServices, setListProfessionnelsRecherche } from '@/annuaire/lists/professionnelsSlice';
import { generateLabelForPS, type PsToLabel } from '@/annuaire/nomenclature/generateLabelForPS';
import { getPicker } from '@/annuaire/pickerVisit';
import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { ProfessionnelsService } from '@/annuaire/presence/ProfessionnelsService';
import { resetRecherche } from '@/annuaire/search/rechercheProfessionnelSlice';
import { setPsCannotBeAddedId, setPsToEditEmail } from '@/annuaire/search/searchSlice';
import { getAppConfig } from '@/core/config/appConfig';
import {
  _isMailUserToComplete,
  _isMSS,
  _isMSSMessages,
  _isSollicitationEquipe,
  isVorne,
} from '@/core/config/featureSwitchboard';
import { enumTypeConv } from '@/core/conversationTypes';
import { showToast } from '@/core/GenericFunctions';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import {
  ENVOI_DOCUMENT,
  EQUIPE_RESSOURCE,
  NOUVEAU_MSS,
  NOUVEAU_MSS_PATIENT,
  NOUVELLE_CONVERSATION,
} from '@/core/workflowTypes';
import { addDestinatairesToBrouillon, setDestinataires } from '../brouillon/envoiMessageSlice';
import { startWorkflow } from '../workflow/workflowActions';

const NEEDS_MSS = "Pour communiquer avec ce professionnel de santé, vous devez disposer d'une adresse MSSanté active.";

const hasMss = () => _isMSS() || _isMSSMessages();

/**
 * Adds a person of the directory to the draft's recipients. Outside VORNE everybody counts as a user of the service.
 */
export function addDestinataireAR(ps: PsSuggestion, isMSUser: boolean) {
  const { nomPrenom, profession } = generateLabelForPS(ps);
  return addDestinatairesToBrouillon({
    ...ps,
    ...(!isVorne && { profession: ps.Profession as PsToLabel['profession'] }),
    idTechPs: getIdTechPs(ps),
    libelle: ps.libelle || nomPrenom,
    libelleProfession: profession,
    preferencesExpert: ps.teleExpert,
    equipeRessource: ps.equipeResource,
    isMSUser: isMSUser || !isVorne,
  });
}

/** When a person last used the service; undefined for the recipient of a secure mail, who needn't use it. */
export const getDateDerniereConsultForPSIfNotFilled =
  (ps: PsSuggestion, workflowName: string): AppThunk<Promise<string | null | undefined>> =>
  async (_dispatch, getState) => {
    const isMail =
      workflowName === NOUVEAU_MSS || getState().messagerie.selectedConversation?.type === enumTypeConv.MSS;
    if (_isMSSMessages() && isMail) return undefined;
    if (ps.derniereConsultationMessagerie !== undefined) return ps.derniereConsultationMessagerie;
    const id = getIdTechPs(ps);
    const infos = id ? await ProfessionnelsService.getInfosStatut([id]) : null;
    return infos?.[0]?.derniereConsultationMessagerie ?? null;
  };

/**
 * For a person who uses another secure messaging service: turns the message into a mail, and keeps the
 * recipients who have an address.
 */
const turnIntoMail =
  (ps: PsSuggestion): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const present = getState().envoiMessage.destinataires.filter(({ adresseMSS }) => adresseMSS);
    const destinataires = [addDestinataireAR(ps, false).payload, ...present];
    if (!(await dispatch(startWorkflow({ type: NOUVEAU_MSS, destinataires })))) return;
    dispatch(setDestinataires(destinataires));
    showToast(
      `Ce message va prendre la forme d'un email sécurisé car votre correspondant utilise une autre messagerie sécurisée que ${getAppConfig().messages.appName}. Ce message lui sera bien envoyé. Des utilisateurs, préalablement sélectionnés et non compatibles, ont pu être supprimés.`,
    );
  };

const applyRules =
  (ps: Personne, isMSUser: boolean, checkRules: boolean): AppThunk =>
  (dispatch, getState) => {
    const { envoiMessage, search, userConnectionInfos } = getState();
    const add = () => void dispatch(addDestinataireAR(ps, isMSUser));
    const refuse = () => void dispatch(setPsCannotBeAddedId(ps.IdExercice ?? getIdTechPs(ps) ?? null));
    // The members of a group are added one after the other. While the user types an address for one of them, the next
    // one must not replace him in the dialog.
    const askEmail = () => void dispatch(setPsToEditEmail(search.psToEditEmail ?? ps));
    const addOrAskEmail = () => (_isMailUserToComplete() && !isMSUser && !ps.email ? askEmail() : add());
    if (!checkRules) return addOrAskEmail();

    switch (envoiMessage.workflowCurrentName) {
      case NOUVELLE_CONVERSATION:
        if (!hasMss() || isMSUser) return add();
        if (!ps.adresseMSS) return addOrAskEmail();
        return userConnectionInfos.emailMssPsIdentifie ? void dispatch(turnIntoMail(ps)) : showToast(NEEDS_MSS);
      case ENVOI_DOCUMENT:
        if (!envoiMessage.patientIppr) return;
        return ps.adresseMSS || !_isMailUserToComplete() ? add() : refuse();
      case NOUVEAU_MSS:
      case NOUVEAU_MSS_PATIENT:
        return ps.adresseMSS ? add() : refuse();
      case EQUIPE_RESSOURCE:
        if (!_isSollicitationEquipe()) return add();
        return void dispatch(startWorkflow({ type: EQUIPE_RESSOURCE, destinataires: [ps] }));
      default:
        return add();
    }
  };

const NOT_ADDED = 'Ce professionnel n’a pas pu être ajouté. Veuillez réessayer.';

/**
 * Adds a person of the directory, asks for his address first, or refuses him. Nothing happens if the picker closes
 * before the answer comes.
 */
export const ajoutDestinataireFromModuleRecherchePS = (ps: PsSuggestion, checkRules: boolean) =>
  plainAction({ name: 'ajoutDestinataireFromModuleRecherchePS', failure: NOT_ADDED }, async (dispatch, getState) => {
    const question = dispatch(getDateDerniereConsultForPSIfNotFilled(ps, getState().envoiMessage.workflowCurrentName));
    const date = await getPicker()?.ask(`presence of ${getIdTechPs(ps)}`, question);
    if (date) dispatch(applyRules(ps, Boolean(date.value), checkRules));
  });

/**
 * Adds a person to those chosen for the open conversation. In some editions the server is first asked when he last used
 * the service. The result is false when this failed, or when his address must be typed first.
 */
export const chooseMembre =
  (ps: PsSuggestion): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!getPicker()) return false;
    if (hasMss()) {
      void dispatch(creerPsALaVolee(ps, Boolean(ps.estMorale)));
      if (isVorne || _isMailUserToComplete()) {
        const { ok } = await dispatch(ajoutDestinataireFromModuleRecherchePS(ps, false));
        return ok && !getState().search.psToEditEmail;
      }
    }
    dispatch(addDestinataireAR(ps, Boolean(ps.derniereConsultationMessagerie)));
    dispatch(setListProfessionnelsRecherche(defaultPsServices));
    dispatch(resetRecherche());
    return true;
  };
