import { Animated } from 'react-native';

import { useNativeDriver } from './nativeDriver';

/** Opens a speed dial: `progress` is 0 when it is closed and 1 when it is open. */
export function activeFab(progress: Animated.Value): void {
  Animated.timing(progress, { toValue: 1, duration: 200, useNativeDriver }).start();
}

/** Closes it at once. */
export function resetFab(progress: Animated.Value): void {
  progress.stopAnimation();
  progress.setValue(0);
}
