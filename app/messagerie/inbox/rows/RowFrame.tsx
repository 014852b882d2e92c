/*
 * Draws a row as a native pressable and hands taps, holds and screen-reader actions to the
 * callbacks in its props. The touch is reported as soon as a finger lands, before it is known
 * whether a tap, a hold or a swipe follows.
 */
import { Pressable } from 'react-native';

import { conversationRowStyles } from './conversationRowStyles';
import { HOLD, type RowFrameProps } from './RowFrameProps';

export function RowFrame(props: RowFrameProps) {
  const { label, actions, onAction, onTouch, onPress, onHold, style, children } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityActions={actions}
      onAccessibilityAction={({ nativeEvent }) => onAction(nativeEvent.actionName)}
      delayLongPress={HOLD}
      onLongPress={onHold}
      onPress={onPress}
      onTouchStart={onTouch}
      style={({ pressed }) => [style, pressed && conversationRowStyles.pressed]}
    >
      {children}
    </Pressable>
  );
}
