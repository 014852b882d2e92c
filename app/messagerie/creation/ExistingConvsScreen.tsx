import type { ConversationLight } from '@/api/conversation.types';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { useRelativeDate } from '@/core/useRelativeDate';
import { Touchable } from '@/ui/buttons/Touchable';
import { List } from '@/ui/list/List';
import { getConversationKey } from '../boites/inbox.rules';
import { enterConversation } from '../conversation/enterConversation';
import { mayEnterConversation } from '../conversation/mayEnterConversation';
import { getLook } from '../inbox/rows/conversationRowStyles';
import { describeRow, getRowView } from '../inbox/rows/row.rules';
import { RowContent } from '../inbox/rows/RowContent';
import { rowSettingsSelector } from '../inbox/rows/rowSettings';
import { isBegunApartFromChoice } from '../workflow/workflow.rules';
import { inPlaceOfWorkflow } from '../workflow/workflowActions';
import { useWorkflow } from './useWorkflow';

const TEXTS = { empty: 'Aucun conversation existante avec ces participants' };

/** Lists the conversations that could be continued instead of starting a new one. */
export function ExistingConvsScreen() {
  const conversations = useWorkflow('existingConvs');
  if (!conversations) return null;
  return (
    <List
      items={conversations}
      getKey={getConversationKey}
      texts={TEXTS}
      renderItem={(conversation) => <ApercuConversationExistante conversation={conversation} />}
    />
  );
}

function ApercuConversationExistante({ conversation }: { conversation: ConversationLight }) {
  const dispatch = useCommonDispatch();
  const settings = useCommonSelector(rowSettingsSelector);
  const date = useRelativeDate(conversation.dateLecture, 'hour');
  const view = getRowView(conversation, undefined, settings);
  const look = getLook(conversation);

  const open = async () => {
    if (await dispatch(mayEnterConversation(conversation)))
      await dispatch(inPlaceOfWorkflow(enterConversation(conversation), isBegunApartFromChoice));
  };

  return (
    <Touchable
      label={describeRow(conversation, view, date)}
      activeOpacity={0.6}
      onPress={() => void open()}
      style={look.frame}
    >
      <RowContent
        row={conversation}
        view={view}
        look={look}
        date={date}
        isFolder={settings.isFolder}
        isFollowable={false}
      />
    </Touchable>
  );
}
