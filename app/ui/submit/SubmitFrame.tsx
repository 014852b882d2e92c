import { NavigationContext } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { View } from 'react-native';

import { cancelActionSheet, isConfirmed } from '@/core/GenericFunctions';
import { WAYS_BACK } from '@/core/navigation/ownPlace';
import { BlockScreenWithLoaderComponent } from '../frame/BlockScreenWithLoaderComponent';
import { fill } from '../styles/shared';

export interface Lock {
  isTaken: () => boolean;
  set: (isTaken: boolean) => void;
  /** Whether a form waits for the answer that says if it was saved. */
  isWaiting: () => boolean;
  setIsWaiting: (isWaiting: boolean) => void;
}

const LEAVING = {
  title: 'L’envoi n’est pas terminé. S’il échoue après votre départ, votre saisie sera perdue.',
  option: 'Quitter sans attendre',
};

/**
 * A lock that prevents sending twice. `isTaken()` is true at once; the second value changes with the next render and is
 * only for display.
 */
export function useLock(): [Lock, boolean] {
  const [isShown, setIsShown] = useState(false);
  const [lock] = useState(() => createLock(setIsShown));
  return [lock, isShown];
}

function createLock(onChange: (isTaken: boolean) => void): Lock {
  let isTaken = false;
  let isWaiting = false;
  return {
    isTaken: () => isTaken,
    set(next) {
      isTaken = next;
      onChange(next);
    },
    isWaiting: () => isWaiting,
    setIsWaiting(next) {
      isWaiting = next;
      // Once the answer has come, the user needn't decide any more whether to wait for it.
      if (!next) cancelActionSheet(LEAVING.title);
    },
  };
}

export const ScreenLock = createContext<Lock | null>(null);

/** Surrounds every screen of a stack, and covers it while something in it is being sent. */
export function SubmitFrame({ children }: { children: ReactNode }) {
  const [lock, isTaken] = useLock();
  const navigation = use(NavigationContext);

  useEffect(
    () =>
      navigation?.addListener('beforeRemove', (event) => {
        const { action } = event.data;
        if (!lock.isWaiting() || !WAYS_BACK.includes(action.type)) return;
        event.preventDefault();
        void isConfirmed(LEAVING).then((isLeaving) => {
          if (!isLeaving || !lock.isWaiting()) return;
          lock.setIsWaiting(false);
          navigation.dispatch(action);
        });
      }),
    [lock, navigation],
  );
  return (
    <View style={fill}>
      <ScreenLock value={lock}>{children}</ScreenLock>
      <BlockScreenWithLoaderComponent isLoading={isTaken} />
    </View>
  );
}
