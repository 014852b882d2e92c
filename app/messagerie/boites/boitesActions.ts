import { Platform } from 'react-native';

import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import type { Boite } from '@/core/conversationTypes';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppThunk } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { getCountConversationNonLusByMenu, loadConversations } from './inboxActions';
import {
  changeBoite,
  openBoiteReceptionPs,
  setCantPrintMoreMessage,
  setSearchEmpty,
  showSearchBar,
} from './messagerieSlice';
import { WebSocketService } from '../live/WebSocketService';
import { getBoites } from './boites';

/** What a connection starts on. It loads nothing: the inbox screen does. */
export const selectFirstBoite = (): AppThunk => (dispatch) => {
  dispatch(changeBoite(getBoites()[0]));
  dispatch(setCantPrintMoreMessage(false));
};

/** Takes the list back from a patient's record. A list that is shown loads by itself. */
export const leavePatientBoite = (): AppThunk => (dispatch, getState) => {
  if (getState().messagerie.selectedBoite.options?.ippr) dispatch(selectFirstBoite());
};

/** Shows another box. A search stays with the box it was made in. */
export const openBoite =
  (boite: Boite): AppThunk =>
  (dispatch) => {
    dispatch(changeBoite(boite));
    dispatch(showSearchBar(false));
    dispatch(setSearchEmpty(true));
    dispatch(setCantPrintMoreMessage(false));
    void dispatch(loadConversations());
    NavigationService.closeDrawer();
  };

/** Shows the inbox of one account and acts for it; without an identifier, all inboxes and the own account. */
export const changePsBoite =
  (idTechPs: Id | null): AppThunk =>
  (dispatch, getState) => {
    const { idTechPs: ownId, listeDelegants } = getState().userConnectionInfos;
    if (!ownId) return;
    dispatch(setPsIdentifie(idTechPs ?? ownId)).catch((error: unknown) => logError('setPsIdentifie', error));
    dispatch(openBoiteReceptionPs(idTechPs));
    dispatch(setCantPrintMoreMessage(false));
    WebSocketService.openPsInbox(idTechPs ? [idTechPs] : listeDelegants.map((delegant) => delegant.idTechPs));
    void dispatch(getCountConversationNonLusByMenu());
    void dispatch(loadConversations());
    if (Platform.OS !== 'ios') NavigationService.closeDrawer();
  };
