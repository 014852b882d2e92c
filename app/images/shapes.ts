/** One stroke of a drawing. What it leaves out follows the colour that its caller asks for. */
export interface Shape {
  d: string;
  transform?: { x: number; y: number };
  fill?: string;
  stroke?: string;
  strokeWidth?: number;
}

export interface PathGroup {
  width?: number;
  height?: number;
  viewBox?: string;
  path: Shape[];
}

/** A drawing of the family, on a square of 24 by 24. */
export interface Drawing {
  /** Closed forms. */
  body?: string;
  /** Lines on the body. */
  detail?: string;
  /** Lines beside it. */
  line?: string;
}

const VIEW_BOX = '0 0 24 24';
const STROKE = 1.8;

function lines(d: string | undefined, stroke?: string): Shape[] {
  return d ? [{ d, fill: 'none', strokeWidth: STROKE, ...(stroke && { stroke }) }] : [];
}

/** Filled, its details left white: entries of menus and whatever is unread. */
export function solid({ body, detail, line }: Drawing): PathGroup {
  const filled = body ? [{ d: body, strokeWidth: STROKE }] : [];
  return { viewBox: VIEW_BOX, path: [...lines(line), ...filled, ...lines(detail, '#ffffff')] };
}

/** In lines only: whatever is read. */
export function light({ body, detail, line }: Drawing): PathGroup {
  return { viewBox: VIEW_BOX, path: [...lines(body), ...lines(detail), ...lines(line)] };
}
