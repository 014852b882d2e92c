import { use, useEffect, useEffectEvent } from 'react';

import { ScreenLock } from './SubmitFrame';

/**
 * Asks before "Retour" throws away what was entered on this screen. `hasWork` tells, when the user leaves, whether he has
 * typed, chosen or attached something that isn't saved. `closes` of `useSubmit` and `closeScreen` ask nothing.
 */
export function useUnsavedWork(hasWork: () => boolean): void {
  const lock = use(ScreenLock);
  const readWork = useEffectEvent(hasWork);
  useEffect(() => lock?.watch(() => readWork()), [lock]);
}
