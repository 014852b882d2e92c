/** The part of a navigator's state that matters here. A navigator that isn't mounted yet has none. */
interface State {
  index?: number;
  routes: { name: string; state?: State }[];
}

const POSITIONS = ['MessagerieTab', 'PortailTab'];

/** A swipe opens the drawer only on the first screen of a tab: on later screens it goes back. */
export function isDrawerSwipeable(drawer: State): boolean {
  const tabs = drawer.routes[0]?.state;
  const focused = tabs?.index === undefined ? undefined : tabs.routes[tabs.index]?.name;
  const known = POSITIONS.indexOf(focused ?? '');
  const stack = tabs?.routes[known === -1 ? POSITIONS.length : known]?.state;
  return (stack?.routes.length ?? 0) <= 1;
}
