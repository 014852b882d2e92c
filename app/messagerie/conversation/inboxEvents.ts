import { dropNulls } from '@/core/dropNulls';
import { isSameId } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import { updateConnectedUsersList } from './conversationSlice';
import { getCountConversationNonLusByMenu, loadConversations } from '../boites/inboxActions';
import { deleteEchangeInBr } from '../boites/messagerieSlice';
import type { LiveEvents } from '../live/liveEvents';

const getOnline = () => store.getState().conversation.IdPsOnlinelist;

function reloadInbox(): void {
  void store.dispatch(getCountConversationNonLusByMenu());
  void store.dispatch(loadConversations());
}

/** The live events that change the inbox or the presence of professionals. */
export const inboxEvents = {
  /** Events that happened while the connection was lost are never sent: the inbox is loaded again. */
  connect: reloadInbox,
  /** An open conversation covers the list, which is loaded again when the unread counters change. */
  'conversation-updated': () => {
    if (!store.getState().messagerie.selectedConversation) reloadInbox();
  },
  'conversation-nb-non-lus-changed': () => {
    if (store.getState().userConnectionInfos.idTechPsIdentifie) reloadInbox();
  },
  'message-deleted': (_idConversation, idEchange) => {
    store.dispatch(deleteEchangeInBr(idEchange));
  },
  'user-connected': (idTechPs) => {
    const online = getOnline();
    if (online.some((id) => isSameId(id, idTechPs))) return;
    store.dispatch(updateConnectedUsersList([...online, idTechPs]));
  },
  'user-disconnected': (idTechPs) => {
    const online = getOnline();
    const others = online.filter((id) => !isSameId(id, idTechPs));
    if (others.length < online.length) store.dispatch(updateConnectedUsersList(others));
  },
  'user-list': (idsTechPs) => {
    if (idsTechPs) store.dispatch(updateConnectedUsersList(dropNulls(idsTechPs)));
  },
} satisfies Partial<LiveEvents>;
