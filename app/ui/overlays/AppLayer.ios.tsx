import { useEffect } from 'react';
import { Animated, useAnimatedValue, useWindowDimensions } from 'react-native';

import { keyboard } from '@/platform/keyboard';
import { whole } from '../styles/shared';
import type { LayerProps } from './LayerProps';

/**
 * A layer over the whole window, for the root of the app. It is drawn in place, because iOS opens no second window
 * while another one is open or closing.
 */
export function AppLayer({ label, onClose, isSliding = false, children }: LayerProps) {
  const { height } = useWindowDimensions();
  const offset = useAnimatedValue(isSliding ? height : 0);

  // What is drawn in place stands behind an open keyboard.
  useEffect(() => keyboard.dismiss(), []);

  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: 250, useNativeDriver: true }).start();
  }, [offset]);

  return (
    <Animated.View
      role="dialog"
      accessibilityLabel={label}
      accessibilityViewIsModal
      onAccessibilityEscape={onClose}
      style={[whole, { transform: [{ translateY: offset }] }]}
    >
      {children}
    </Animated.View>
  );
}
