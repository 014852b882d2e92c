import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '../../../core/store/hooks';
import { Touchable } from '../../../ui/buttons/Touchable';
import { Glyph } from '../../../ui/icons/Glyph';
import { middle } from '../../../ui/styles/shared';
import type { BulleMenuButtonProps } from './BulleMenuButtonProps';
import { listActions, openMenuEchange } from './menuEchange';

/** What holding a message does, for a mouse and a keyboard. */
export function BulleMenuButton({ id, isPointed }: BulleMenuButtonProps) {
  const dispatch = useCommonDispatch();
  const hasActions = useCommonSelector((state) => listActions(state, id).length > 0);
  const [isFocused, setIsFocused] = useState(false);
  if (!hasActions) return null;

  const isShown = isPointed || isFocused;
  return (
    <Touchable
      label="Actions du message"
      drawnSize={32}
      onPress={() => dispatch(openMenuEchange(id))}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      // Out of sight it must not take the touches beside the message.
      style={[styles.button, !isShown && styles.hidden]}
    >
      <Glyph name="ellipsis-v" size={16} color="#455a64" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...middle, alignSelf: 'center', width: 32, height: 32 },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
