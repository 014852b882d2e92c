/** JSON leaves out what is undefined. */
const listNames = (record: Record<string, unknown>) => Object.keys(record).filter((name) => record[name] !== undefined);

/** Whether two values are the same once written as JSON. */
export function isEqualData(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (typeof one !== 'object' || typeof other !== 'object' || one === null || other === null) return false;
  if (Array.isArray(one) !== Array.isArray(other)) return false;
  if (one instanceof Date || other instanceof Date) return JSON.stringify(one) === JSON.stringify(other);
  const [record, second] = [one as Record<string, unknown>, other as Record<string, unknown>];
  const names = listNames(record);
  return names.length === listNames(second).length && names.every((name) => isEqualData(record[name], second[name]));
}

/**
 * The new list, in which every unchanged entry keeps its old record, so that only changed rows are drawn again; the old
 * list itself when nothing changed at all.
 */
export function keepUnchanged<Entry>(
  before: readonly Entry[] | undefined,
  after: Entry[],
  keyOf: (entry: Entry) => string,
): Entry[] {
  if (!before) return after;
  const known = new Map(before.map((entry) => [keyOf(entry), entry]));
  const kept = after.map((entry) => {
    const old = known.get(keyOf(entry));
    return old !== undefined && isEqualData(old, entry) ? old : entry;
  });
  const isSameList = kept.length === before.length && kept.every((entry, index) => entry === before[index]);
  return isSameList ? (before as Entry[]) : kept;
}
