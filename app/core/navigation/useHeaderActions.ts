import { useEffect, useEffectEvent, useState } from 'react';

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

  const [own] = useState(() => new Set<unknown>());

  // Navigating to an open route replaces its parameters and drops the functions stored in them: they are stored again.
  // After an error the route may also hold those of the screen that could not be drawn.
  const stored: Record<string, unknown> = { ...route.params };
  const missing = Object.keys(actions)
    .filter((name) => !own.has(stored[name]))
    .join(' ');
  useEffect(() => {
    if (!missing) return undefined;
    const functions = missing.split(' ').map((name) => {
      const press = () => own.has(press) && call(name);
      own.add(press);
      return [name, press] as const;
    });
    const publish = () => navigation.setParams(Object.fromEntries(functions));
    publish();
    // A navigator that mounts with its first screen overwrites the functions that the screen has just stored.
    const again = setTimeout(publish);
    return () => clearTimeout(again);
  }, [missing, navigation, own]);
  // The header outlives a screen that could not be drawn: its buttons must not send what nobody sees.
  useEffect(() => () => own.clear(), [own]);
}
