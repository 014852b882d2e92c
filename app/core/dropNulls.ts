type Filled<Value> = Value extends (infer Element)[] ? NonNullable<Element>[] : Value;

function drop(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((element) => element !== null).map(drop);
  if (typeof value === 'object' && value !== null) {
    const record = value as Record<string, unknown>;
    for (const name of Object.keys(record)) record[name] = drop(record[name]);
  }
  return value;
}

/**
 * Removes the null elements from all lists in an answer. The servers send some without any meaning, and a single one
 * would stop a whole list from being drawn.
 */
export const dropNulls = <Value>(value: Value) => drop(value) as Filled<Value>;
