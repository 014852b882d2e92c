/** The main tabs at one moment: the one shown, and for each the keys of the screens above its first one. */
export interface TabsPlace {
  shown: string;
  screens: Partial<Record<string, string[]>>;
}

/** By the key of a screen, the tab from which it was opened when that isn't its own. */
export type Origins = Partial<Record<string, string>>;

/**
 * Follows one move among the tabs. A screen opened from another tab remembers that tab, and closing the screen leads
 * back there (`leadsTo`); a screen that takes its place inherits the way back.
 */
export function followMove(
  before: TabsPlace,
  after: TabsPlace,
  origins: Origins,
  selectedTab: string,
): { origins: Origins; leadsTo?: string } {
  const [had, has] = [before.screens[after.shown] ?? [], after.screens[after.shown] ?? []];
  const opened = has.find((key) => !had.includes(key));
  if (before.shown !== after.shown) return { origins: opened ? { ...origins, [opened]: before.shown } : origins };

  const closed = had.filter((key) => !has.includes(key));
  if (closed.length === 0) return { origins };
  const origin = closed.map((key) => origins[key]).find(Boolean);
  if (opened) return { origins: { ...origins, [opened]: origin } };
  // A tab's first screen carries the tab bar, which must not name another tab than the one on the screen.
  const firstScreenShows = (after.screens[origin ?? after.shown] ?? []).length === 0;
  const leadsTo = has.length === 0 && firstScreenShows ? selectedTab : origin;
  return { origins, leadsTo: leadsTo === after.shown ? undefined : leadsTo };
}
