const NUMBER = /^-?((\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?|Infinity)$/i;

/** The number with a decimal point and without spaces; undefined when the text isn't one. */
export function asNumber(text: string): string | undefined {
  const number = text.replace(',', '.').replace(/\s|^\+/g, '');
  return NUMBER.test(number) && !Number.isNaN(Number(number)) ? number : undefined;
}

/** A number in a text field. "06200" counts as 6200, but a formula that joins it to a text writes "06200". */
export class EnteredNumber {
  constructor(private readonly text: string) {}

  valueOf(): number {
    return Number(asNumber(this.text));
  }

  toString(): string {
    return this.text;
  }
}

export type Value = number | string | boolean | null | undefined | EnteredNumber | Value[];

/** The value without the way in which it was entered. */
const toPlain = (value: Value) => (value instanceof EnteredNumber ? value.valueOf() : value);

export const toBoolean = (value: Value): boolean => Boolean(toPlain(value));

/** Whether a value is the result of a calculation that gives no number, such as a division by zero. */
export const isIncomputable = (value: Value): boolean => typeof value === 'number' && !Number.isFinite(value);

/** The text of a value; empty for an absent one. */
export function toText(value: Value): string {
  if (Array.isArray(value)) return value.map((item) => toText(item ?? undefined)).join(',');
  return value === undefined ? '' : String(value);
}

const toSimple = (value: Value) => (Array.isArray(value) ? toText(value) : value);

export const toNumber = (value: Value): number => Number(toSimple(value));

export function add(left: Value, right: Value): Value {
  const isText = typeof toSimple(left) === 'string' || typeof toSimple(right) === 'string';
  if (!isText) return toNumber(left) + toNumber(right);
  // A text around a number that can't be computed would hide that there is none.
  return [left, right].some(isIncomputable) ? NaN : toText(left) + toText(right);
}

/** Compares two values: negative when the left one is smaller, NaN when they can't be compared. */
export function compare(left: Value, right: Value): number {
  const [one, other] = [toSimple(left), toSimple(right)];
  const [a, b] = typeof one === 'string' && typeof other === 'string' ? [one, other] : [toNumber(one), toNumber(other)];
  if (a === b) return 0;
  if (a < b) return -1;
  return a > b ? 1 : NaN;
}

export const isStrictlyEqual = (left: Value, right: Value): boolean => toPlain(left) === toPlain(right);

export function isLooselyEqual(left: Value, right: Value): boolean {
  if ((left ?? null) === null || (right ?? null) === null) return (left ?? null) === (right ?? null);
  if (Array.isArray(left) && Array.isArray(right)) return left === right;
  return compare(left, right) === 0;
}
