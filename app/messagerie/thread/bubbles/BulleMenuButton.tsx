import { StyleSheet } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle } from '@/ui/styles/shared';
import { listActions, openMenuEchange } from './menuEchange';

/** Opens a message's menu with a mouse or a keyboard; a finger opens it by holding the message. */
export function BulleMenuButton({ id }: { id: string }) {
  const dispatch = useCommonDispatch();
  const hasActions = useCommonSelector((state) => listActions(state, id).length > 0);
  if (!hasActions) return null;
  return (
    <Touchable
      label="Actions du message"
      drawnSize={32}
      onPress={() => dispatch(openMenuEchange(id))}
      style={styles.button}
    >
      <Glyph name="ellipsis-v" size={16} color="#455a64" />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { ...middle, width: 32, height: 32 } });
