import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';

/**
 * For the last step of pairing, which can't be repeated because its code or token works only once. If the device is
 * paired but the connection has failed, this hook leaves the step.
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
