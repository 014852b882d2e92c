/*
 * Writes PNG images without an image library. Both exported functions fill a buffer of rows and
 * pass it to `encode`, which compresses it and wraps it in chunks with checksums. Coloured
 * pictures take three bytes a point, pages of text a single bit.
 */
import { deflateSync } from 'node:zlib';

import { drawLine } from './letters';

const CRC = Array.from({ length: 256 }, (_, index) => {
  let value = index;
  for (let bit = 0; bit < 8; bit += 1) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1;
  return value;
});

function chunk(type: string, data: Buffer): Buffer {
  const named = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  // The checksum covers the type and the data, but not the length. It starts with all bits set and
  // is inverted at the end. Bitwise results are signed, hence `writeInt32BE`.
  const sum = named.reduce((value, byte) => CRC[(value ^ byte) & 255] ^ (value >>> 8), -1);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeInt32BE(~sum, 4);
  return Buffer.concat([frame.subarray(0, 4), named, frame.subarray(4)]);
}

/** Each row begins with a byte 0. */
function encode(width: number, height: number, kind: readonly [bits: number, colours: number], rows: Buffer): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Fills bytes 8 and 9. The last three stay 0: standard compression and filtering, no
  // interlacing.
  header.set(kind, 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

type Colour = readonly [red: number, green: number, blue: number];

/** Draws a square picture point by point. */
export function createPng(size: number, colourAt: (x: number, y: number) => Colour): Buffer {
  const rows = Array.from({ length: size }, (_, y) => [
    0,
    ...Array.from({ length: size }, (__, x) => colourAt(x, y)).flat(),
  ]);
  return encode(size, size, [8, 2], Buffer.from(rows.flat()));
}

// Each dot of a letter is drawn twice as large, on a page with the proportions of paper.
const [WIDTH, HEIGHT, MARGIN, LINE_HEIGHT] = [1176, 1664, 56, 34];

/** Draws a page of text as a picture in black and white. */
export function createPagePng(lines: string[]): Buffer {
  const stride = WIDTH / 8 + 1;
  const rows = Buffer.alloc(stride * HEIGHT, 0xff);
  for (let y = 0; y < HEIGHT; y += 1) rows[y * stride] = 0;
  const blacken = (x: number, y: number) => {
    // A set bit is white, so a dot clears one: x = 10 clears 0x20 in the second byte after the
    // row's leading 0. Without the check, a dot past the right edge would spill into the next row.
    if (x < WIDTH && y < HEIGHT) rows[y * stride + 1 + (x >> 3)] &= ~(0x80 >> (x & 7));
  };
  lines.forEach((line, index) => {
    for (const [dotX, dotY] of drawLine(line)) {
      const [x, y] = [MARGIN + dotX * 2, MARGIN + index * LINE_HEIGHT + dotY * 2];
      for (const [right, down] of [[0, 0], [1, 0], [0, 1], [1, 1]]) blacken(x + right, y + down); // prettier-ignore
    }
  });
  return encode(WIDTH, HEIGHT, [1, 0], rows);
}
