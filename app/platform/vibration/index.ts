import { Vibration } from 'react-native';

import type { Vibration as VibrationService } from './types';

export const vibration: VibrationService = {
  start: (pattern, isRepeated = false) => Vibration.vibrate(pattern, isRepeated),
  cancel: () => Vibration.cancel(),
};
