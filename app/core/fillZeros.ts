/** Fills in numbers of records that come from a server: it may leave them out when they are 0. */
export function fillZeros<Name extends string>(
  records: readonly (Partial<Record<Name, unknown>> | null | undefined)[] | null | undefined,
  ...names: Name[]
): void {
  for (const record of records ?? []) for (const name of names) if (record) record[name] ??= 0;
}
