import { useId, useState } from 'react';
import type { GestureResponderEvent, NativeTouchEvent } from 'react-native';

import { startGlance } from '@/platform/alert/glance';

type Press = (event: GestureResponderEvent) => void;

/** What a press tells of itself. In browsers it is a click, which mice and keys cause too. */
type NativePress = Partial<NativeTouchEvent> & { pointerType?: string; timeStamp?: number };

interface Touch {
  control: string;
  x: number;
  y: number;
  time: number;
}

/**
 * How far apart the two touches of a double tap may be, in points, and how long, in milliseconds. Touches on keys that
 * stand side by side are farther apart.
 */
const REACH = 20;
const HURRY = 500;

let last: Touch | undefined;

/** Nothing for a press by keyboard, mouse or screen reader. */
function readTouch(event: GestureResponderEvent | undefined, control: string): Touch | undefined {
  const press: NativePress = event?.nativeEvent ?? {};
  const { pointerType = 'touch', pageX, pageY, timestamp, timeStamp } = press;
  const time = timestamp ?? timeStamp;
  if (pointerType !== 'touch' || pageX === undefined || pageY === undefined || time === undefined) return undefined;
  return { control, x: pageX, y: pageY, time };
}

function isStray(touch: Touch): boolean {
  if (!last || last.control === touch.control || touch.time - last.time >= HURRY) return false;
  return Math.hypot(touch.x - last.x, touch.y - last.y) < REACH;
}

/**
 * Gives a control its press. The second touch of a double tap is ignored where it hits another control, which has just
 * appeared under the finger. An entry that takes the place of a removed one needs a key of its own to count as another.
 *
 * `isSudden` is for something that opens by itself: a touch in its first half second was meant for what it has covered.
 */
export function useTouch(onPress: Press | null | undefined, isSudden = false): Press {
  const control = useId();
  const [isTooEarly] = useState(startGlance);
  return (event) => {
    const touch = readTouch(event, control);
    if (touch && isStray(touch)) {
      // A third touch in the same hurry is ignored too.
      last = { ...touch, control: last?.control ?? control };
      return;
    }
    last = touch ?? last;
    if (!touch || !isSudden || !isTooEarly()) onPress?.(event);
  };
}
