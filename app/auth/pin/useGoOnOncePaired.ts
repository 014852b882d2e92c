import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';

/**
 * Leaves the last step of pairing when the connection after it has failed: what bought the certificate can't serve
 * again, but the device is paired and its code opens it.
 */
export function useGoOnOncePaired(hasServed: boolean): void {
  const isFocused = useIsFocused();
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  const isKnown = useCommonSelector((state) => Boolean(state.userConnectionInfos.idTechPs));
  const isOver = isFocused && hasServed && !isBusy;

  useEffect(() => {
    if (!isOver) return;
    // Whoever is known and still here has the terms of use to accept.
    if (isKnown) NavigationService.navigate('CGUStep');
    // Nothing stays behind: the next pairing begins at its first step.
    else NavigationService.resetStack([{ name: 'Login' }]);
  }, [isOver, isKnown]);
}
