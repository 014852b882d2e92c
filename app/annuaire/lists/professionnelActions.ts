import { createAction } from '@reduxjs/toolkit';

import type { DestinataireConversation } from '@/api/conversation.types';
import { _isMSSMessages } from '@/core/config/featureSwitchboard';
import { enumTypeConv } from '@/core/conversationTypes';
import { showToast } from '@/core/GenericFunctions';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { createVisit } from '@/core/visit';
import { logError } from '@/platform/log';
import type { StatutConnection } from '../constants';
import { getPicker } from '../pickerVisit';
import { calculStatut, getIdTechPs } from '../presence/presence.rules';
import { ProfessionnelsService } from '../presence/ProfessionnelsService';
import type { Personne, PsEmail, PsSuggestion } from './listes.rules';
import { setPatientHimself, updatePsEmailInList } from './professionnelsSlice';

const account = createVisit();

/** Changes a professional's address in the search results too, which hold the same people. */
export const updatePsEmailInSearchList = createAction<PsEmail>('searchSlice/updatePsEmailInSearchList');

/** Adds their presence to the members of a conversation. Gives an empty list when the server knows none of them. */
export const addStatutInListDestinatairesConversation =
  <Membre extends Pick<DestinataireConversation, 'idTechPs'>>(
    membres: Membre[],
  ): AppThunk<Promise<(Membre & { statut: StatutConnection })[] | undefined>> =>
  async (_dispatch, getState) => {
    const { selectedConversation } = getState().messagerie;
    if (_isMSSMessages() && selectedConversation?.type === enumTypeConv.MSS) return undefined;

    const ids = membres.flatMap(({ idTechPs }) => idTechPs ?? []);
    const infos = await ProfessionnelsService.getInfosStatut(ids);
    if (!infos?.length) return [];
    const byId = new Map(infos.map((record) => [String(getIdTechPs(record)), record]));
    const { IdPsOnlinelist } = getState().conversation;
    return membres.map((membre) => ({
      ...membre,
      statut: calculStatut(byId.get(String(membre.idTechPs)), membre.idTechPs, IdPsOnlinelist),
    }));
  };

const getIdNat = ({ idNatList, idNatPs }: Personne) => (Array.isArray(idNatList) ? idNatList[0] : idNatPs);

/** Creates an account for a professional whom only the national directory knows. */
export const creerPsALaVolee =
  (ps: PsSuggestion, estMorale: boolean): AppThunk<Promise<unknown>> =>
  async () => {
    try {
      return await ProfessionnelsService.createPsOnFly({
        IdentifiantGipCps: estMorale ? ps.idNat : getIdNat(ps),
        Nom: ps.nom,
        Prenom: ps.prenom,
        Email: ps.adresseMSS,
        EstMoral: estMorale,
        IdTechPs: ps.idTechPS,
      });
    } catch (error) {
      logError('creerPsALaVolee', error);
      return undefined;
    }
  };

/** Stores the typed address of a professional. He then becomes a recipient, if the picker is still open. */
export const updateEmailBeforeAddingPSasDestinataire = (
  ps: PsSuggestion,
  email: string,
  addDestinataire: (ps: PsSuggestion) => void,
) =>
  plainAction(
    {
      name: 'updateEmailBeforeAddingPSasDestinataire',
      failure: "Une erreur est survenue lors de enregistrement de l'adresse email.",
    },
    async (dispatch) => {
      const idTechPs = getIdTechPs(ps);
      if (!idTechPs) throw new Error('This professional cannot become a recipient.');
      const picker = getPicker();
      await ProfessionnelsService.updateEmailForPS(idTechPs, email);
      dispatch(updatePsEmailInList({ idTechPs, email }));
      dispatch(updatePsEmailInSearchList({ idTechPs, email }));
      if (picker?.isCurrent()) addDestinataire({ ...ps, email });
      showToast('Email enregistré.');
    },
  );

/** Loads the account that the server uses for the patient in exchanges with patients. */
export const getPatientHimself = () =>
  plainAction({ name: 'getPatientHimself' }, async (dispatch) => {
    const answer = await account.ask('patientHimself', ProfessionnelsService.getPatientHimself());
    if (answer?.value) dispatch(setPatientHimself(answer.value));
  });
