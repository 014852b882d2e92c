/** The number of bytes converted at once: a function call accepts only so many arguments. */
const CHUNK = 0x2000;

export function base64ArrayBuffer(buffer: ArrayBuffer): string {
  const bytes = new Uint8Array(buffer);
  const letters: string[] = [];
  for (let start = 0; start < bytes.length; start += CHUNK) {
    letters.push(String.fromCharCode(...bytes.subarray(start, start + CHUNK)));
  }
  return btoa(letters.join(''));
}
