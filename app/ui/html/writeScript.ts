export type Script = 'sup' | 'sub';

const PLAIN = '0123456789+-−=()';
const SMALL = { sup: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁻⁼⁽⁾', sub: '₀₁₂₃₄₅₆₇₈₉₊₋₋₌₍₎' };
const SIGN = { sup: '^', sub: '_' };

/** What reads as well on the line: "1er", "2ème", "Dr", "Cmax". */
const WORD_END = { sup: /^(?:(?:e|er|[èe]?re|[èe]?me|n?de?|r|lle)s?|[o®™*])$/i, sub: /^\p{L}+$/u };

/** A phone's text can't be raised or lowered: "10<sup>9</sup>" gets small figures, or else is written "10^(1,5)". */
export function writeScript(script: Script, written: string): string {
  const text = written.trim();
  if (text === '' || WORD_END[script].test(text)) return written;
  const small = Array.from(text, (character) => SMALL[script][PLAIN.indexOf(character)]);
  const shown = small.every(Boolean) ? small.join('') : `${SIGN[script]}(${text})`;
  return written.replace(text, () => shown);
}
