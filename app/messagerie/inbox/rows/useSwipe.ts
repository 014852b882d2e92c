import { useLayoutEffect, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type Direction = 'left' | 'right';

/** How far a row must be swiped for the action to run. */
export const REACH = 90;

/** Moves a row with the finger. The movement runs outside React, which hears only of its beginning and its end. */
export function useSwipe(rowKey: string, onSwipe: (direction: Direction) => void) {
  const offset = useSharedValue(0);
  const isHeld = useSharedValue(false);
  const [isAside, setIsAside] = useState(false);

  // If the row under the finger is reused for another conversation, the swipe is cancelled: it
  // was meant for the old one.
  useLayoutEffect(() => {
    isHeld.set(false);
    offset.set(0);
  }, [rowKey, isHeld, offset]);

  const gesture = Gesture.Pan()
    .withTestId(`swipe ${rowKey}`)
    .maxPointers(1)
    .activeOffsetX([-15, 15])
    .failOffsetY([-12, 12])
    .onStart(() => {
      'worklet';
      isHeld.set(true);
      offset.set(0);
      scheduleOnRN(setIsAside, true);
    })
    .onUpdate(({ translationX }) => {
      'worklet';
      if (isHeld.get()) offset.set(translationX);
    })
    .onEnd(({ translationX }, isComplete) => {
      'worklet';
      const isReached = isComplete && isHeld.get() && Math.abs(translationX) >= REACH;
      if (isReached) scheduleOnRN(onSwipe, translationX > 0 ? 'right' : 'left');
      isHeld.set(false);
      offset.set(
        withTiming(0, { duration: 150 }, () => {
          'worklet';
          if (!isHeld.get()) scheduleOnRN(setIsAside, false);
        }),
      );
    });

  const style = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return { gesture, style, offset, isAside };
}
