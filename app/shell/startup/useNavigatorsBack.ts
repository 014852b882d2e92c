import type { NavigationContainerRef } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { NavigationService, type RouteParams } from '../../core/navigation/NavigationService';
import { backButton } from '../../platform/backButton';

type Container = NavigationContainerRef<Record<string, RouteParams | undefined>>;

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
      getState: () => container.getRootState(),
    });
  }, [container]);

  return setContainer;
}
