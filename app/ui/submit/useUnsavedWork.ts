import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

import { watchWork } from '@/core/navigation/unsavedWork';

/**
 * Asks before "Retour", a notification or "Déconnexion" throws away what was entered on this screen. `hasWork` tells, when
 * the user leaves, whether he has typed, chosen or attached something that isn't saved. Searches, choosers and switches
 * don't need it, nor does what the app filled in. `closes` of `useSubmit` and `closeScreen` ask nothing.
 */
export function useUnsavedWork(hasWork: () => boolean): void {
  const screen = use(NavigationRouteContext)?.key;
  const isUnsaved = useEffectEvent(hasWork);
  useEffect(() => watchWork({ screen, isUnsaved: () => isUnsaved() }), [screen]);
}
