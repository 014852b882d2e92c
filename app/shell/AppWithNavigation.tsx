import { NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { getFeatureConfiguration } from '../auth/connection/getFeatureConfiguration';
import { NavigationService } from '../core/navigation/NavigationService';
import { useCommonDispatch } from '../core/store/hooks';
import { storage } from '../platform/storage';
import { PairingVorneStackNavigator } from './navigation/disconnected/PairingVorneStackNavigator';

export function AppWithNavigation() {
  const dispatch = useCommonDispatch();
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    void dispatch(getFeatureConfiguration());
    void storage.getAllKeys().then(() => setIsLoading(false));
  }, [dispatch]);

  return (
    <NavigationContainer
      ref={(reference) => NavigationService.setTopLevelNavigator(reference)}
      navigationInChildEnabled
    >
      {isLoading ? null : <PairingVorneStackNavigator />}
    </NavigationContainer>
  );
}
