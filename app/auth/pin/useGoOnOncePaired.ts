import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';

/**
 * Leaves the last step of pairing when the device is paired but the connection after it has failed. The step can't be
 * repeated: its code or token serves once. The device's own code opens the certificate from then on.
 */
export function useGoOnOncePaired(hasServed: boolean): void {
  const isFocused = useIsFocused();
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  const isKnown = useCommonSelector((state) => Boolean(state.userConnectionInfos.idTechPs));
  const isOver = isFocused && hasServed && !isBusy;

  useEffect(() => {
    if (!isOver) return;
    // A professional who is known and still on this step has yet to accept the terms of use.
    if (isKnown) NavigationService.navigate('CGUStep');
    // The earlier steps are closed: the next pairing begins at the first one.
    else NavigationService.resetStack([{ name: 'Login' }]);
  }, [isOver, isKnown]);
}
