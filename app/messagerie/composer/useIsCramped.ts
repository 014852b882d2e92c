import { useWindowDimensions } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';

/** A browser window lower than this is taken to have a keyboard below it: browsers don't say so. */
const LOW_WINDOW = 500;

/** Whether there is hardly any room for the thread above the open keyboard. */
export function useIsCramped(): boolean {
  const isKeyboardOpen = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  const { height } = useWindowDimensions();
  return isKeyboardOpen || height < LOW_WINDOW;
}

/** No phone is lower than this, even held sideways: an open keyboard takes the rest of a browser's window. */
const LOWEST_PHONE = 250;

/** Whether the open keyboard of a phone held sideways leaves room for the composer only. */
export function useIsSqueezed(): boolean {
  const isKeyboardOpen = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  const { height } = useWindowDimensions();
  return height < (isKeyboardOpen ? LOW_WINDOW : LOWEST_PHONE);
}
