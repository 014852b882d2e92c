const COUNTRY_THEN_ZERO = /^((?:\+|00)\d{1,3})\(0\)/;
/** The same zero without its brackets: typed by hand, they are gone by the time the number is whole. */
const FRANCE_THEN_ZERO = /^((?:\+|00)33)0(?=\d{9}$)/;
const NUMBER = /^(?:\+|00)?\d{0,15}$/;

/** A phone number as it is stored, even if only half typed; undefined when the text isn't a phone number. */
export function readPhone(text: string): string | undefined {
  const number = text
    // Removes what precedes a copied number: "Mobile : 06...", "tel:+33...".
    .replace(/^[^\d+]*:/, '')
    // Removes blanks, hyphens of any length, and the invisible characters that come with a copied number.
    .replace(/[\s\p{Pd}\p{Cf}./]/gu, '')
    .replace(COUNTRY_THEN_ZERO, '$1')
    .replace(/[()]/g, '')
    .replace(FRANCE_THEN_ZERO, '$1');
  return NUMBER.test(number) ? number : undefined;
}

/**
 * Whether an edit was made inside a text rather than at its end. The digits aren't regrouped then: that would move the
 * caret away from the place of the correction.
 */
export function isInsideEdit(before: string, after: string): boolean {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return end > 0 && after.length - start - end <= 1;
}
