import { useEffect } from 'react';
import { Animated, useAnimatedValue, useWindowDimensions } from 'react-native';

import { whole } from '../styles/shared';
import type { LayerProps } from './LayerProps';

/**
 * Covers the whole window, for what the root of the app shows.
 * Drawn in place: this system opens no second window beside one that is open or closing.
 */
export function AppLayer({ label, onClose, isSliding = false, children }: LayerProps) {
  const { height } = useWindowDimensions();
  const offset = useAnimatedValue(isSliding ? height : 0);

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
