import type { ConversationLight } from '@/api/conversation.types';
import type { AppThunk } from '@/core/store/storeReference';
import { enterConversation } from '../../conversation/enterConversation';

/** What a tap on a row does. */
export const openConversationFromRow = (row: ConversationLight): AppThunk<Promise<void>> => enterConversation(row);
