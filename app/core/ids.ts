export type Id = string | number;

/** Compares identifiers: the servers write the same one now as a number, now as a text. */
export function isSameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  if (one === null || one === undefined || other === null || other === undefined) return false;
  return String(one) === String(other);
}

/**
 * Compares identifiers of which one may be missing: the servers write 0 or an empty text then, which matches nothing.
 */
export const isSameGiven = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  Boolean(one) && isSameId(one, other);
