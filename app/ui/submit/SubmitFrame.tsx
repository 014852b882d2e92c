import { createContext, type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { BlockScreenWithLoaderComponent } from '../frame/BlockScreenWithLoaderComponent';
import { fill } from '../styles/shared';

export interface Lock {
  isTaken: () => boolean;
  set: (isTaken: boolean) => void;
}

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
  return {
    isTaken: () => isTaken,
    set(next) {
      isTaken = next;
      onChange(next);
    },
  };
}

export const ScreenLock = createContext<Lock | null>(null);

/** Surrounds every screen of a stack, and covers it while something in it is being sent. */
export function SubmitFrame({ children }: { children: ReactNode }) {
  const [lock, isTaken] = useLock();
  return (
    <View style={fill}>
      <ScreenLock value={lock}>{children}</ScreenLock>
      <BlockScreenWithLoaderComponent isLoading={isTaken} />
    </View>
  );
}
