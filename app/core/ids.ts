export type Id = string | number;

/** The servers write one identifier now as a number, now as a text. */
export function isSameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  if (one === null || one === undefined || other === null || other === undefined) return false;
  return String(one) === String(other);
}
