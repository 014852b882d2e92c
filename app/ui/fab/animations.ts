import { Animated } from 'react-native';

import { useNativeDriver } from './nativeDriver';

/** Opens the button's menu: `progress` goes from 0 (closed) to 1 (open). */
export function activeFab(progress: Animated.Value): void {
  Animated.timing(progress, { toValue: 1, duration: 200, useNativeDriver }).start();
}

/** Closes the button's menu at once. */
export function resetFab(progress: Animated.Value): void {
  progress.stopAnimation();
  progress.setValue(0);
}
