/** The position of the visible part of a thread, in points. */
export interface Viewport {
  offset: number;
  contentHeight: number;
  visibleHeight: number;
}

/** The space below the newest message, in points. The list hides it when the thread is shorter than its view. */
export const SPACE_BELOW = 8;

/** A tolerance in points: the list rounds heights but not offsets. */
const ROUNDING = 2;

export const getDistanceToBottom = ({ offset, contentHeight, visibleHeight }: Viewport): number =>
  contentHeight - visibleHeight - offset;

export const isAtBottom = (viewport: Viewport): boolean => getDistanceToBottom(viewport) <= SPACE_BELOW + ROUNDING;

/**
 * Whether the reader has scrolled up. The view also moves up when a row or the composer changes its height: a movement
 * within that change isn't his.
 */
export function hasScrolledUp(before: Viewport, after: Viewport): boolean {
  const resized =
    Math.abs(after.contentHeight - before.contentHeight) + Math.abs(after.visibleHeight - before.visibleHeight);
  return !isAtBottom(after) && before.offset - after.offset > resized;
}
