import { Platform } from 'react-native';

import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import type { Boite } from '@/core/conversationTypes';
import { type AccountId, asAccount, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { hasWorkAbove } from '@/core/navigation/unsavedWork';
import { afterAccountChange } from '@/core/store/afterAccountChange';
import type { AppThunk } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { getCountConversationNonLusByMenu, loadConversations } from './inboxActions';
import {
  changeBoite,
  openBoiteReceptionPs,
  setCantPrintMoreMessage,
  setSearchEmpty,
  showSearchBar,
} from './messagerieSlice';
import { WebSocketService } from '../live/WebSocketService';
import { isFormulaireOpen, mayActFor } from '../sollicitation/mayCloseFormulaire';
import { BOITE_RECEPTION } from './inbox.rules';

/** Leaves the box of a patient's record, which uses the same list as the inbox, and loads the rows of the inbox. */
export const leavePatientBoite = (): AppThunk => (dispatch, getState) => {
  if (!getState().messagerie.selectedBoite.options?.ippr) return;
  dispatch(changeBoite(BOITE_RECEPTION));
  dispatch(setCantPrintMoreMessage(false));
  void dispatch(loadConversations());
};

/** Shows another box, without the search made in the last one. */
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

/** Loads the chosen inbox, or all of them, and follows what happens there. */
const followInbox = (): AppThunk => (dispatch, getState) => {
  const { idTechPsCible } = getState().messagerie;
  const { listeDelegants } = getState().userConnectionInfos;
  dispatch(setCantPrintMoreMessage(false));
  WebSocketService.openPsInbox(idTechPsCible ? [idTechPsCible] : listeDelegants.map(({ idTechPs }) => idTechPs));
  void dispatch(getCountConversationNonLusByMenu());
  void dispatch(loadConversations());
};

/**
 * Shows the inbox of one account and acts for it. Without an identifier it shows all inboxes and acts
 * for the user's own account.
 */
export const changePsBoite =
  (idTechPs: AccountId | null): AppThunk =>
  (dispatch, getState) => {
    const { idTechPs: own, idTechPsIdentifie } = getState().userConnectionInfos;
    const ownId = asAccount(own);
    if (!ownId) return;
    const account = idTechPs ?? ownId;
    const change = () => {
      dispatch(openBoiteReceptionPs(idTechPs));
      dispatch(setPsIdentifie(account)).catch(logFailure('setPsIdentifie'));
      dispatch(followInbox());
      if (Platform.OS !== 'ios') NavigationService.closeDrawer();
    };
    if (isSameId(account, idTechPsIdentifie) || !(hasWorkAbove() || isFormulaireOpen(getState()))) return change();
    void dispatch(mayActFor(account, 'Compte', 'Changer de compte', 'Changer')).then(
      (isAgreed) => isAgreed && change(),
    );
  };

/** If a single inbox is shown, shows that of the new account after a change, such as a tapped notification. */
export const showInboxOfAccount = afterAccountChange((account, dispatch) =>
  dispatch((_, getState) => {
    const { idTechPsCible } = getState().messagerie;
    if (!account || !idTechPsCible || isSameId(idTechPsCible, account)) return;
    dispatch(openBoiteReceptionPs(account));
    dispatch(followInbox());
  }),
);
