import type { ConversationLight } from '@/api/conversation.types';
import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import { getTypeMessagerieByTypeConv } from '@/core/conversationTypes';
import { type AccountId, asAccount, type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppThunk } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { addEstPartageAndInitBrouillon } from './bindBrouillon';
import { setDestinatairesOf, setInitWithPatient, setTypeMessagerie } from '../brouillon/envoiMessageSlice';
import { LOCAL } from '../boites/conversation.rules';
import { forgetSollicitation } from '../sollicitation/formulaireExpertSlice';
import { resetWorkflow } from '../workflow/workflowSlice';
import { resetSynthese, setMenuOpened } from './conversationSlice';
import { getConversationKey } from '../boites/inbox.rules';
import { setEditionSujet, setShowPopupLeave } from '../boites/messagerieSlice';
import { marquerCommeLuNonLu } from '../boites/statutActions';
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

const isRow = (ref: ConversationLight | ConversationToOpen): ref is ConversationLight => 'estLue' in ref;

/** Clears the state of the last conversation, so that none of it appears in the next one. */
const forgetConversation = (): AppThunk => (dispatch, getState) => {
  // Dispatches only what has to change: each action makes every row of the inbox read the store again.
  const { conversation, messagerie, patientMs, workflow } = getState();
  // When a notification opens another conversation, the screen of an exchange with a patient may not have closed yet.
  if (messagerie.selectedConversation?.type === 'EchangePatient') dispatch(setInitWithPatient(false));
  dispatch(setConversationDetail(null));
  if (patientMs.selectedPatient) dispatch(setSelectedPatient(null));
  // A request that is still being written here is given up with its conversation.
  if (workflow.creating?.etape === 'write') dispatch(resetWorkflow());
  dispatch(forgetSollicitation());
  if (conversation.editionSynthese || Object.keys(conversation.selectedEchanges).length > 0) dispatch(resetSynthese());
  if (conversation.menuOpened) dispatch(setMenuOpened(false));
  if (messagerie.editionSujet) dispatch(setEditionSujet(false));
  if (messagerie.showPopupLeave) dispatch(setShowPopupLeave(false));
};

/** Opens a thread right above the inbox: the store holds one open conversation, so two threads can't be open. */
function showThread(type: string, conversation: ShownConversation): void {
  // Going back to the inbox keeps it mounted; resetting the stack would build it again.
  NavigationService.navigate('BoiteReception');
  NavigationService.navigate({ name: routeForType(type), params: { conversation } });
}

/** Opens a conversation. Every place of the app uses this function. */
export const enterConversation =
  (ref: ConversationLight | ConversationToOpen): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { messagerie, userConnectionInfos } = getState();
    const { idTechPsIdentifie, idTechPs } = userConnectionInfos;
    const { source, type } = ref;
    const idTechPsDelegant = ref.idTechPsDelegant ?? idTechPsIdentifie ?? asAccount(idTechPs);
    const idConversation = isSameId(ref.idConversation, LOCAL) ? null : (ref.idConversation ?? null);
    if (!idTechPsDelegant) return;

    const key = getConversationKey({ source, idTechPsDelegant, idConversation });
    if (messagerie.selectedConversation && idConversation !== null && getOpening()?.key === key) {
      // The conversation is already open: the message being written in it stays.
      const conversation = openConversationHeaderSelector(getState());
      NavigationService.navigate({ name: routeForType(type), params: { conversation } });
      await dispatch(loadCurrentConversationDetail());
      return;
    }

    const opening = beginOpening(
      { idConversation, idTechPsDelegant, route: routeForType(type), key },
      isRow(ref) ? null : ref.owner,
    );
    dispatch(forgetConversation());
    if (!isSameId(idTechPsDelegant, idTechPsIdentifie)) {
      dispatch(setPsIdentifie(idTechPsDelegant)).catch((error: unknown) => logError('setPsIdentifie', error));
    }
    dispatch(addEstPartageAndInitBrouillon(idConversation));
    dispatch(setTypeMessagerie(getTypeMessagerieByTypeConv(type)));
    showThread(type, ref);
    if (idConversation === null) return;

    WebSocketService.openConversation(idConversation);
    const conversation = { idTechPsDelegant, idConversation, source, type, marquerCommeLu: true };
    const loading = dispatch(loadConversationDetail(conversation));
    if (isRow(ref)) {
      if (!ref.estLue) void dispatch(marquerCommeLuNonLu(ref, true));
      return loading;
    }
    await loading;
    const { selectedConversation: opened } = getState().messagerie;
    if (opened?.estLue === false && getOpening() === opening) void dispatch(marquerCommeLuNonLu(opened, true));
  };

/** Clears a conversation whose screen has closed, unless another one was opened in its place. */
export const closeConversation =
  (opening: Opening | null): AppThunk =>
  (dispatch) => {
    if (!endOpening(opening)) return;
    dispatch(forgetConversation());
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
