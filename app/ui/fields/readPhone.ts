const COUNTRY_THEN_ZERO = /^((?:\+|00)\d{1,3})\(0\)/;
const NUMBER = /^(?:\+|00)?\d{0,15}$/;

/** A number as it is stored, whole or half typed; nothing when the text is no phone number. */
export function readPhone(text: string): string | undefined {
  const number = text
    // "Mobile : 06...", "tel:+33..."
    .replace(/^[^\d+]*:/, '')
    // Blanks, hyphens of any length, and the invisible marks that come along with a copied number.
    .replace(/[\s\p{Pd}\p{Cf}./]/gu, '')
    .replace(COUNTRY_THEN_ZERO, '$1')
    .replace(/[()]/g, '');
  return NUMBER.test(number) ? number : undefined;
}

/**
 * Whether one character was typed, or some removed, before the end of a text.
 * Regrouping the digits at that moment would carry the caret away from where the person corrects.
 */
export function isInsideEdit(before: string, after: string): boolean {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return end > 0 && after.length - start - end <= 1;
}
