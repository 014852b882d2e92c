/** One stroke of a drawing. Without `fill` or `stroke` it takes the colour that the caller asks for. */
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

/** A drawing on a square of 24 by 24, which can be shown filled or in lines. */
export interface Drawing {
  /** Closed forms. */
  body?: string;
  /** Lines inside the closed forms. */
  detail?: string;
  /** Lines outside the closed forms. */
  line?: string;
}

const VIEW_BOX = '0 0 24 24';
const STROKE = 1.8;

function lines(d: string | undefined, stroke?: string): Shape[] {
  return d ? [{ d, fill: 'none', strokeWidth: STROKE, ...(stroke && { stroke }) }] : [];
}

/** The filled version, for menu entries and unread rows. Details are left white. */
export function solid({ body, detail, line }: Drawing): PathGroup {
  const filled = body ? [{ d: body, strokeWidth: STROKE }] : [];
  return { viewBox: VIEW_BOX, path: [...lines(line), ...filled, ...lines(detail, '#ffffff')] };
}

/** The version in lines only, for read rows. */
export function light({ body, detail, line }: Drawing): PathGroup {
  return { viewBox: VIEW_BOX, path: [...lines(body), ...lines(detail), ...lines(line)] };
}
