import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { shallowEqual } from 'react-redux';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BottomMenu } from '@/ui/menu/BottomMenu';
import { card } from '@/ui/styles/shared';
import { setMenuOpened } from '../../conversation/conversationSlice';
import { entrySelector } from '../../conversation/threadSelectors';
import { isOwn } from './echange.rules';
import { EchangeContent } from './EchangeContent';
import { listActions } from './menuEchange';

/** The menu of a message, below a copy of it. */
export function MenuEchange({ id }: { id: string }) {
  const dispatch = useCommonDispatch();
  const entry = useCommonSelector((state) => entrySelector(state, id));
  const conversation = useCommonSelector(({ messagerie }) => messagerie.selectedConversation);
  const actions = useCommonSelector((state) => listActions(state, id), shallowEqual);
  const close = () => dispatch(setMenuOpened(false));

  // The message may be deleted while its menu is open.
  const isGone = actions.length === 0;
  useEffect(() => {
    if (isGone) dispatch(setMenuOpened(false));
  }, [dispatch, isGone]);
  if (entry?._type !== 'ech' || !conversation || isGone) return null;

  return (
    <BottomMenu
      label="Actions du message"
      onClose={close}
      entries={actions.map(({ title, icon, run }) => ({
        label: title,
        icon,
        onPress: () => dispatch(run(entry)),
      }))}
    >
      <ScrollView style={styles.copy} contentContainerStyle={styles.content}>
        <EchangeContent echange={entry} isAuteur={isOwn(entry, conversation)} />
      </ScrollView>
    </BottomMenu>
  );
}

const styles = StyleSheet.create({
  copy: { ...card, flexGrow: 0 },
  content: { padding: 12 },
});
