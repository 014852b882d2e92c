// Letters of 5 by 7 dots, from " " to "~": one byte a column, the top dot in the lowest bit.
const COLUMNS =
  '0000000000 00005f0000 0007000700 147f147f14 242a7f2a12 2313086462 3649562050 0008070300 001c224100 0041221c00 ' +
  '2a1c7f1c2a 08083e0808 0080703000 0808080808 0000606000 2010080402 3e5149453e 00427f4000 7249494946 2141494d33 ' +
  '1814127f10 2745454539 3c4a494931 4121110907 3649494936 464949291e 0000140000 0040340000 0008142241 1414141414 ' +
  '0041221408 0201590906 3e415d594e 7c1211127c 7f49494936 3e41414122 7f4141413e 7f49494941 7f09090901 3e41415173 ' +
  '7f0808087f 00417f4100 2040413f01 7f08142241 7f40404040 7f021c027f 7f0408107f 3e4141413e 7f09090906 3e4151215e ' +
  '7f09192946 2649494932 03017f0103 3f4040403f 1f2040201f 3f4038403f 6314081463 0304780403 6159494d43 007f414141 ' +
  '0204081020 004141417f 0402010204 4040404040 0003070800 2054547840 7f28444438 3844444428 384444287f 3854545418 ' +
  '00087e0902 18a4a49c78 7f08040478 00447d4000 2040403d00 7f10284400 00417f4000 7c04780478 7c08040478 3844444438 ' +
  'fc18242418 18242418fc 7c08040408 4854545424 04043f4424 3c4040207c 1c2040201c 3c4030403c 4428102844 4c9090907c ' +
  '4464544c44 0008364100 0000770000 0041360800 0201020402';
/**
 * Indexed by character code minus 32: the space is entry 0, "A" with code 65 is entry 33.
 */
const LETTERS = COLUMNS.split(' ').map((columns) => [...Buffer.from(columns, 'hex')]);
const MICRO = [0xfc, 0x40, 0x40, 0x20, 0x7c];

/**
 * x grows to the right and y downwards from the top of a letter. drawLine gives y from -3, for
 * accents on capitals, to 8, for a cedilla, so the caller needs room above and below.
 */
type Dot = readonly [x: number, y: number];

/** Accents over small letters. Over a capital they are two dots higher. */
const ACCENTS: Partial<Record<string, Dot[]>> = {
  '\u0300': [[1, -1], [2, 0]], // prettier-ignore
  '\u0301': [[3, -1], [2, 0]], // prettier-ignore
  '\u0302': [[2, -1], [1, 0], [3, 0]], // prettier-ignore
  '\u0308': [[1, 0], [3, 0]], // prettier-ignore
};
const CEDILLA = '\u0327';
const REPLACED: Partial<Record<string, string>> = { '’': "'", '…': '...', œ: 'oe', Œ: 'OE', '«': '"', '»': '"' };

/** The dots of a line of text. Each letter is 6 dots wide. */
export function drawLine(text: string): Dot[] {
  const dots: Dot[] = [];
  // Starts one letter before the edge, so that the first letter lands on 0. Accents don't move it
  // and thus fall on the letter before them.
  let left = -6;
  let isCapital = false;
  // NFD splits "é" into "e" and its accent. An accent that isn't in ACCENTS is treated as a letter
  // and drawn as "?".
  for (const sign of [...text].flatMap((letter) => [...(REPLACED[letter] ?? letter.normalize('NFD'))])) {
    const accent = ACCENTS[sign];
    // On "É" the acute's heights -1 and 0 become -3 and -2.
    if (accent) for (const [x, y] of accent) dots.push([left + x, isCapital ? y - 2 : y]);
    else if (sign === CEDILLA) dots.push([left + 2, 8]);
    else {
      left += 6;
      // Digits and punctuation have no lower case of their own, so they don't count as capitals.
      isCapital = sign !== sign.toLowerCase();
      // Entry 31 is "?", which stands in for characters outside the table.
      const columns = sign === 'µ' ? MICRO : (LETTERS[sign.charCodeAt(0) - 32] ?? LETTERS[31]);
      columns.forEach((column, x) => {
        for (let y = 0; y < 8; y += 1) if ((column >> y) & 1) dots.push([left + x, y]);
      });
    }
  }
  return dots;
}
