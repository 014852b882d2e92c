/** The visible tab and, for each tab, the keys of the screens that are open above its first screen. */
export interface TabsPlace {
  shown: string;
  screens: Partial<Record<string, string[]>>;
}

/**
 * The tab from which a screen was opened or brought to the front, by the screen's key. Only screens that were called
 * from another tab are listed.
 */
export type Origins = Partial<Record<string, string>>;

/**
 * Compares the tabs before and after a change. When a screen that was opened from another tab has closed, `leadsTo`
 * names that tab. A screen that replaces another one takes over its origin.
 */
export function followMove(
  before: TabsPlace,
  after: TabsPlace,
  origins: Origins,
  selectedTab: string,
): { origins: Origins; leadsTo?: string } {
  const [had, has] = [before.screens[after.shown] ?? [], after.screens[after.shown] ?? []];
  const opened = has.find((key) => !had.includes(key));
  const called = opened ?? has.at(-1);
  if (before.shown !== after.shown) return { origins: called ? { ...origins, [called]: before.shown } : origins };

  if (had.every((key) => has.includes(key))) return { origins };
  const place = had.findIndex((key) => !has.includes(key) && origins[key]);
  const origin = origins[had[place]];
  const heir = has[place] ?? opened;
  if (heir) return { origins: { ...origins, [heir]: origins[heir] ?? origin } };
  // Only a tab's first screen shows the tab bar, which marks the selected tab. When such a screen appears, the selected
  // tab must be the visible one.
  const firstScreenShows = (after.screens[origin ?? after.shown] ?? []).length === 0;
  const leadsTo = has.length === 0 && firstScreenShows ? selectedTab : origin;
  return { origins, leadsTo: leadsTo === after.shown ? undefined : leadsTo };
}
