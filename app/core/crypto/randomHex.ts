import { createGuid } from '@/platform/guid';

/** Random bytes from the device's own source, two hexadecimal digits each. */
export function randomHex(bytes: number): string {
  let digits = '';
  // Some digits in the middle of a GUID are fixed: only its first eight and last twelve are taken.
  while (digits.length < 2 * bytes) {
    const guid = createGuid();
    digits += guid.slice(0, 8) + guid.slice(-12);
  }
  return digits.slice(0, 2 * bytes).toLowerCase();
}
