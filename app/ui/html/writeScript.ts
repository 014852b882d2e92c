export type Script = 'sup' | 'sub';

const PLAIN = '0123456789+-−=()';
const SMALL = { sup: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁻⁼⁽⁾', sub: '₀₁₂₃₄₅₆₇₈₉₊₋₋₌₍₎' };
const SIGN = { sup: '^', sub: '_' };

/** Endings that read as well on the line, as in "1er", "2ème", "Dr", "Cmax". */
const WORD_END = { sup: /^(?:(?:e|er|[èe]?re|[èe]?me|n?de?|r|lle)s?|[o®™*])$/i, sub: /^\p{L}+$/u };

/**
 * A phone can't raise or lower a text. "10<sup>9</sup>" is written with small figures, anything else like "10^(1,5)".
 */
export function writeScript(script: Script, written: string): string {
  const text = written.trim();
  if (text === '' || WORD_END[script].test(text)) return written;
  const small = Array.from(text, (character) => SMALL[script][PLAIN.indexOf(character)]);
  const shown = small.every(Boolean) ? small.join('') : `${SIGN[script]}(${text})`;
  return written.replace(text, () => shown);
}
