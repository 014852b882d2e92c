/** On a phone a layer over the screen is enough to block touches. Only browsers also have a keyboard to block. */
export function blockAround(_layer: unknown): (() => void) | undefined {
  return undefined;
}
