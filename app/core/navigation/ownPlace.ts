import { type NavigationAction, StackActions } from '@react-navigation/native';

import type { RouteTarget } from './routes';

// A screen's answer may come after a notification or a call has laid others over it. These functions change the
// screen's own place in its stack, and leave the others as they are.

/** The actions with which a user leaves a screen. */
export const WAYS_BACK = ['GO_BACK', 'POP'];

interface Screen {
  navigation: { dispatch: (action: NavigationAction) => void; getState: () => { key: string } | undefined };
  route: { key: string };
}

const placeOf = ({ navigation, route }: Screen) => ({ source: route.key, target: navigation.getState()?.key });

/** Closes a screen, and with a higher `count` also those below it. */
export const closeScreen = (screen: Screen, count = 1): void =>
  screen.navigation.dispatch({ ...StackActions.pop(count), ...placeOf(screen) });

/** Opens a route in the place of a screen. */
export const replaceScreen = (screen: Screen, { name, params }: RouteTarget): void =>
  screen.navigation.dispatch({ ...StackActions.replace(name, params), ...placeOf(screen) });
