import { useEffect, useEffectEvent } from 'react';

import { backButton } from '@/platform/backButton';
import { useIsInFront } from './topLayer';

/**
 * While something is open that the screen draws itself, such as a menu, the device's back button closes it and not the
 * screen. Dialogs and layers do this by themselves.
 */
export function useBackCloses(isOpen: boolean, close: () => void): void {
  const isBackTaken = useIsInFront() && isOpen;
  const onBack = useEffectEvent(close);

  useEffect(() => {
    if (!isBackTaken) return undefined;
    return backButton.addListener(() => {
      onBack();
      return true;
    });
  }, [isBackTaken]);
}
