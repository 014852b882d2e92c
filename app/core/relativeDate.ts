import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';

import { formatDate, type DateInput } from './dates';

dayjs.extend(relativeTime);

/** How a date of today is written: by its hour, or, for a whole day, by the time that has passed since. */
export type SameDayRule = 'hour' | 'elapsed';

/** "à l’instant", then the hour or the time passed, then "12 mars", and "12 mars 2021" after a year. */
export function relativeDate(date: DateInput, sameDayRule: SameDayRule): string {
  if (!date) return '';
  const value = formatDate(date);
  if (!value.isValid()) return '';
  const now = dayjs();
  if (now.diff(value, 'minute') < 1) return 'à l’instant';
  if (sameDayRule === 'hour' && now.isSame(value, 'day')) return value.format('HH:mm');
  if (sameDayRule === 'elapsed' && now.diff(value, 'day') < 1) return value.fromNow();
  return value.format(now.diff(value, 'day') > 364 ? 'D MMM YYYY' : 'D MMM');
}
