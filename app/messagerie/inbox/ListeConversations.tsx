import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import type { RootState } from '@/shell/store/RootState';
import { List } from '@/ui/list/List';
import { fill } from '@/ui/styles/shared';
import { loadConversations } from '../boites/inboxActions';
import { loadMore } from '../boites/loadMore';
import {
  areRowsMissingSelector,
  canReadBoiteSelector,
  conversationKeysSelector,
  conversationsStatusSelector,
} from '../boites/messagerieSelectors';
import { ApercuConversation } from './rows/ApercuConversation';
import { RowMenu } from './rows/RowMenu';
import { ListFooter } from './ListFooter';
import { ListNotice } from './ListNotice';

const { mssPopupTitle, mssPopupMessage } = getAppConfig().labels;
const TEXTS = { loading: 'Chargement des messages…', failed: 'Les messages n’ont pas pu être chargés.' };

/** Whether the mails are missing because none of the shown inboxes has an address. */
function isWithoutMssSelector({ messagerie, userConnectionInfos }: RootState): boolean {
  const { emailMssPsIdentifie, listeDelegants } = userConnectionInfos;
  const others = messagerie.idTechPsCible ? [] : listeDelegants;
  return (
    messagerie.selectedBoite.menu === 'MSS' && !emailMssPsIdentifie && !others.some(({ emailMSS }) => Boolean(emailMSS))
  );
}

interface ListeConversationsProps {
  style?: StyleProp<ViewStyle>;
  /** Whether rows show the date of the last activity; otherwise they show when they were read. */
  triDateDerniereActivite?: boolean;
}

/** The conversations of the selected box, or the reason why there are none. */
export function ListeConversations({ style, triDateDerniereActivite = false }: ListeConversationsProps) {
  const dispatch = useCommonDispatch();
  const keys = useCommonSelector(conversationKeysSelector);
  const status = useCommonSelector(conversationsStatusSelector);
  const isShort = useCommonSelector(({ messagerie }) => messagerie.answeredRows < messagerie.pageSize);
  const canRead = useCommonSelector(canReadBoiteSelector);
  const isWithoutMss = useCommonSelector(isWithoutMssSelector);
  const [held, setHeld] = useState<string | null>(null);
  useFreshRows();

  if (!canRead) {
    return <ListNotice text=" L'utilisateur ne vous a pas donné accès à sa messagerie instantanée. " />;
  }
  if (isWithoutMss) return <ListNotice title={` ${mssPopupTitle}`} text={` ${mssPopupMessage}`} />;
  return (
    <View style={[fill, style]}>
      <List
        items={keys}
        renderItem={(key) => (
          <ApercuConversation
            conversationKey={key}
            triDateDerniereActivite={triDateDerniereActivite}
            onHold={setHeld}
          />
        )}
        isRecycled
        status={status}
        texts={TEXTS}
        onRefresh={() => void dispatch(loadConversations())}
        onEndReached={() => dispatch(loadMore())}
        isShort={isShort}
        footer={<ListFooter />}
      />
      {held && <RowMenu conversationKey={held} onClose={() => setHeld(null)} />}
    </View>
  );
}

/** Loads the rows when the selected box has none yet, and again when the app comes back to the front. */
function useFreshRows(): void {
  const dispatch = useCommonDispatch();
  const isMissing = useCommonSelector(areRowsMissingSelector);
  useEffect(() => {
    if (isMissing) void dispatch(loadConversations());
  }, [dispatch, isMissing]);
  useEffect(
    () =>
      appState.addListener((state) => {
        if (state === 'active') void dispatch(loadConversations());
      }),
    [dispatch],
  );
}
