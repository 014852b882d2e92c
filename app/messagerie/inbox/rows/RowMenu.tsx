/*
 * Shows the menu of one conversation, looked up in the store by its key, so the menu follows
 * changes to the row while it is open. If the conversation is no longer found, nothing is drawn
 * and the owner is told to close.
 */
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';

import type { ConversationLight } from '@/api/conversation.types';
import { useCommonSelector } from '@/core/store/hooks';
import { BottomMenu } from '@/ui/menu/BottomMenu';
import { WHITE } from '@/ui/styles/shared';
import { conversationSelector } from '../../boites/messagerieSelectors';
import { useMenuEntries } from '../../documents/useMenuEntries';

interface RowMenuProps {
  conversationKey: string;
  onClose: () => void;
}

/** The menu with the actions on a row. */
export function RowMenu({ conversationKey, onClose }: RowMenuProps) {
  const row = useCommonSelector((state) => conversationSelector(state, conversationKey));

  // While the menu is open, a reload may remove its row from the list.
  const isGone = !row;
  // Closing waits for an effect because `onClose` acts on the owner, which must not be changed
  // while this component renders.
  useEffect(() => {
    if (isGone) onClose();
  }, [isGone, onClose]);
  return row ? <OpenMenu row={row} onClose={onClose} /> : null;
}

/**
 * Split off so that `useMenuEntries` runs only with a row that exists; a hook can't be called
 * conditionally in `RowMenu`.
 */
function OpenMenu({ row, onClose }: { row: ConversationLight; onClose: () => void }) {
  const entries = useMenuEntries(row);
  return (
    <BottomMenu label="Actions" entries={entries} onClose={onClose}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {row.titre}
      </Text>
    </BottomMenu>
  );
}

const styles = StyleSheet.create({
  title: {
    alignSelf: 'flex-start',
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    overflow: 'hidden',
    fontSize: 16,
    fontWeight: 'bold',
    backgroundColor: WHITE,
  },
});
