import type { PathGroup, Shape } from './shapes';

/** The capital letters of the logos, drawn as one line and 20 high: their width and path. */
const LETTERS: Record<string, [number, string]> = {
  A: [16, 'M0 20L8 0L16 20M3.2 13H12.8'],
  B: [12, 'M0 9.5H6.5A4.75 4.75 0 0 0 6.5 0H0V20H7A5.25 5.25 0 0 0 7 9.5'],
  E: [10, 'M10 0H0V20H10M0 9.7H8.5'],
  É: [10, 'M10 0H0V20H10M0 9.7H8.5M4 -5L7 -8'],
  F: [10, 'M10 0H0V20M0 9.7H8.5'],
  H: [13, 'M0 0V20M13 0V20M0 9.7H13'],
  I: [0, 'M0 0V20'],
  K: [12, 'M0 0V20M11.5 0L0 11.5M4.5 7.5L12 20'],
  L: [10, 'M0 0V20H10'],
  M: [17, 'M0 20V0L8.5 12L17 0V20'],
  N: [14, 'M0 20V0L14 20V0'],
  O: [20, 'M10 0a10 10 0 1 1 0 20a10 10 0 1 1 0-20Z'],
  P: [12, 'M0 20V0H6.5A5.5 5.5 0 0 1 6.5 11H0'],
  Q: [20, 'M10 0a10 10 0 1 1 0 20a10 10 0 1 1 0-20ZM13 13L19.5 20'],
  R: [12, 'M0 20V0H6.5A5.5 5.5 0 0 1 6.5 11H0M6 11L12 20'],
  S: [
    11,
    'M10.5 3.5C9.5 1.2 7.7 0 5.5 0C2.6 0 .5 2 .5 4.7C.5 7.8 3 8.9 5.6 9.7C8.6 10.6 11 11.9 11 15C11 18 8.6 20 5.6 20C2.9 20 .8 18.6 0 16',
  ],
  T: [13, 'M0 0H13M6.5 0V20'],
  U: [14, 'M0 0V13A7 7 0 0 0 14 13V0'],
  W: [22, 'M0 0L5.5 20L11 3L16.5 20L22 0'],
  Y: [14, 'M0 0L7 10.5L14 0M7 10.5V20'],
};

const WIDTH = 200;
const HEIGHT = 60;
const SYMBOL = 44;
const GAP = 13;
const SPACE = 6.5;

interface Logo {
  word: string;
  color: string;
  /** The colour of the letters. */
  ink: string;
  /** The sign of the edition, in white, on a disc of 44 by 44. */
  symbol: Shape[];
}

export function drawLogo({ word, color, ink, symbol }: Logo): PathGroup {
  const letters = [...word].map((letter) => LETTERS[letter]);
  const length = letters.reduce((sum, [width]) => sum + width + SPACE, -SPACE);
  const left = (WIDTH - SYMBOL - GAP - length) / 2;
  const top = (HEIGHT - SYMBOL) / 2;

  let x = left + SYMBOL + GAP;
  const text = letters.map(([width, d]): Shape => {
    const transform = { x, y: (HEIGHT - 20) / 2 };
    x += width + SPACE;
    return { d, transform, fill: 'none', stroke: ink, strokeWidth: 3.2 };
  });
  const disc: Shape = { d: 'M22 0a22 22 0 1 1 0 44H3Q0 44 0 41V22a22 22 0 0 1 22-22Z', fill: color, stroke: 'none' };
  const placed = [disc, ...symbol].map((shape) => ({ ...shape, transform: { x: left, y: top } }));
  return { width: WIDTH, height: HEIGHT, viewBox: `0 0 ${WIDTH} ${HEIGHT}`, path: [...placed, ...text] };
}

const form = (d: string, fill = '#ffffff'): Shape => ({ d, fill, stroke: 'none' });
const line = (d: string, strokeWidth = 3.4): Shape => ({ d, fill: 'none', stroke: '#ffffff', strokeWidth });

/** The editions' logos, drawn for this app: a speech bubble with a sign for each edition. */
export const EDITION_LOGOS = {
  VORNE: {
    word: 'KALYRA',
    color: '#6fa93d',
    ink: '#2c7f7e',
    // Two leaves.
    symbol: [
      form('M21 34C9 31 8 19 12 11C20 14 24 23 21 34Z'),
      form('M24 34C23 26 27 19 35 17C37 25 34 32 24 34Z', '#d9efc8'),
    ],
  },
  KESTRAL: {
    word: 'FERROW',
    color: '#f0a81f',
    ink: '#004c84',
    // Wings.
    symbol: [line('M9 15Q18 15 22 24Q26 15 35 15'), line('M13 24Q19 25 22 32Q25 25 31 24')],
  },
  MIRVO: {
    word: 'LUMBRAK',
    color: '#00a0d1',
    ink: '#00455a',
    // A sun over the sea.
    symbol: [
      form('M13.5 24a8.5 8.5 0 0 1 17 0Z'),
      line('M11 30H33M16 35.5H28', 3),
      line('M22 8.5V11M10.5 13.5L12.3 15.3M33.5 13.5L31.7 15.3', 3),
    ],
  },
  DANTEL: {
    word: 'HESTIN',
    color: '#55ad60',
    ink: '#082836',
    // A house with a heart.
    symbol: [
      line('M11 21L22 11L33 21V33H11Z'),
      form(
        'M22 30C17 26.6 16.5 24.6 16.5 23.2C16.5 20.3 20.4 19.6 22 22.2C23.6 19.6 27.5 20.3 27.5 23.2C27.5 24.6 27 26.6 22 30Z',
      ),
    ],
  },
  ZOLVA: {
    word: 'QUOREL',
    color: '#007ec3',
    ink: '#834599',
    // Two linked rings.
    symbol: [
      line('M17.5 14.5a7.5 7.5 0 1 1 0 15a7.5 7.5 0 1 1 0-15Z'),
      line('M26.5 14.5a7.5 7.5 0 1 1 0 15a7.5 7.5 0 1 1 0-15Z'),
    ],
  },
} satisfies Record<string, Logo>;

export const LOGOS = {
  kalyra: drawLogo(EDITION_LOGOS.VORNE),
  ferrow: drawLogo(EDITION_LOGOS.KESTRAL),
  lumbrak: drawLogo(EDITION_LOGOS.MIRVO),
  hestin: drawLogo(EDITION_LOGOS.DANTEL),
  quorel: drawLogo(EDITION_LOGOS.ZOLVA),
  secureMail: drawLogo({
    word: 'MSSANTÉ',
    color: '#2c6e9b',
    ink: '#1f4d6d',
    symbol: [line('M10 14H34V31H10Z', 3), line('M12 16.5L22 24L32 16.5', 3)],
  }),
  patients: drawLogo({
    word: 'PATIENTS',
    color: '#c2577a',
    ink: '#7d3350',
    symbol: [
      form(
        'M22 34C11 26.5 9.5 22 9.5 18.8C9.5 12 18.5 10.5 22 16.5C25.5 10.5 34.5 12 34.5 18.8C34.5 22 33 26.5 22 34Z',
      ),
    ],
  }),
};
