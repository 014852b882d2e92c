import { type Id, isSameId } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import { setNewEchangeReceived } from '../boites/messagerieSlice';
import type { LiveEvents } from '../live/liveEvents';
import { onEchangeDeleted } from './echangeActions';
import { loadCurrentConversationDetail } from './loadConversation';
import { getOpening } from './opening';

const reload = () => void store.dispatch(loadCurrentConversationDetail());

function reloadIfOpen(idConversation: Id): void {
  if (isSameId(getOpening()?.idConversation, idConversation)) reload();
}

/** The live events that change the open conversation. */
export const threadEvents = {
  /** Messages written while the connection was lost are never announced: the conversation is loaded again. */
  connect: reload,
  'conversation-read': reloadIfOpen,
  'conversation-updated': (idConversation) => {
    if (!isSameId(getOpening()?.idConversation, idConversation)) return;
    store.dispatch(setNewEchangeReceived(1));
    reload();
  },
  'message-deleted': (idConversation, idEchange) => {
    store.dispatch(onEchangeDeleted(idConversation, idEchange));
  },
  'visio-close': (_room, idConversation) => reloadIfOpen(idConversation),
} satisfies Partial<LiveEvents>;
