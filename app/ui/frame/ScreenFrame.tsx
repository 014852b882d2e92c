import type { ReactNode } from 'react';
import { Platform, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { COLORS } from '@/core/config/colors';
import { fill, WHITE } from '../styles/shared';
import { KeyboardRoom } from './KeyboardRoom';
import { NO_INSETS, useSystemInsets } from './systemInsets';
import { useKeyboard } from './useKeyboard';

interface ScreenFrameProps {
  children: ReactNode;
}

const STATUS_BAR =
  Platform.OS === 'ios'
    ? ({ color: COLORS.PRIMARY_COLOR, style: 'dark-content' } as const)
    : ({ color: COLORS.PRIMARY_DARKER2_COLOR, style: 'light-content' } as const);

/** The frame around all screens: it keeps them clear of the system's bars and of the keyboard. */
export function ScreenFrame({ children }: ScreenFrameProps) {
  const { top, right, bottom, left } = useSystemInsets();
  const { isKeyboardShown } = useKeyboard();
  // An open keyboard covers the system's bottom bar: no margin is needed for it.
  const margins = { marginRight: right, marginBottom: isKeyboardShown ? 0 : bottom, marginLeft: left };

  return (
    // Android draws the app under the system's bars, and doesn't make its window smaller for the
    // keyboard: this frame does both.
    <KeyboardRoom style={styles.window}>
      <StatusBar barStyle={STATUS_BAR.style} />
      <View style={{ height: top, backgroundColor: STATUS_BAR.color }} />
      <View testID="screens" style={[styles.screens, margins]}>
        {/* The frame has already left room for the system's bars: headers and drawers must not do it again. */}
        <SafeAreaInsetsContext value={NO_INSETS}>{children}</SafeAreaInsetsContext>
      </View>
    </KeyboardRoom>
  );
}

const styles = StyleSheet.create({
  window: { ...fill, backgroundColor: WHITE },
  screens: { ...fill, overflow: 'hidden' },
});
