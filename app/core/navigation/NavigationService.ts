import {
  CommonActions,
  DrawerActions,
  type NavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';

import type { ParamsOf, RouteName, RouteTarget, Target } from './routes';

export type Container = NavigationContainerRef<ReactNavigation.RootParamList>;
type AnyState = NavigationState | PartialState<NavigationState>;

let container: Container | null = null;

/** The mounted navigator that knows all these routes. */
function navigatorOf(names: string[], state: AnyState | undefined): string | undefined {
  if (!state) return undefined;
  if (state.routeNames && names.every((name) => state.routeNames?.includes(name))) return state.key;
  for (const route of state.routes) {
    const key = navigatorOf(names, route.state);
    if (key) return key;
  }
  return undefined;
}

/** The navigator in whose history a route stands. */
function holderOf(name: string, state: AnyState | undefined): AnyState | undefined {
  if (state?.routes.some((route) => route.name === name)) return state;
  return state?.routes.map((route) => holderOf(name, route.state)).find(Boolean);
}

/** Every stack in whose history one of these routes stands. */
function holdersOf(names: RouteName[], state: AnyState | undefined): AnyState[] {
  if (!state) return [];
  const isHolder = state.routes.some(({ name }) => names.includes(name as RouteName));
  return [...(isHolder ? [state] : []), ...state.routes.flatMap((route) => holdersOf(names, route.state))];
}

const indexOf = (name: RouteName, { routes }: AnyState) => routes.findIndex((route) => route.name === name);

/**
 * Replaces the history of a stack by some of its own screens, which stay mounted with what was typed in them. The others
 * close without a question: a form that is being sent asks only when the user goes back.
 */
function keepRoutes(stack: AnyState, routes: AnyState['routes']): void {
  if (routes.length === stack.routes.length && routes.every((route, index) => route === stack.routes[index])) return;
  const state = { ...stack, routes, index: routes.length - 1 } as NavigationState;
  container?.dispatch({ ...CommonActions.reset(state), target: stack.key });
}

/** Moves between screens from code outside components. It does nothing while no navigator is mounted. */
export const NavigationService = {
  setTopLevelNavigator(reference: Container | null): void {
    container = reference;
  },

  /** Goes back to an open route and closes what lies above it in its stack, unless `pop` is false. */
  navigate(target: Target, pop = true): void {
    const { name, params } = typeof target === 'string' ? { name: target, params: undefined } : target;
    container?.dispatch(CommonActions.navigate(name, params, { pop }));
  },

  /**
   * Opens a route on top of its stack even if it stands lower in it, where `navigate` would go back to it. Whatever a
   * form opens to get an answer is pushed: the form stays below it.
   */
  push(target: RouteTarget): void {
    const current = NavigationService.getCurrentRoute();
    if (current === target.name) return;
    const isOfShownStack = holderOf(current, container?.getRootState())?.routeNames?.includes(target.name);
    if (isOfShownStack) container?.dispatch(StackActions.push(target.name, target.params));
    else NavigationService.navigate(target, false);
  },

  /** Opens a screen on top of the shown stack, even over one of the same route, unless `isSame` recognises that one. */
  layOver<Name extends RouteName>(
    name: Name,
    params: ParamsOf<Name>,
    isSame: (shown: ParamsOf<Name>) => boolean,
  ): void {
    const shown = container?.getCurrentRoute();
    if (shown?.name === name && isSame(shown.params as ParamsOf<Name>)) return;
    container?.dispatch(StackActions.push(name, params as object | undefined));
  },

  /** Whether a route stands in the history of any stack, shown or not. */
  isOpen(name: RouteName): boolean {
    return holderOf(name, container?.getRootState()) !== undefined;
  },

  /** Shows an open route again with the parameters that it has, closing what lies above it. False if it isn't open. */
  returnTo(name: RouteName): boolean {
    if (!NavigationService.isOpen(name)) return false;
    container?.dispatch(CommonActions.navigate(name, undefined, { pop: true, merge: true }));
    return true;
  },

  /** Closes a route and the screens above it in its stack. The tab that is shown stays. */
  close(name: RouteName): void {
    const stack = holderOf(name, container?.getRootState());
    // A stack keeps its first screen.
    if (stack) keepRoutes(stack, stack.routes.slice(0, Math.max(indexOf(name, stack), 1)) as AnyState['routes']);
  },

  /** The routes that stand above this one in its stack, shown or not. */
  listAbove(name: RouteName): { name: RouteName; key?: string }[] {
    const routes = holderOf(name, container?.getRootState())?.routes ?? [];
    return routes.slice(routes.findIndex((route) => route.name === name) + 1) as { name: RouteName; key?: string }[];
  },

  /** Closes the screens above a route in its stack. The tab that is shown stays. */
  closeAbove(name: RouteName): void {
    const stack = holderOf(name, container?.getRootState());
    if (stack) keepRoutes(stack, stack.routes.slice(0, indexOf(name, stack) + 1) as AnyState['routes']);
  },

  /** Closes the screens of these routes in every stack, also below others. The tab that is shown stays. */
  closeAll(names: RouteName[]): void {
    for (const stack of holdersOf(names, container?.getRootState())) {
      const isOther = ({ name }: { name: string }) => !names.includes(name as RouteName);
      keepRoutes(stack, stack.routes.filter(isOther) as AnyState['routes']);
    }
  },

  /** Moves the screens of a route to the top of their stack. The tab that is shown stays. */
  raise(name: RouteName): void {
    const stack = holderOf(name, container?.getRootState());
    const select = (isRaised: boolean) => stack?.routes.filter((route) => (route.name === name) === isRaised) ?? [];
    if (stack) keepRoutes(stack, [...select(false), ...select(true)] as AnyState['routes']);
  },

  /** Puts another route in place of an open one. The tab that is shown stays. */
  replace(name: RouteName, by: RouteName): void {
    const stack = holderOf(name, container?.getRootState());
    const source = stack?.routes.findLast((route) => route.name === name)?.key;
    if (source) container?.dispatch({ ...StackActions.replace(by), source, target: stack?.key });
  },

  /** Whether a route is open, but another one is shown. */
  isCovered: (name: RouteName): boolean =>
    NavigationService.isOpen(name) && NavigationService.getCurrentRoute() !== name,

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
    // The stack may belong to a tab that isn't shown: this shows it.
    NavigationService.navigate(routes[0]);
    container?.dispatch({ ...CommonActions.reset({ index: routes.length - 1, routes }), target });
  },

  getCurrentRoute(): RouteName | '' {
    return (container?.getCurrentRoute()?.name as RouteName | undefined) ?? '';
  },
};
