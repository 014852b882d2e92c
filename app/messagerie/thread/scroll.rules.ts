/** Where the view of a thread stands, in points. */
export interface Viewport {
  offset: number;
  contentHeight: number;
  visibleHeight: number;
}

/** Heights are rounded, offsets are not. */
const SLACK = 2;

export const getDistanceToBottom = ({ offset, contentHeight, visibleHeight }: Viewport): number =>
  contentHeight - visibleHeight - offset;

export const isAtBottom = (viewport: Viewport): boolean => getDistanceToBottom(viewport) <= SLACK;

/** The view also moves up when a row or the composer changes its height: only what that doesn't explain is the reader's. */
export function hasScrolledUp(before: Viewport, after: Viewport): boolean {
  const resized =
    Math.abs(after.contentHeight - before.contentHeight) + Math.abs(after.visibleHeight - before.visibleHeight);
  return !isAtBottom(after) && before.offset - after.offset > resized;
}
