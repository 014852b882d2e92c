import { _isMSSMessages } from '@/core/config/featureSwitchboard';
import { enumTypeConv } from '@/core/conversationTypes';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { setInfoStatutConnectedUser } from '@/core/store/userConnectionInfosSlice';
import { logError } from '@/platform/log';
import { addMembres, addPresence, getIdTechPs, type Presence, type PsIdentifie, type PsLists } from './presence.rules';
import { ProfessionnelsService } from './ProfessionnelsService';

/** The server needs a moment before it tells of an absence that has just changed. */
const ABSENCE_DELAY = 750;

const END_FAILURE = 'Votre absence n’a pas pu être annulée. Veuillez réessayer.';

/** The lists with the presence of their entries; without it when the server doesn't tell. */
export const updateStatutInList =
  <Personne extends PsIdentifie, Service extends PsIdentifie>(
    lists: PsLists<Personne, Service>,
  ): AppThunk<Promise<PsLists<Personne & Partial<Presence>, Service & Partial<Presence>>>> =>
  async (_dispatch, getState) => {
    const { personnePhysiqueSuggestions: personnes, serviceSuggestions: services } = lists;
    const withMembres = { ...lists, groupeSuggestions: lists.groupeSuggestions?.map(addMembres) };
    try {
      const ids = [...personnes, ...services].flatMap((ps) => getIdTechPs(ps) ?? []);
      const records = (await ProfessionnelsService.getInfosStatut(ids)) ?? [];
      const { IdPsOnlinelist } = getState().conversation;
      return {
        ...withMembres,
        personnePhysiqueSuggestions: addPresence(personnes, records, IdPsOnlinelist),
        serviceSuggestions: addPresence(services, records, IdPsOnlinelist),
      };
    } catch (error) {
      logError('updateStatutInList', error);
      return withMembres;
    }
  };

/** How the connected professional appears to the others. */
export const getUserConnectedInfoStatut = () =>
  plainAction({ name: 'getUserConnectedInfoStatut' }, async (dispatch, getState) => {
    const { messagerie, userConnectionInfos } = getState();
    const { idTechPs } = userConnectionInfos;
    if (!idTechPs) return;
    if (_isMSSMessages() && messagerie.selectedConversation?.type === enumTypeConv.MSS) return;
    const [infos] = (await ProfessionnelsService.getInfosStatut([idTechPs])) ?? [];
    const isStillConnected = isSameId(getState().userConnectionInfos.idTechPs, idTechPs);
    if (infos && isStillConnected) dispatch(setInfoStatutConnectedUser({ ...infos }));
  });

const readAbsenceSoon = (): AppThunk<Promise<void>> => async (dispatch) => {
  await new Promise((resolve) => setTimeout(resolve, ABSENCE_DELAY));
  await dispatch(getUserConnectedInfoStatut());
};

/** Declares an absence of the connected professional; both dates are texts of the server's form. Rejects on failure. */
export const setAbsence =
  (MessageAbsence: string, DateDebutAbsence: string, DateFinAbsence: string): AppThunk<Promise<true | undefined>> =>
  async (dispatch, getState) => {
    const { idTechPs, infoStatutConnectedUser } = getState().userConnectionInfos;
    const id = (infoStatutConnectedUser && getIdTechPs(infoStatutConnectedUser)) || idTechPs;
    if (!id || infoStatutConnectedUser?.isAbsent) return undefined;
    await ProfessionnelsService.setAbsence(id, { MessageAbsence, DateDebutAbsence, DateFinAbsence });
    void dispatch(readAbsenceSoon());
    return true;
  };

/** Ends the absence of the connected professional, or has him declare one. */
export const toggleAbsence = () =>
  plainAction({ name: 'toggleAbsence', failure: END_FAILURE }, async (dispatch, getState) => {
    const { idTechPs, infoStatutConnectedUser } = getState().userConnectionInfos;
    NavigationService.closeDrawer();
    if (!infoStatutConnectedUser?.isAbsent) {
      NavigationService.navigate('Absence');
      return;
    }
    const id = getIdTechPs(infoStatutConnectedUser) ?? idTechPs;
    if (!id) return;
    await ProfessionnelsService.removeAbsence(id);
    await dispatch(readAbsenceSoon());
  });
