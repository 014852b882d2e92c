import { useState } from 'react';

import { type DateInput, formatDate } from '@/core/dates';

/** Where a picker opens without a date. */
export const EPOCH = new Date(0);

/** The `maxDate` of a picker for what is still to come. */
export const LAST_DATE = new Date(2100, 0, 1);

export function toDate(value: DateInput): Date | undefined {
  if (value === null || value === undefined || value === '') return undefined;
  const date = formatDate(value);
  return date.isValid() ? date.toDate() : undefined;
}

/** A date of the field's own, which becomes the caller's whenever that one changes. */
export function useOwnDate(value: Date | undefined) {
  const [date, setDate] = useState(value);
  const [followed, setFollowed] = useState(value?.getTime());
  if (value?.getTime() !== followed) {
    setFollowed(value?.getTime());
    setDate(value);
  }
  return [date, setDate] as const;
}
