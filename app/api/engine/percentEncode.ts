/**
 * Encodes a value as text for an address: false gives "false", "a/b" gives "a%2Fb".
 */
export function percentEncode(value: unknown): string {
  return encodeURIComponent(String(value));
}
