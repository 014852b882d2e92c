import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { fill, WHITE } from '../styles/shared';
import { useBottomInset } from './useBottomInset';
import { useKeyboard } from './useKeyboard';

interface BottomSafeAreaWrapperProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Keeps its content clear of the strip that the system keeps at the bottom; the keyboard covers that strip. */
export function BottomSafeAreaWrapper({ children, style }: BottomSafeAreaWrapperProps) {
  const inset = useBottomInset();
  const { isKeyboardShown } = useKeyboard();

  return <View style={[styles.container, { paddingBottom: isKeyboardShown ? 0 : inset }, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  container: { ...fill, backgroundColor: WHITE },
});
