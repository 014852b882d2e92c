// Templates, stored values and answers come from outside: nothing is assumed of their shape.

export type Source = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is Source =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Own entries only: a name such as "constructor" finds nothing. */
export function readOwn(source: unknown, key: string): unknown {
  return isRecord(source) && Object.prototype.hasOwnProperty.call(source, key) ? source[key] : undefined;
}

export function asText(value: unknown): string | undefined {
  if (typeof value === 'string') return value;
  return typeof value === 'number' || typeof value === 'boolean' ? String(value) : undefined;
}

export const readText = (source: unknown, key: string) => asText(readOwn(source, key));

/** The records of a list; none of anything else. */
export const asRecords = (value: unknown): Source[] => (Array.isArray(value) ? value.filter(isRecord) : []);

/** A template writes a child that occurs once without the list around it. */
export const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : [value]);

/** Absent when the text is no JSON. */
export function parseJson(text: string | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** Identifiers come as numbers or as texts; two missing ones are not the same. */
export const isSameId = (one: unknown, other: unknown) => Boolean(asText(one)) && asText(one) === asText(other);
