import { KeyboardAvoidingView, Platform, type ViewProps } from 'react-native';

import { useKeyboard } from './useKeyboard';

/** Keeps its content above the keyboard. */
export function KeyboardRoom(props: ViewProps) {
  const { isKeyboardShown } = useKeyboard();
  // Android reports a wrong height when the keyboard closes, and an empty space would stay: the view is switched off
  // then. On iOS it stays on, so that the space closes together with the keyboard.
  return <KeyboardAvoidingView {...props} behavior="padding" enabled={Platform.OS === 'ios' || isKeyboardShown} />;
}
