/*
 * Loads the people and numbers with which a tele-expertise is billed, and starts the synthesis
 * that closes it. The actions that call the server run inside plainAction with a message for their
 * failure, and those that load something put it in the expert form's slice. Answers about the open
 * conversation pass through the opening's ask, and nothing is stored when it yields nothing. Of
 * the two finalisation thunks, the second runs the first, then adds the PDF and the chosen
 * billing.
 */
import { ProfessionnelsService } from '@/annuaire/presence/ProfessionnelsService';
import { ApiException } from '@/api/engine/ApiException';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { editerSynthese } from '../conversation/conversationActions';
import { getOpening } from '../conversation/opening';
import {
  setFacturationPsTeleexpertise,
  setFormulairePellowPDF,
  setModeFinalisation,
  setNumFacturationPSIdentifie,
  setPsWithNumeroFacturation,
  setSelectedFacturation,
} from '../sollicitation/formulaireExpertSlice';
import type { FacturationPsTeleexpertise } from '../sollicitation/sollicitation.types';
import { SollicitationService } from '../sollicitation/SollicitationService';
import { type DelegueMorale, listIdsFactures, listMembresFactures, listPsNumeroFacturation } from './facturation.rules';

export const NO_NUMBERS = 'Erreur lors de la récupération des numéros de facturation';
const NO_OWN_NUMBER = 'Erreur lors de la récupération des préférences du PS identifie';
const NO_PDF = 'Erreur lors de la récupération du formulaire pellow en format pdf';
const NOT_SAVED = "Erreur lors de l'enregistrement du numéro de facturation du PS";

/**
 * Each delegate keeps the organisation he was found through, because listPsNumeroFacturation puts
 * its number before his own.
 */
async function askDelegues(fromMorale: Id): Promise<DelegueMorale[]> {
  try {
    const delegues = await ProfessionnelsService.getDelegues(fromMorale);
    return (delegues ?? []).map((delegue) => ({ ...delegue, fromMorale }));
  } catch (error) {
    // The server answers 204 when the account has no number.
    if (ApiException.isApiException(error) && error.status === 204) return [];
    // Another failure ends the whole load, so a list that lacks some of its people is not stored.
    throw error;
  }
}

/** Loads the people who may be billed for the open request, with their billing numbers. */
export const getNumerosFacturation = () =>
  plainAction({ name: 'getNumerosFacturation', failure: NO_NUMBERS }, async (dispatch, getState) => {
    // Read once, before the first wait, so the members stay those of the conversation the numbers
    // are asked for.
    const { selectedConversation: open } = getState().messagerie;
    const membres = open ? listMembresFactures(open) : [];
    const ask = async () => {
      const morales = membres.flatMap(({ EstMorale, idTechPs }) => (EstMorale && idTechPs) || []);
      const delegues = (await Promise.all(morales.map(askDelegues))).flat();
      // Asked only after the delegates are known, since their accounts are among the ids sent.
      const numeros = await SollicitationService.getNumerosFacturation(listIdsFactures(membres, delegues));
      return listPsNumeroFacturation(membres, delegues, numeros ?? {});
    };
    // Without an opening the argument is not evaluated either, so the inner function is not run
    // and no request leaves.
    const answer = await getOpening()?.ask('billing numbers', ask());
    if (answer) dispatch(setPsWithNumeroFacturation(answer.value));
  });

/** Loads the billing number of the account acted for. An answer that comes after a change of account is dropped. */
export const getNumeroFacturationPsIdentifie = () =>
  plainAction({ name: 'getNumeroFacturationPsIdentifie', failure: NO_OWN_NUMBER }, async (dispatch, getState) => {
    const { idTechPsIdentifie: id } = getState().userConnectionInfos;
    if (!id) return;
    const numeros = await SollicitationService.getNumerosFacturation([id]);
    // The account may have changed during the wait: a number asked for 7 must not be stored once 8
    // is identified.
    if (!isSameId(id, getState().userConnectionInfos.idTechPsIdentifie)) return;
    dispatch(setNumFacturationPSIdentifie(numeros?.[id] ?? ''));
  });

export const saveNumeroFacturation = (given: { idTechPsIdentifie: AccountId; numFacturation: string }) =>
  plainAction({ name: 'saveNumeroFacturation', failure: NOT_SAVED }, async () =>
    SollicitationService.saveNumeroFacturation(given.idTechPsIdentifie, given.numFacturation),
  );

const getFichierFormulairePellowFromIdDoc = () =>
  plainAction({ name: 'getFichierFormulairePellowFromIdDoc', failure: NO_PDF }, async (dispatch, getState) => {
    const { idDocumentFomulairePellow: id } = getState().formulaireExpert;
    // Here null means that there is no document to fetch, and the action ends without a message.
    if (id === null) return;
    const answer = await getOpening()?.ask('form pdf', SollicitationService.getFichierFormulairePellowFromIdDoc(id));
    if (answer) dispatch(setFormulairePellowPDF(answer.value));
  });

/** Starts the synthesis with which the open tele-expertise is closed. */
export const beginFinalisation = (): AppThunk => (dispatch) => {
  dispatch(setModeFinalisation(true));
  dispatch(editerSynthese());
};

/** Starts the same synthesis with the chosen billing. */
export const confirmFinalisation =
  (cotation: string, facturation: FacturationPsTeleexpertise): AppThunk =>
  (dispatch) => {
    dispatch(beginFinalisation());
    // Not awaited, so the billing below is stored at once, whether or not the PDF arrives.
    void dispatch(getFichierFormulairePellowFromIdDoc());
    dispatch(setSelectedFacturation(cotation));
    dispatch(setFacturationPsTeleexpertise(facturation));
  };
