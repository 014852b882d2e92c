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

/** What the inbox and the presence of professionals do about live events. */
export const inboxEvents = {
  /** What happened while the connection was lost was never announced. */
  connect: reloadInbox,
  /** While a conversation is open, the list stands behind it: the change of the unread counters renews it. */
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
    store.dispatch(updateConnectedUsersList(idsTechPs));
  },
} satisfies Partial<LiveEvents>;
