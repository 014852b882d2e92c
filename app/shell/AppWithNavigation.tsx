import { NavigationContainer } from '@react-navigation/native';

import { _isCGUStepValidation } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import { logWarning } from '@/platform/log';
import { ScreenFrame } from '@/ui/frame/ScreenFrame';
import { UserDisconnectedNavigator } from './navigation/UserDisconnectedNavigator';
import { type Rest, useBehindFirstScreen } from './startup/useBehindFirstScreen';
import { useDoubleBack } from './startup/useDoubleBack';
import { useNavigatorsBack } from './startup/useNavigatorsBack';
import { useStartUp } from './startup/useStartUp';

/** Starts the app, and shows the navigator for pairing, for logging in or for the connected user. */
export function AppWithNavigation() {
  const startUp = useStartUp();
  const rest = useBehindFirstScreen(startUp === 'drawn');
  const setContainer = useNavigatorsBack();
  useDoubleBack();

  return (
    <ScreenFrame>
      <NavigationContainer
        ref={setContainer}
        navigationInChildEnabled
        onUnhandledAction={({ type }) => logWarning('No navigator handles this', { type })}
      >
        <CurrentNavigator isLoading={startUp === 'loading'} UserConnectedNavigator={rest?.UserConnectedNavigator} />
      </NavigationContainer>
      {rest && <rest.BackgroundServices />}
    </ScreenFrame>
  );
}

interface CurrentNavigatorProps {
  isLoading: boolean;
  /** Loaded after the first screen, long before anybody can log in. */
  UserConnectedNavigator?: Rest['UserConnectedNavigator'];
}

/** A professional who hasn't accepted the terms of use yet stays among the screens for logging in. */
function CurrentNavigator({ isLoading, UserConnectedNavigator }: CurrentNavigatorProps) {
  const mustValidateCGU = useCommonSelector(_isCGUStepValidation);
  const isConnected = useCommonSelector(({ userConnectionInfos }) => Boolean(userConnectionInfos.idTechPs));
  const hasValidatedCGU = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.hasValidatedCGU);
  const appairageRequired = useCommonSelector(({ globalStatus }) => globalStatus.appairageRequired);

  if (isConnected && (!mustValidateCGU || hasValidatedCGU)) {
    return UserConnectedNavigator ? <UserConnectedNavigator /> : null;
  }
  // Until then the splash screen covers the app.
  if (isLoading) return null;
  return <UserDisconnectedNavigator appairageRequired={appairageRequired} />;
}
