import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { keyboard } from '@/platform/keyboard';
import { useSystemInsets } from '../frame/systemInsets';
import { announce } from '../spoken/announce';
import { WHITE } from '../styles/shared';

interface ToastProps {
  message: string;
  isError?: boolean;
}

export function Toast({ message, isError = false }: ToastProps) {
  const { top, right, bottom, left } = useSystemInsets();
  // Often a message tells why a form was refused, while its keyboard is still open.
  const foot = keyboard.getHeight() + bottom + 20;
  const place = { right: right + 20, left: left + 20, ...(isError ? { top: top + 100 } : { bottom: foot }) };

  useEffect(() => announce(message), [message]);

  return (
    <View
      accessible
      role="alert"
      accessibilityLiveRegion="assertive"
      style={[styles.box, place, isError ? styles.error : styles.ordinary]}
    >
      <Text style={styles.text}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Touches pass through the message: it must not block a button that somebody is about to press.
  box: { position: 'absolute', padding: 8, borderRadius: 10, pointerEvents: 'none' },
  ordinary: { backgroundColor: '#111111EE' },
  error: { backgroundColor: '#EE0000EE' },
  text: { paddingHorizontal: 10, lineHeight: 20, color: WHITE },
});
