/**
 * The state of the main tabs: the one shown, and the keys of the screens that are open in each above its first screen.
 */
export interface TabsPlace {
  shown: string;
  screens: Partial<Record<string, string[]>>;
}

/** For the key of a screen that was opened from another tab: that tab. */
export type Origins = Partial<Record<string, string>>;

/**
 * Computes the ways back after a change of the tabs. A screen opened from another tab leads back there when it closes
 * (`leadsTo`); a screen that replaces it takes over its way back.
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

  if (had.every((key) => has.includes(key))) return { origins };
  const place = had.findIndex((key) => !has.includes(key) && origins[key]);
  const origin = origins[had[place]];
  const heir = has[place] ?? opened;
  if (heir) return { origins: { ...origins, [heir]: origins[heir] ?? origin } };
  // A tab's first screen shows the tab bar: when it appears, its tab must be the one that the bar names.
  const firstScreenShows = (after.screens[origin ?? after.shown] ?? []).length === 0;
  const leadsTo = has.length === 0 && firstScreenShows ? selectedTab : origin;
  return { origins, leadsTo: leadsTo === after.shown ? undefined : leadsTo };
}
