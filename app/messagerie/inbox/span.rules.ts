/** The rows that are drawn, end excluded, and the room kept free for those before and after them. */
export interface Span {
  start: number;
  end: number;
  above: number;
  below: number;
}

/** The rows of these heights that reach into the stretch between two distances from the top. */
export function getSpan(heights: number[], from: number, to: number): Span {
  const span = { start: 0, end: 0, above: 0, below: 0 };
  let top = 0;
  for (const height of heights) {
    if (top + height <= from) {
      span.start += 1;
      span.above += height;
    }
    if (top < to) span.end += 1;
    else span.below += height;
    top += height;
  }
  return span;
}
