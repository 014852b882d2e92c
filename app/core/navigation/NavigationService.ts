import {
  CommonActions,
  DrawerActions,
  type NavigationContainerRef,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';

export type RouteParams = Record<string, unknown>;
export type Target = string | { name: string; params?: RouteParams };

type Container = NavigationContainerRef<Record<string, RouteParams | undefined>>;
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

/** Moves between screens for code that isn't one. Without a container there is nothing to move. */
export const NavigationService = {
  setTopLevelNavigator(reference: Container | null): void {
    container = reference;
  },

  navigate(target: Target): void {
    const { name, params } = typeof target === 'string' ? { name: target, params: undefined } : target;
    container?.dispatch(CommonActions.navigate(name, params, { pop: true }));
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
  resetStack(routes: { name: string; params?: RouteParams }[]): void {
    const target = navigatorOf(
      routes.map((route) => route.name),
      container?.getRootState(),
    );
    if (!target) return;
    // The stack may belong to a tab that isn't shown.
    NavigationService.navigate(routes[0].name);
    container?.dispatch({ ...CommonActions.reset({ index: routes.length - 1, routes }), target });
  },

  getCurrentRoute(): string {
    return container?.getCurrentRoute()?.name ?? '';
  },
};
