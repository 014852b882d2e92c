export type Value = number | string | boolean | null | undefined | Value[];

export const toBoolean = (value: Value): boolean => Boolean(value);

/** The text of a value; empty for an absent one. */
export function toText(value: Value): string {
  if (Array.isArray(value)) return value.map((item) => toText(item ?? undefined)).join(',');
  return value === undefined ? '' : String(value);
}

const toSimple = (value: Value) => (Array.isArray(value) ? toText(value) : value);

export const toNumber = (value: Value): number => Number(toSimple(value));

export function add(left: Value, right: Value): Value {
  const isText = typeof toSimple(left) === 'string' || typeof toSimple(right) === 'string';
  return isText ? toText(left) + toText(right) : toNumber(left) + toNumber(right);
}

/** Compares two values: negative when the left one is smaller, NaN when they can't be compared. */
export function compare(left: Value, right: Value): number {
  const [one, other] = [toSimple(left), toSimple(right)];
  const [a, b] = typeof one === 'string' && typeof other === 'string' ? [one, other] : [toNumber(one), toNumber(other)];
  if (a === b) return 0;
  if (a < b) return -1;
  return a > b ? 1 : NaN;
}

export function isLooselyEqual(left: Value, right: Value): boolean {
  if ((left ?? null) === null || (right ?? null) === null) return (left ?? null) === (right ?? null);
  if (Array.isArray(left) && Array.isArray(right)) return left === right;
  return compare(left, right) === 0;
}
