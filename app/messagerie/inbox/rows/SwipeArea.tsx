/*
 * Wraps a list in a single pan gesture and passes its start, moves and end to the shared swipe,
 * which knows the touched row.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { fill } from '@/ui/styles/shared';
import type { Swipe } from './swipe';

interface SwipeAreaProps {
  swipe: Swipe;
  children: ReactNode;
}

/** Around a list: moves whichever row is touched. Up and down stay with the list. */
export function SwipeArea({ swipe, children }: SwipeAreaProps) {
  // Whichever limit is passed first decides: 13 points down before 15 sideways fails the pan. The
  // callbacks run on the JS thread because `swipe` is plain JavaScript.
  const pan = Gesture.Pan()
    .runOnJS(true)
    .maxPointers(1)
    .activeOffsetX([-15, 15])
    .failOffsetY([-12, 12])
    .onStart(() => swipe.start())
    .onUpdate(({ translationX }) => swipe.move(translationX))
    .onEnd(({ translationX }, isComplete) => swipe.end(translationX, !isComplete));

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View style={fill}>{children}</View>
    </GestureDetector>
  );
}
