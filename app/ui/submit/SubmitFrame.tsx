import { NavigationContext } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { View } from 'react-native';

import { cancelActionSheet, isConfirmed } from '@/core/GenericFunctions';
import { isWayBack } from '@/core/navigation/ownPlace';
import { BlockScreenWithLoaderComponent } from '../frame/BlockScreenWithLoaderComponent';
import { fill } from '../styles/shared';

export interface Lock {
  isTaken: () => boolean;
  set: (isTaken: boolean) => void;
  /** A form waits for the answer that says if it was saved. */
  wait: () => void;
  /** The answer has come. */
  stopWaiting: (hasFailed: boolean) => void;
  /** Registers what tells whether the screen holds unsaved work, and gives its removal. */
  watch: (isUnsaved: () => boolean) => () => void;
  hasWork: () => boolean;
  /** What to ask before the user leaves. */
  getQuestion: () => Question | undefined;
}

type Question = Parameters<typeof isConfirmed>[0];

const UNANSWERED: Question = {
  title: 'L’envoi n’est pas terminé. S’il échoue après votre départ, votre saisie sera perdue.',
  option: 'Quitter sans attendre',
};
const UNSAVED: Question = {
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
  const works = new Set<() => boolean>();
  const hasWork = () => [...works].some((isUnsaved) => isUnsaved());
  let isTaken = false;
  let isWaiting = false;
  let hasFailed = false;
  return {
    isTaken: () => isTaken,
    set(next) {
      isTaken = next;
      onChange(next);
    },
    wait() {
      isWaiting = true;
    },
    stopWaiting(isRefused) {
      isWaiting = false;
      hasFailed = isRefused;
      // Once the answer has come, the user needn't decide any more whether to wait for it.
      cancelActionSheet(UNANSWERED.title);
    },
    watch(isUnsaved) {
      works.add(isUnsaved);
      return () => works.delete(isUnsaved);
    },
    hasWork,
    getQuestion() {
      if (isWaiting) return UNANSWERED;
      return hasFailed || hasWork() ? UNSAVED : undefined;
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

  useEffect(
    () =>
      navigation?.addListener('beforeRemove', (event) => {
        const { action } = event.data;
        const question = lock.getQuestion();
        if (!question || !isWayBack(action)) return;
        event.preventDefault();
        void isConfirmed(question).then((isLeaving) => {
          // An action that has asked here isn't stopped here again.
          if (isLeaving) navigation.dispatch(action);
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
