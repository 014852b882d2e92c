/** Encodes a value for an address. */
export function percentEncode(value: unknown): string {
  return encodeURIComponent(String(value));
}
