import { useNavigation, type ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useState } from 'react';

import { NavigationService } from '@/core/navigation/NavigationService';
import { store } from '@/core/store/storeReference';
import { getOpening } from '../conversation/opening';

/** Going back from a conversation leads to the tab from which it was opened. */
export function useReturnToTab(): void {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const [opening] = useState(getOpening);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data }) => {
        // Another conversation may take the place of this one, and a logout takes the whole stack away.
        const isWayBack = data.action.type === 'GO_BACK' || data.action.type === 'POP';
        if (!isWayBack || getOpening() !== opening) return;
        setTimeout(() => NavigationService.navigate(store.getState().globalStatus.selectedMainTabRoute));
      }),
    [navigation, opening],
  );
}
