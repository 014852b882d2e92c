/** The text of a value as an address carries it. */
export function percentEncode(value: unknown): string {
  return encodeURIComponent(String(value));
}
