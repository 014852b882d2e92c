/** A finger can't get past a layer that lies over the screen; only browsers have another way in. */
export function blockAround(_layer: unknown): (() => void) | undefined {
  return undefined;
}
