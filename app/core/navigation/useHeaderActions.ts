import { useEffect, useEffectEvent } from 'react';

import type { ActionOf } from './routes';

/** What the hook needs of a screen's properties. */
export interface HeaderHost<Params> {
  route: { params?: Params };
  navigation: { setParams(published: object): void };
}

/** Says what the buttons of a screen's header do. A press calls the function of the screen's latest draw. */
export function useHeaderActions<Params extends object>(
  { route, navigation }: HeaderHost<Params>,
  actions: Partial<Record<ActionOf<Params>, () => unknown>>,
): void {
  const call = useEffectEvent((name: string) => void actions[name as ActionOf<Params>]?.());

  // Navigating to an open route replaces its parameters, and the published functions go with them.
  const missing = Object.keys(actions)
    .filter((name) => !(name in (route.params ?? {})))
    .join(' ');
  useEffect(() => {
    if (!missing) return undefined;
    const publish = () =>
      navigation.setParams(Object.fromEntries(missing.split(' ').map((name) => [name, () => call(name)])));
    publish();
    // A navigator that mounts with its first screen writes its first state over what that screen has published.
    const again = setTimeout(publish);
    return () => clearTimeout(again);
  }, [missing, navigation]);
}
