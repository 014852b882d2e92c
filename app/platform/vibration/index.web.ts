import type { Vibration } from './types';

let repetition: ReturnType<typeof setInterval> | undefined;

// Some browsers lack this function, even on devices that can vibrate.
const vibrate = (pattern: number[]) => 'vibrate' in navigator && navigator.vibrate(pattern);

export const vibration: Vibration = {
  start(pattern, isRepeated = false) {
    vibration.cancel();
    // A browser's pattern begins with a vibration, the app's with a rest: a vibration of no length goes first.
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
