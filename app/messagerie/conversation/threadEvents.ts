import { type Id, isSameId } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import type { LiveEvents } from '../live/liveEvents';
import { WebSocketService } from '../live/WebSocketService';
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
  connect: () => {
    const idConversation = getOpening()?.idConversation;
    if (idConversation) WebSocketService.openConversation(idConversation);
    reload();
  },
  'conversation-read': reloadIfOpen,
  /** The only event that announces a message. */
  'conversation-updated': (idConversation) => {
    const opening = getOpening();
    if (!opening || !isSameId(opening.idConversation, idConversation)) return;
    opening.isUnseen = true;
    reload();
  },
  'message-deleted': (idConversation, idEchange) => {
    store.dispatch(onEchangeDeleted(idConversation, idEchange));
  },
  'visio-close': (_room, idConversation) => reloadIfOpen(idConversation),
} satisfies Partial<LiveEvents>;
