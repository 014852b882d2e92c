import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useBottomInset } from '../frame/useBottomInset';
import { WHITE } from '../styles/shared';
import { announce } from './announce';

interface ToastProps {
  message: string;
  isError?: boolean;
}

export function Toast({ message, isError = false }: ToastProps) {
  const inset = useBottomInset();

  useEffect(() => announce(message), [message]);

  return (
    <View
      accessible
      role="alert"
      accessibilityLiveRegion="assertive"
      style={[styles.box, isError ? styles.error : [styles.ordinary, { bottom: 20 + inset }]]}
    >
      <Text style={styles.text}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Touches go to what lies under it: a message must not hide the button that was about to be pressed.
  box: { position: 'absolute', right: 20, left: 20, padding: 8, borderRadius: 10, pointerEvents: 'none' },
  ordinary: { backgroundColor: '#111111EE' },
  error: { top: 100, backgroundColor: '#EE0000EE' },
  text: { paddingHorizontal: 10, lineHeight: 20, color: WHITE },
});
