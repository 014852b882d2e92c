import { useEffect, useState } from 'react';

import { type Container, NavigationService } from '@/core/navigation/NavigationService';
import { backButton } from '@/platform/backButton';

interface Place {
  index?: number;
  /** An open drawer is an entry of its own. */
  history?: readonly unknown[];
  routes: readonly { key?: string; state?: Place }[];
}

/** What is shown, as a text: the container makes its state anew each time it is asked. */
function describePlace(state: Place | undefined): string {
  if (!state) return '';
  const route = state.routes[state.index ?? 0];
  return `${route?.key} ${state.history?.length ?? 0} ${describePlace(route?.state)}`;
}

/** Hands the navigation container to those who move between screens: the service, and the device's back button. */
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
