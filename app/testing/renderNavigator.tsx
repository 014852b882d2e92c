import { NavigationContainer } from '@react-navigation/native';

import { type Container, NavigationService } from '@/core/navigation/NavigationService';
import { UserConnectedNavigator } from '@/shell/navigation/UserConnectedNavigator';
import { renderWithStore } from './renderWithStore';
import type { startStore } from './startStore';

/** Renders all screens of a connected user. `onReady` gets the container, which knows the shown route. */
export const renderNavigator = (
  store: ReturnType<typeof startStore>,
  onReady?: (container: Container | null) => void,
) =>
  renderWithStore(
    <NavigationContainer
      ref={(reference) => {
        onReady?.(reference);
        NavigationService.setTopLevelNavigator(reference);
      }}
      navigationInChildEnabled
    >
      <UserConnectedNavigator />
    </NavigationContainer>,
    store,
  );
