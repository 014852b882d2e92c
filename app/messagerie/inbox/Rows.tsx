import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { conversationKeysSelector } from '../boites/messagerieSelectors';
import { ApercuConversation } from './rows/ApercuConversation';
import { rowSettingsSelector } from './rows/rowSettings';
import type { Swipe } from './rows/swipe';
import { loadMore } from './loadMore';
import { RowList } from './RowList';

interface RowsProps {
  triDateDerniereActivite: boolean;
  swipe: Swipe;
  onHold: (conversationKey: string) => void;
}

/** Drawn again only when rows come, go or move; each row follows its own record. */
export function Rows(props: RowsProps) {
  const dispatch = useCommonDispatch();
  const keys = useCommonSelector(conversationKeysSelector);
  const settings = useCommonSelector(rowSettingsSelector);
  return (
    <RowList
      keys={keys}
      renderItem={(key) => <ApercuConversation conversationKey={key} settings={settings} {...props} />}
      onEndReached={() => dispatch(loadMore())}
    />
  );
}
