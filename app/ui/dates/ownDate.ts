import { useState } from 'react';

import { type DateInput, formatDate } from '@/core/dates';

/** The date on which a picker opens when it has no value. */
export const EPOCH = new Date(0);

/** The `maxDate` for pickers of a date in the future. */
export const LAST_DATE = new Date(2100, 0, 1);

export function toDate(value: DateInput): Date | undefined {
  if (value === null || value === undefined || value === '') return undefined;
  const date = formatDate(value);
  return date.isValid() ? date.toDate() : undefined;
}

/** Keeps the date that a field shows. It follows the caller's value whenever that one changes. */
export function useOwnDate(value: Date | undefined) {
  const [date, setDate] = useState(value);
  const [followed, setFollowed] = useState(value?.getTime());
  if (value?.getTime() !== followed) {
    setFollowed(value?.getTime());
    setDate(value);
  }
  return [date, setDate] as const;
}
