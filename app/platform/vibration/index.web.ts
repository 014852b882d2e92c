import type { Vibration } from './types';

let repetition: ReturnType<typeof setInterval> | undefined;

// Browsers without a motor, and some with one, lack the function.
const vibrate = (pattern: number[]) => 'vibrate' in navigator && navigator.vibrate(pattern);

export const vibration: Vibration = {
  start(pattern, isRepeated = false) {
    vibration.cancel();
    // A browser's pattern begins with a vibration: one of no length comes first.
    const play = () => vibrate([0, ...pattern]);
    play();
    if (isRepeated) {
      const length = pattern.reduce((sum, duration) => sum + duration, 0);
      repetition = setInterval(play, length);
    }
  },
  cancel() {
    clearInterval(repetition);
    vibrate([]);
  },
};
