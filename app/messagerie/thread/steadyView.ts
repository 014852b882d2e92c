/** The first row in view. */
function findRow(rows: HTMLCollection, top: number): Element | undefined {
  let [low, high] = [0, rows.length - 1];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (rows[middle].getBoundingClientRect().bottom > top) high = middle;
    else low = middle + 1;
  }
  return rows[low];
}

/** Pixels between the view and the end of what it shows. */
export const getDistance = ({ scrollHeight, clientHeight, scrollTop }: HTMLElement): number =>
  Math.max(0, scrollHeight - clientHeight - scrollTop);

export interface SteadyView {
  /** Begins to watch a scrolling element and the one that holds its rows. */
  watch: (scroller: HTMLElement, content: HTMLElement) => () => void;
  /** Remembers what is in view. */
  hold: () => void;
  /** Brings it back into its place. */
  restore: () => void;
}

/**
 * Keeps what is being read in its place while rows join in, go or grow, and while the field below grows. At the very
 * end, where the view begins, it follows the newest row.
 */
export function createSteadyView(): SteadyView {
  let watched: { scroller: HTMLElement; content: HTMLElement } | undefined;
  let held: { row: Element; height: number } | undefined;

  const heightOf = (row: Element, scroller: HTMLElement) =>
    scroller.getBoundingClientRect().bottom - row.getBoundingClientRect().top;

  const hold = () => {
    if (!watched) return;
    const { scroller, content } = watched;
    const row = findRow(content.children, scroller.getBoundingClientRect().top);
    held = row && getDistance(scroller) >= 1 ? { row, height: heightOf(row, scroller) } : undefined;
  };
  const restore = () => {
    if (!watched) return;
    const { scroller } = watched;
    if (!held) scroller.scrollTop = scroller.scrollHeight;
    else if (held.row.isConnected) scroller.scrollTop += held.height - heightOf(held.row, scroller);
  };
  return {
    watch(scroller, content) {
      watched = { scroller, content };
      const observer = new ResizeObserver(restore);
      observer.observe(scroller);
      observer.observe(content);
      scroller.addEventListener('scroll', hold, { passive: true });
      return () => {
        observer.disconnect();
        scroller.removeEventListener('scroll', hold);
        watched = undefined;
      };
    },
    hold,
    restore,
  };
}
