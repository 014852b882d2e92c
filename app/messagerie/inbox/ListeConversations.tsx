import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import { fill } from '@/ui/styles/shared';
import { loadConversations } from '../boites/inboxActions';
import { RowMenu } from './rows/RowMenu';
import { createSwipe } from './rows/swipe';
import { SwipeArea } from './rows/SwipeArea';
import { ListNotice } from './ListNotice';
import { Rows } from './Rows';

const { mssPopupTitle, mssPopupMessage } = getAppConfig().labels;

interface ListeConversationsProps {
  style?: StyleProp<ViewStyle>;
  /** Rows show their last activity; otherwise when they were read. */
  triDateDerniereActivite?: boolean;
}

/** The conversations of the selected box, or why there are none to see. */
export function ListeConversations({ style, triDateDerniereActivite = false }: ListeConversationsProps) {
  const canAccessRSP = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.canAccessRSP);
  const isWithoutMss = useCommonSelector(
    ({ messagerie, userConnectionInfos }) =>
      messagerie.selectedBoite.menu === 'MSS' && !userConnectionInfos.emailMssPsIdentifie,
  );
  const [swipe] = useState(createSwipe);
  const [held, setHeld] = useState<string | null>(null);
  useFreshRows();

  if (!canAccessRSP) {
    return <ListNotice text=" L'utilisateur ne vous a pas donné accès à sa messagerie instantanée. " />;
  }
  if (isWithoutMss) return <ListNotice title={` ${mssPopupTitle}`} text={` ${mssPopupMessage}`} />;
  return (
    <View style={[fill, style]}>
      <SwipeArea swipe={swipe}>
        <Rows triDateDerniereActivite={triDateDerniereActivite} swipe={swipe} onHold={setHeld} />
      </SwipeArea>
      {held && <RowMenu conversationKey={held} onClose={() => setHeld(null)} />}
    </View>
  );
}

/** A box that nobody has asked for yet asks for itself, and an app that comes back asks again. */
function useFreshRows(): void {
  const dispatch = useCommonDispatch();
  const isMissing = useCommonSelector(
    ({ messagerie: { conversations, isConversationsFetching, hasConversationsFailed } }) =>
      !conversations && !isConversationsFetching && !hasConversationsFailed,
  );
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
