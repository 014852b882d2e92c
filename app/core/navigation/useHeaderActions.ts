import { useEffect, useEffectEvent } from 'react';

import type { ActionOf } from './routes';

/** The properties that the hook needs of a screen. */
export interface HeaderHost<Params> {
  route: { params?: Params };
  navigation: { setParams(published: object): void };
}

/** Gives the buttons of a screen's header their functions. A press calls the function of the screen's latest render. */
export function useHeaderActions<Params extends object>(
  { route, navigation }: HeaderHost<Params>,
  actions: Partial<Record<ActionOf<Params>, () => unknown>>,
): void {
  const call = useEffectEvent((name: string) => void actions[name as ActionOf<Params>]?.());

  // Navigating to an open route replaces its parameters and drops the functions stored in them: they are stored again.
  const missing = Object.keys(actions)
    .filter((name) => !(name in (route.params ?? {})))
    .join(' ');
  useEffect(() => {
    if (!missing) return undefined;
    const publish = () =>
      navigation.setParams(Object.fromEntries(missing.split(' ').map((name) => [name, () => call(name)])));
    publish();
    // A navigator that mounts with its first screen overwrites the functions that the screen has just stored.
    const again = setTimeout(publish);
    return () => clearTimeout(again);
  }, [missing, navigation]);
}
