import { type ParamListBase, type NavigationProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import type { ActionOf, RouteName } from './routes';

type Actions = Partial<Record<string, () => unknown>>;

/** Says what the header's buttons of a route do. A press calls the function of the screen's latest draw. */
export function useHeaderActions<Name extends RouteName>(
  _route: Name,
  actions: Partial<Record<ActionOf<Name>, () => unknown>>,
): void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const published = useRoute().params ?? {};
  const call = useEffectEvent((name: string) => void (actions as Actions)[name]?.());

  // Navigating to an open route replaces its parameters, and the published functions go with them.
  const missing = Object.keys(actions)
    .filter((name) => !(name in published))
    .join(' ');
  useEffect(() => {
    if (missing) navigation.setParams(Object.fromEntries(missing.split(' ').map((name) => [name, () => call(name)])));
  }, [missing, navigation]);
}
