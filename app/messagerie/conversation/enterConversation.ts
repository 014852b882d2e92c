import type { ConversationLight } from '@/api/conversation.types';
import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import { getTypeMessagerieByTypeConv } from '@/core/conversationTypes';
import { type Id, isSameId } from '@/core/ids';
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

/** What is known of a conversation that isn't a row of the inbox. */
export interface ConversationToOpen {
  /** None for a conversation that the server doesn't know yet. */
  idConversation?: Id | null;
  /** The account acted for when it isn't given. */
  idTechPsDelegant?: Id | null;
  source: string;
  type: string;
  sujet?: string;
  patientIppr?: string | null;
  /** Names a conversation that the server doesn't know yet, so that a message which fails in it can come back. */
  owner?: string;
}

const isRow = (ref: ConversationLight | ConversationToOpen): ref is ConversationLight => 'estLue' in ref;

/** Nothing of the conversation before may appear in the next one. */
const forgetConversation = (): AppThunk => (dispatch, getState) => {
  // Mostly all is clear already, and each action has every row of the inbox look at the store.
  const { conversation, messagerie, patientMs, workflow } = getState();
  // The screen of an exchange is still there when a notification opens the next conversation.
  if (messagerie.selectedConversation?.type === 'EchangePatient') dispatch(setInitWithPatient(false));
  dispatch(setConversationDetail(null));
  if (patientMs.selectedPatient) dispatch(setSelectedPatient(null));
  // A request whose first message was being written here ends with it.
  if (workflow.creating?.etape === 'write') dispatch(resetWorkflow());
  dispatch(forgetSollicitation());
  if (conversation.editionSynthese || Object.keys(conversation.selectedEchanges).length > 0) dispatch(resetSynthese());
  if (conversation.menuOpened) dispatch(setMenuOpened(false));
  if (messagerie.editionSujet) dispatch(setEditionSujet(false));
  if (messagerie.showPopupLeave) dispatch(setShowPopupLeave(false));
};

/** Shows a thread on the inbox: two threads never share the one open conversation. */
function showThread(type: string, conversation: ShownConversation): void {
  // A reset would build the inbox again under the thread.
  NavigationService.navigate('BoiteReception');
  NavigationService.navigate({ name: routeForType(type), params: { conversation } });
}

/** The one way into a conversation, from whichever place it is opened. */
export const enterConversation =
  (ref: ConversationLight | ConversationToOpen): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { messagerie, userConnectionInfos } = getState();
    const { idTechPsIdentifie, idTechPs } = userConnectionInfos;
    const { source, type } = ref;
    const idTechPsDelegant = ref.idTechPsDelegant ?? idTechPsIdentifie ?? idTechPs;
    const idConversation = isSameId(ref.idConversation, LOCAL) ? null : (ref.idConversation ?? null);
    if (!idTechPsDelegant) return;

    const key = getConversationKey({ source, idTechPsDelegant, idConversation });
    if (messagerie.selectedConversation && idConversation !== null && getOpening()?.key === key) {
      // What is being written there stays.
      const conversation = openConversationHeaderSelector(getState());
      NavigationService.navigate({ name: routeForType(type), params: { conversation } });
      await dispatch(loadCurrentConversationDetail());
      return;
    }

    const opening = beginOpening(idConversation, key, isRow(ref) ? null : ref.owner);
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

/** The thread's screen has closed. When another conversation was opened in its place, there is nothing to clear. */
export const closeConversation =
  (opening: Opening | null): AppThunk =>
  (dispatch) => {
    if (!endOpening(opening)) return;
    dispatch(forgetConversation());
    dispatch(addEstPartageAndInitBrouillon(null));
  };

/**
 * Gives the open conversation its draft, addressed to its members. Other screens use the draft too: one for choosing
 * recipients may have left somebody in it who isn't a member.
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
