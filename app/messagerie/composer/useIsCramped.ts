import { useWindowDimensions } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';

/** Browsers shrink the page above the keyboard, and don't say so. */
const LOW_WINDOW = 500;

/** Whether the keyboard takes the room of the thread. */
export function useIsCramped(): boolean {
  const isKeyboardOpen = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  const { height } = useWindowDimensions();
  return isKeyboardOpen || height < LOW_WINDOW;
}
