import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { onKey } from '@/platform/keys';
import { TOUCH_SIZE } from '../styles/shared';
import { type Label, readLabel } from './label';
import { useTouch } from './useTouch';

type Handed = Omit<PressableProps, 'accessibilityLabel' | 'aria-label' | 'children' | 'hitSlop' | 'style'>;

export interface TouchableProps extends Handed {
  ref?: Ref<View>;
  label: Label;
  children: ReactNode;
  /** The smallest side of the drawing. If it is smaller than a fingertip, the touch area reaches beyond the drawing. */
  drawnSize?: number;
  /** The opacity while it is pressed. */
  activeOpacity?: number;
  /** For something that opens by itself, such as a call or a suggestion: it takes no touch that comes too early. */
  isSudden?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Touchable(props: TouchableProps) {
  const { label, children, drawnSize = TOUCH_SIZE, activeOpacity = 0.2, isSudden, onPress, style, ...handed } = props;
  const name = readLabel(label);
  const press = useTouch(onPress, isSudden);
  const reach = Math.max(0, (TOUCH_SIZE - drawnSize) / 2);

  return (
    <Pressable
      accessibilityRole="button"
      {...(handed.accessibilityRole === 'link' && !handed.disabled && onKey('Enter', press))}
      {...handed}
      accessibilityLabel={name}
      hitSlop={reach}
      onPress={press}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    >
      {/* Browsers ignore `hitSlop`: there this view takes the touches around the drawing. */}
      {reach > 0 && <View style={[styles.reach, { top: -reach, right: -reach, bottom: -reach, left: -reach }]} />}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  reach: { position: 'absolute' },
});
