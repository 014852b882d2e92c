import type { PatientConversation } from '@/api/conversation.types';
import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import type { PatientMS } from '@/annuaire/patients/patients.rules';
import { patientMsSelectors } from '@/annuaire/patients/patientMsSelectors';
import { getTypeByWorkflow } from '@/core/conversationTypes';
import { isSameId } from '@/core/ids';
import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import { startBrouillon } from '../conversation/bindBrouillon';
import { setDestinataires } from '../brouillon/envoiMessageSlice';
import { LOCAL } from '../boites/conversation.rules';
import { setUrlFormulaire } from '../sollicitation/formulaireExpertSlice';
import { renewConversation } from '../conversation/echanges.rules';
import { enterConversation } from '../conversation/enterConversation';
import { setConversationDetail } from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import type { WorkflowPatient } from '../workflow/workflow.types';
import { workflowsGuards } from '../workflow/workflow.rules';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { WorkflowService } from '../workflow/WorkflowService';

const generate = createAsyncActionGenerator('sollicitations');

const CHAT = 'Chat';
const PREREQUIS = 'Ceci correspond aux éventuels documents et pré-requis à remplir';
const NOT_STARTED = "Erreur lors de l'envoi du message. Veuillez réessayer.";

const getInitiales = (libelle: string): string =>
  libelle
    .split(' ')
    .map((part) => Array.from(part)[0] ?? '')
    .join('');

/** The followed patient that is selected has all his names, but he may be another one. */
function toPatient({ ippr, libelle }: WorkflowPatient, selected: PatientMS | null): PatientConversation {
  if (!selected || !isSameId(selected.ippr, ippr)) return { idPatient: ippr, libelle };
  const { prenom, prenomNaissance, nom, nomNaissance, sexe, dateNaissance } = selected;
  return { idPatient: ippr, prenom, prenomNaissance, nomUsuel: nom, nomNaissance, sexe, dateNaissance };
}

/** Opens a conversation with the expert on this device: its first message will be the request. */
export const initSollicitationWithoutFormulaire = generate(
  'init-soll-without-form',
  async (_: void, { dispatch, getState }) => {
    const { auteur, expert, patient, type } = workflowSelectors.current(getState());
    if (!auteur || !expert || !type) return;
    const delegant = getState().userConnectionInfos.listeDelegants.find(({ idTechPs }) => isSameId(idTechPs, auteur));
    const libelle = delegant?.libelle ?? '';
    const receveur = {
      idTechPs: expert.idTechPs,
      libelle: expert.libelle,
      initiales: getInitiales(expert.libelle),
    };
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
      patient: patient && toPatient(patient, patientMsSelectors.selected(getState())),
    };

    // What was written to another expert and never sent is not for this one.
    dispatch(startBrouillon(null));
    await dispatch(enterConversation(conversation));
    dispatch(setDestinataires([receveur]));
    if (detail.patient) dispatch(setSelectedPatient(detail.patient));
    dispatch(setConversationDetail(renewConversation(null, detail, { loaded: [0], size: 0 })));
  },
);

/** Has the server open the request with the expert's form, and shows its conversation. */
export const initSollicitationFormulaire = generate(
  'initSollicitationFormulaire',
  async (_: void, { dispatch, getState }) => {
    const workflow = workflowSelectors.current(getState());
    const { auteur, expert, facturation, patient, type } = workflow;
    const opening = getOpening();
    const open = async () => {
      if (!auteur || !expert || !type) throw new Error('Nobody is asked.');
      const isTeleExpertise = workflowsGuards.is.create.teleExpertise(workflow);
      const result = await WorkflowService.initSollicitationFormulaire({
        idTechPsAuteur: auteur,
        idTechPsCible: expert.idTechPs,
        ins: (isTeleExpertise && facturation?.ins) || '',
        ippr: patient?.ippr,
        typeSollicitation: isTeleExpertise ? 'TeleExpertise' : 'DemandeAppui',
      });
      if (!result) throw new Error('The server does not say where the request is.');
      // The person has opened another conversation meanwhile; the request waits in the inbox.
      if (getOpening() !== opening) return { result };

      const { idConversation, urlFormulaire } = result;
      const { typeFormulaire } = getConfigurationFrontSelector(getState())?.conversations?.form ?? {};
      if (typeFormulaire !== 'Nimbra') dispatch(setUrlFormulaire(urlFormulaire));
      const conversation = { idConversation, idTechPsDelegant: auteur, source: CHAT, type: getTypeByWorkflow(type) };
      await dispatch(enterConversation(conversation));
      return { result };
    };
    return valueOrThrow(
      await dispatch(plainAction({ name: 'initSollicitationFormulaire', failure: NOT_STARTED }, open)),
    );
  },
);

/** Opens the conversation of the request being prepared: with the expert's form when he has one. */
export const initConvDetailFromWorkflow = createAsyncActionGenerator('conversation')(
  'initConvDetailFromWorkflow',
  (_: void, { dispatch, getState }) => {
    const { expert } = workflowSelectors.current(getState());
    if (expert?.preferenceSollicitation.idTypeFormulaire) void dispatch(initSollicitationFormulaire());
    else void dispatch(initSollicitationWithoutFormulaire());
  },
);
