import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';

import type { RouteTarget } from './routes';

// A screen's answer may come after a notification or a call has laid others over it. These functions change the
// screen's own place in its stack, and leave the others as they are.

/** Marks the actions with which the app itself closes a screen, because its work is done. */
const IS_DONE = Symbol('is done');

/** Whether this action is the user's own way back, such as the header's arrow or the phone's button. */
export const isWayBack = (action: NavigationAction): boolean =>
  ['GO_BACK', 'POP'].includes(action.type) && !(IS_DONE in action);

interface Screen {
  navigation: { dispatch: (action: NavigationAction) => void; getState: () => { key: string } | undefined };
  route: { key: string };
}

const placeOf = ({ navigation, route }: Screen) => ({ source: route.key, target: navigation.getState()?.key });

const asDone = (action: NavigationAction): NavigationAction => Object.assign({ [IS_DONE]: true }, action);

/** Closes the screen in front, once its work is done. */
export const closeFront = ({ navigation }: Pick<Screen, 'navigation'>): void =>
  navigation.dispatch(asDone(CommonActions.goBack()));

/** Closes a screen whose work is done, and with a higher `count` also those below it. */
export const closeScreen = (screen: Screen, count = 1): void =>
  screen.navigation.dispatch(asDone({ ...StackActions.pop(count), ...placeOf(screen) }));

/** Opens a route in the place of a screen. */
export const replaceScreen = (screen: Screen, { name, params }: RouteTarget): void =>
  screen.navigation.dispatch({ ...StackActions.replace(name, params), ...placeOf(screen) });
