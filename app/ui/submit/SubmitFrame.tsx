import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { View } from 'react-native';

import { isConfirmed } from '@/core/GenericFunctions';
import { isWayBack } from '@/core/navigation/ownPlace';
import { hasUnsavedWork } from '@/core/navigation/unsavedWork';
import { BlockScreenWithLoaderComponent } from '../frame/BlockScreenWithLoaderComponent';
import { fill } from '../styles/shared';

export interface Lock {
  isTaken: () => boolean;
  /** Whether something is being saved, rather than searched or chosen. */
  isSaving: () => boolean;
  set: (isTaken: boolean, isSaving?: boolean) => void;
}

export const UNANSWERED = {
  title: 'L’envoi n’est pas terminé. S’il échoue après votre départ, votre saisie sera perdue.',
  option: 'Quitter sans attendre',
};
const UNSAVED = {
  title: 'Voulez-vous quitter cet écran ? Ce qui n’est pas enregistré sera perdu.',
  option: 'Quitter',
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
  let present = { isTaken: false, isSaving: false };
  return {
    isTaken: () => present.isTaken,
    isSaving: () => present.isSaving,
    set(isTaken, isSaving = false) {
      present = { isTaken, isSaving };
      onChange(isTaken);
    },
  };
}

export const ScreenLock = createContext<Lock | null>(null);

/**
 * Surrounds every screen of a stack. It covers the screen while something in it is being sent, and asks before the user
 * leaves unsaved work.
 */
export function SubmitFrame({ children }: { children: ReactNode }) {
  const [lock, isTaken] = useLock();
  const navigation = use(NavigationContext);
  const screen = use(NavigationRouteContext)?.key;

  useEffect(
    () =>
      navigation?.addListener('beforeRemove', (event) => {
        const { action } = event.data;
        if (!isWayBack(action) || !hasUnsavedWork([screen])) return;
        event.preventDefault();
        void isConfirmed(lock.isSaving() ? UNANSWERED : UNSAVED).then((isLeaving) => {
          // An action that has asked here isn't stopped here again.
          if (isLeaving) navigation.dispatch(action);
        });
      }),
    [lock, navigation, screen],
  );
  return (
    <View style={fill}>
      <ScreenLock value={lock}>{children}</ScreenLock>
      <BlockScreenWithLoaderComponent isLoading={isTaken} />
    </View>
  );
}
