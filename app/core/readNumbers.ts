/** Reads numbers in records that come from a server: it may leave them out when they are 0, or write them as texts. */
export function readNumbers<Name extends string>(
  records: readonly (Partial<Record<Name, unknown>> | null | undefined)[] | null | undefined,
  ...names: Name[]
): void {
  for (const record of records ?? []) {
    for (const name of names) {
      const number = Number(record?.[name] ?? 0);
      // What is no number may be a name for one.
      if (record && !Number.isNaN(number)) record[name] = number;
    }
  }
}
