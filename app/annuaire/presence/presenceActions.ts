import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { setInfoStatutConnectedUser } from '@/core/store/userConnectionInfosSlice';
import { logError } from '@/platform/log';
import { addMembres, addPresence, getIdTechPs, type Presence, type PsIdentifie, type PsLists } from './presence.rules';
import { ProfessionnelsService } from './ProfessionnelsService';

/** After a change of an absence, the server needs this long to tell it, in milliseconds. */
const ABSENCE_DELAY = 750;

const END_FAILURE = 'Votre absence n’a pas pu être annulée. Veuillez réessayer.';

/** Adds their presence to the entries of the lists. They stay without it if the server doesn't give it. */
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

/** Loads the presence of the connected professional, as others see it. */
export const getUserConnectedInfoStatut = () =>
  plainAction({ name: 'getUserConnectedInfoStatut' }, async (dispatch, getState) => {
    const { idTechPs } = getState().userConnectionInfos;
    if (!idTechPs) return;
    const [infos] = (await ProfessionnelsService.getInfosStatut([idTechPs])) ?? [];
    const isStillConnected = isSameId(getState().userConnectionInfos.idTechPs, idTechPs);
    if (infos && isStillConnected) dispatch(setInfoStatutConnectedUser({ ...infos }));
  });

/** Reads the absence after a change, also after a failed one: perhaps only the answer was lost. */
const readAbsenceSoon = (): AppThunk<Promise<void>> => async (dispatch) => {
  await new Promise((resolve) => setTimeout(resolve, ABSENCE_DELAY));
  await dispatch(getUserConnectedInfoStatut());
};

/**
 * Declares an absence of the connected professional. Both dates are texts in the server's
 * form. Rejects after a failure.
 */
export const setAbsence =
  (MessageAbsence: string, DateDebutAbsence: string, DateFinAbsence: string): AppThunk<Promise<true | undefined>> =>
  async (dispatch, getState) => {
    const { idTechPs, infoStatutConnectedUser } = getState().userConnectionInfos;
    const id = (infoStatutConnectedUser && getIdTechPs(infoStatutConnectedUser)) || idTechPs;
    if (!id) return undefined;
    const absence = { MessageAbsence, DateDebutAbsence, DateFinAbsence };
    await ProfessionnelsService.setAbsence(id, absence).finally(() => void dispatch(readAbsenceSoon()));
    return true;
  };

/** Ends the professional's absence, or opens the screen that declares one. */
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
    await ProfessionnelsService.removeAbsence(id).finally(() => void dispatch(readAbsenceSoon()));
  });
