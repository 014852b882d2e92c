import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { WorkflowType } from '@/core/workflowTypes';
import { fill, PALE_GREY } from '@/ui/styles/shared';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { closeWorkflow } from '../conversation/conversationActions';
import { isUnsaved } from '../workflow/workflow.rules';
import type { Workflow } from '../workflow/workflow.types';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { useWorkflow } from './useWorkflow';

interface CreationFrameProps {
  type: WorkflowType;
  /** The blocks of the screen, which scroll. */
  children: ReactNode;
  /** The composer or the button that ends the screen. */
  bottom: ReactNode;
  /** Tells, when the screen closes, whether another screen goes on with the message: it then stays open. */
  isContinued?: (workflow: Workflow) => boolean;
}

/**
 * The frame of every screen that creates a message. It shows only messages of its type, and ends the message when it
 * closes. "Retour" asks before it throws one away.
 */
export function CreationFrame({ type, children, bottom, isContinued }: CreationFrameProps) {
  const dispatch = useCommonDispatch();
  const idWorkflow = useWorkflow('idWorkflow');
  const isOwn = useWorkflow('type') === type;
  const isSending = useWorkflow('sendStatus') === 'pending';

  const hasWork = useCommonSelector((state) => isUnsaved(workflowSelectors.current(state)));
  useUnsavedWork(() => isOwn && hasWork);

  // A closing screen stays mounted for a moment, without the focus. A message that is started then belongs to the next
  // screen.
  const shown = useRef(isOwn ? idWorkflow : undefined);
  useFocusEffect(
    useCallback(() => {
      if (isOwn) shown.current = idWorkflow;
    }, [idWorkflow, isOwn]),
  );
  const close = useEffectEvent(() =>
    dispatch((_, getState) => {
      if (!shown.current || isContinued?.(workflowSelectors.current(getState()))) return;
      void dispatch(closeWorkflow(shown.current));
    }),
  );
  useEffect(() => () => close(), []);

  if (!isOwn) return <View style={styles.screen} />;
  return (
    <View key={idWorkflow} style={styles.screen}>
      <ScrollView keyboardShouldPersistTaps="always" style={styles.blocks}>
        <View style={isSending && styles.leaving}>{children}</View>
      </ScrollView>
      {bottom}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: PALE_GREY },
  blocks: { ...fill, minHeight: 50 },
  // Nothing can be changed while the message is being sent: the change would be shown but not sent.
  leaving: { pointerEvents: 'none', opacity: 0.6 },
});
