import { useCallback } from 'react';
import type { LayoutChangeEvent, ViewProps } from 'react-native';

import { logWarning } from '@/platform/log';

/**
 * A row's size may be told when the list no longer has that row. FlashList throws then, outside of any drawing, and such
 * an error closes the app on a phone.
 */
export const useLateLayout = (onLayout: ViewProps['onLayout']) =>
  useCallback(
    (event: LayoutChangeEvent) => {
      try {
        onLayout?.(event);
      } catch {
        logWarning('the size of a row came too late');
      }
    },
    [onLayout],
  );
