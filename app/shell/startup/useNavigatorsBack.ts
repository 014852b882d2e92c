import { useEffect, useState } from 'react';

import { type Container, NavigationService } from '@/core/navigation/NavigationService';
import { backButton } from '@/platform/backButton';

interface Place {
  index?: number;
  /** The drawer's history has one more entry while the drawer is open. */
  history?: readonly unknown[];
  routes: readonly { key?: string; state?: Place }[];
}

/** Describes the shown screen as a text, to compare it: the container gives a new state object at each call. */
function describePlace(state: Place | undefined): string {
  if (!state) return '';
  const route = state.routes[state.index ?? 0];
  return `${route?.key} ${state.history?.length ?? 0} ${describePlace(route?.state)}`;
}

/** Gives the navigation container to `NavigationService` and to the device's back button. */
export function useNavigatorsBack(): (container: Container | null) => void {
  const [container, setContainer] = useState<Container | null>(null);

  useEffect(() => {
    NavigationService.setTopLevelNavigator(container);
    if (!container) return undefined;
    return backButton.setFallback({
      goBack: () => {
        if (!container.canGoBack()) return false;
        container.goBack();
        return true;
      },
      getState: () => describePlace(container.getRootState()),
    });
  }, [container]);

  return setContainer;
}
