export type Id = string | number;

/** The servers write one identifier now as a number, now as a text. */
export function isSameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  if (one === null || one === undefined || other === null || other === undefined) return false;
  return String(one) === String(other);
}

/** The servers write 0 or an empty text for an identifier that isn't given yet: it matches nothing. */
export const isSameGiven = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  Boolean(one) && isSameId(one, other);
