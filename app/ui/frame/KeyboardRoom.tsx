import { KeyboardAvoidingView, Platform, type ViewProps } from 'react-native';

import { useKeyboard } from './useKeyboard';

/** Keeps its content above the keyboard. */
export function KeyboardRoom(props: ViewProps) {
  const { isKeyboardShown } = useKeyboard();
  // When the keyboard closes, Android reports a height without the system's bars: the room for them would stay. On iOS
  // the room must go with the keyboard's own movement.
  return <KeyboardAvoidingView {...props} behavior="padding" enabled={Platform.OS === 'ios' || isKeyboardShown} />;
}
