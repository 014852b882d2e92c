import type { ConversationLight } from '../../../api/conversation.types';
import { store } from '../../../core/store/storeReference';
import { logError } from '../../../platform/log';
import { enterConversation } from '../../thread/enterConversation';

export function openConversationFromRow(conversation: ConversationLight): void {
  store.dispatch(enterConversation(conversation)).catch((error: unknown) => logError('enterConversation', error));
}
