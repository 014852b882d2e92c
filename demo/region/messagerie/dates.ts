/**
 * Turns times in milliseconds into ISO text in UTC.
 */
export const toIso = (date: number): string => new Date(date).toISOString();

export const toIsoOrNull = (date: number | null): string | null => (date === null ? null : toIso(date));
