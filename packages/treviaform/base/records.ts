// Templates, stored values and answers come from outside: these functions check their shape.

export type Source = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is Source =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Reads an own entry only, so that a name such as "constructor" finds nothing. */
export function readOwn(source: unknown, key: string): unknown {
  return isRecord(source) && Object.prototype.hasOwnProperty.call(source, key) ? source[key] : undefined;
}

export function asText(value: unknown): string | undefined {
  if (typeof value === 'string') return value;
  return typeof value === 'number' || typeof value === 'boolean' ? String(value) : undefined;
}

export const readText = (source: unknown, key: string) => asText(readOwn(source, key));

/** The records in a list; an empty list for any other value. */
export const asRecords = (value: unknown): Source[] => (Array.isArray(value) ? value.filter(isRecord) : []);

/** Makes a list of a value: a template writes a child that occurs once without a list around it. */
export const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : [value]);

/** Parses a JSON text; undefined when it isn't one. */
export function parseJson(text: string | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** Compares identifiers, which come as numbers or as texts. Two missing ones aren't equal. */
export const isSameId = (one: unknown, other: unknown) => Boolean(asText(one)) && asText(one) === asText(other);
