import {
  CommonActions,
  DrawerActions,
  type NavigationContainerRef,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';

import type { RouteName, RouteTarget, Target } from './routes';

export type Container = NavigationContainerRef<ReactNavigation.RootParamList>;
type AnyState = NavigationState | PartialState<NavigationState>;

let container: Container | null = null;

/** Which mounted navigator holds the whole list of routes: the one whose known names contain them all. */
function navigatorOf(names: string[], state: AnyState | undefined): string | undefined {
  if (!state) return undefined;
  if (state.routeNames && names.every((name) => state.routeNames?.includes(name))) return state.key;
  for (const route of state.routes) {
    const key = navigatorOf(names, route.state);
    if (key) return key;
  }
  return undefined;
}

const holdsRoute = (name: string, state: AnyState | undefined): boolean =>
  state?.routes.some((route) => route.name === name || holdsRoute(name, route.state)) ?? false;

/** Moves between screens for code that isn't one. Without a container there is nothing to move. */
export const NavigationService = {
  setTopLevelNavigator(reference: Container | null): void {
    container = reference;
  },

  navigate(target: Target): void {
    const { name, params } = typeof target === 'string' ? { name: target, params: undefined } : target;
    container?.dispatch(CommonActions.navigate(name, params, { pop: true }));
  },

  /** Whether a route stands in the history of any stack, shown or not. */
  isOpen(name: RouteName): boolean {
    return holdsRoute(name, container?.getRootState());
  },

  /** Shows an open route again with the parameters that it has, closing what lies above it. False if it isn't open. */
  returnTo(name: RouteName): boolean {
    if (!NavigationService.isOpen(name)) return false;
    container?.dispatch(CommonActions.navigate(name, undefined, { pop: true, merge: true }));
    return true;
  },

  back(): void {
    if (container?.canGoBack()) container.goBack();
  },

  closeDrawer(): void {
    container?.dispatch(DrawerActions.closeDrawer());
  },

  toggleDrawer(): void {
    container?.dispatch(DrawerActions.toggleDrawer());
  },

  /** Replaces the history of the navigator that holds these routes; the last one is shown. */
  resetStack(routes: RouteTarget[]): void {
    const target = navigatorOf(
      routes.map((route) => route.name),
      container?.getRootState(),
    );
    if (!target) return;
    // The stack may belong to a tab that isn't shown.
    NavigationService.navigate(routes[0]);
    container?.dispatch({ ...CommonActions.reset({ index: routes.length - 1, routes }), target });
  },

  getCurrentRoute(): RouteName | '' {
    return (container?.getCurrentRoute()?.name as RouteName | undefined) ?? '';
  },
};
