import { useEffect, useRef } from 'react';

import { showToast } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { backButton } from '@/platform/backButton';

const HOME_ROUTES = ['BoiteReception', 'Portail', 'PatientsList'];
const WINDOW = 2000;

/** On the first screen of a main tab, the back button leaves the app only when pressed twice within two seconds. */
export function useDoubleBack(): void {
  const lastPress = useRef(0);

  useEffect(() => {
    return backButton.addListener(() => {
      const isSecond = Date.now() - lastPress.current < WINDOW;
      if (isSecond || !HOME_ROUTES.includes(NavigationService.getCurrentRoute())) return false;
      lastPress.current = Date.now();
      showToast("Appuyer à nouveau sur retour pour quitter l'application");
      return true;
    });
  }, []);
}
