import type { ConversationLight } from '@/api/conversation.types';
import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import { getTypeMessagerieByTypeConv } from '@/core/conversationTypes';
import { type AccountId, asAccount, type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppThunk } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { addEstPartageAndInitBrouillon } from './startBrouillon';
import { setDestinatairesOf, setInitWithPatient, setTypeMessagerie } from '../brouillon/envoiMessageSlice';
import { LOCAL } from '../boites/conversation.rules';
import { forgetSollicitation } from '../sollicitation/formulaireExpertSlice';
import { closeCreation } from '../workflow/creationScreens';
import { closeThread, THREAD_SCREENS } from './closeThread';
import { closeWorkflow } from './conversationActions';
import { resetSynthese, setMenuOpened } from './conversationSlice';
import { getConversationKey } from '../boites/inbox.rules';
import { setAtNewest, setEditionSujet, setShowPopupLeave } from '../boites/messagerieSlice';
import { WebSocketService } from '../live/WebSocketService';
import { loadConversationDetail, loadCurrentConversationDetail, setConversationDetail } from './loadConversation';
import { beginOpening, endOpening, getOpening, type Opening } from './opening';
import { toDestinataire } from './people';
import { routeForType, type ShownConversation } from './routeForType';
import { openConversationHeaderSelector } from './threadSelectors';

/** The data for opening a conversation that isn't a row of the inbox. */
export interface ConversationToOpen {
  /** Missing for a conversation that the server doesn't know yet. */
  idConversation?: Id | null;
  /** The account in whose name to open it; by default the present one. */
  idTechPsDelegant?: AccountId | null;
  source: string;
  type: string;
  sujet?: string;
  patientIppr?: string | null;
  /** A key for a conversation that the server doesn't know yet: a message that fails in it is kept under this key. */
  owner?: string;
}

/** Clears the state of the last conversation, so that none of it appears in the next one. */
const forgetConversation = (): AppThunk => (dispatch, getState) => {
  // Dispatches only what has to change: each action makes every row of the inbox read the store again.
  const { conversation, messagerie, patientMs } = getState();
  // The screen of an exchange with a patient resets this flag when it closes. A notification can open the next
  // conversation before that.
  if (messagerie.selectedConversation?.type === 'EchangePatient') dispatch(setInitWithPatient(false));
  dispatch(setConversationDetail(null));
  if (patientMs.selectedPatient) dispatch(setSelectedPatient(null));
  dispatch(forgetSollicitation());
  if (conversation.editionSynthese || Object.keys(conversation.selectedEchanges).length > 0) dispatch(resetSynthese());
  if (conversation.menuOpened) dispatch(setMenuOpened(false));
  if (messagerie.editionSujet) dispatch(setEditionSujet(false));
  if (messagerie.showPopupLeave) dispatch(setShowPopupLeave(false));
};

/**
 * Shows a thread above what is open in messaging, such as the message being created. The store holds one open
 * conversation: the screens of another one close, those of the same one move to the top.
 */
const showThread =
  (type: string, conversation: ShownConversation | null, isOpen = false): AppThunk =>
  (dispatch, getState) => {
    const route = routeForType(type);
    if (isOpen) {
      NavigationService.closeAll(THREAD_SCREENS.filter((name) => name !== route));
      NavigationService.raise(route);
    } else dispatch(closeThread());
    if (!getState().workflow.creating?.type) closeCreation();
    NavigationService.navigate({ name: route, params: { conversation } });
  };

/**
 * Opens a conversation. Every place of the app uses this function. With `recherche`, the text of a search, it opens at
 * the message that was found.
 */
export const enterConversation =
  (ref: ConversationLight | ConversationToOpen, recherche: string | null = null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { messagerie, userConnectionInfos } = getState();
    const { idTechPsIdentifie, idTechPs } = userConnectionInfos;
    const { source, type } = ref;
    const idTechPsDelegant = ref.idTechPsDelegant ?? idTechPsIdentifie ?? asAccount(idTechPs);
    const idConversation = isSameId(ref.idConversation, LOCAL) ? null : (ref.idConversation ?? null);
    if (!idTechPsDelegant) return;

    const key = getConversationKey({ source, idTechPsDelegant, idConversation });
    const present = getOpening();
    if (messagerie.selectedConversation && idConversation !== null && present?.key === key) {
      Object.assign(present, { isKeptUnread: false, isUnseen: true, recherche });
      // The conversation is already open: the message being written in it stays.
      const conversation = openConversationHeaderSelector(getState());
      dispatch(showThread(type, conversation, true));
      if (recherche === null) dispatch(setAtNewest(true));
      await dispatch(loadCurrentConversationDetail());
      return;
    }

    const opening = beginOpening(
      { idConversation, idTechPsDelegant, route: routeForType(type), key, recherche },
      'owner' in ref ? ref.owner : null,
    );
    dispatch(forgetConversation());
    // The thread opens at the message that was found. A mail is shown as a whole.
    if (recherche !== null && opening.route !== 'MSS') dispatch(setAtNewest(false));
    if (!isSameId(idTechPsDelegant, idTechPsIdentifie)) {
      dispatch(setPsIdentifie(idTechPsDelegant)).catch(logFailure('setPsIdentifie'));
    }
    dispatch(addEstPartageAndInitBrouillon(idConversation));
    dispatch(setTypeMessagerie(getTypeMessagerieByTypeConv(type)));
    dispatch(showThread(type, ref));
    if (idConversation === null) return;

    WebSocketService.openConversation(idConversation);
    await dispatch(loadConversationDetail({ idTechPsDelegant, idConversation, source, type }));
  };

/** Clears a conversation whose screen has closed, unless another one was opened in its place. */
export const closeConversation =
  (opening: Opening | null): AppThunk =>
  (dispatch, getState) => {
    if (!endOpening(opening)) return;
    dispatch(forgetConversation());
    // A request that is still being written here ends with its conversation.
    if (getState().workflow.creating?.etape === 'write') void dispatch(closeWorkflow());
    dispatch(addEstPartageAndInitBrouillon(null));
  };

/**
 * Gives the open conversation its draft, with its members as recipients. Other screens use the same draft, and may have
 * left somebody in it who isn't a member.
 */
export const bindBrouillon = (): AppThunk => (dispatch, getState) => {
  const idConversation = getOpening()?.idConversation;
  if (!idConversation) return;
  dispatch(addEstPartageAndInitBrouillon(idConversation));
  const { listeDestinataires } = getState().messagerie.selectedConversation ?? {};
  if (listeDestinataires) {
    dispatch(setDestinatairesOf({ idConversation, destinataires: listeDestinataires.map(toDestinataire) }));
  }
};
