import dayjs, { type Dayjs } from 'dayjs';
import 'dayjs/locale/fr';

export type DateInput = Date | Dayjs | string | number | null | undefined;

export const monthsNumber = ['01', '02', '03', '04', '05', '06', '07', '08', '09', '10', '11', '12'];

const WRITTEN_IN_FRENCH = /^(\d{2})\/(\d{2})\/(\d{4})/;

/** The date with French names. Without a date it gives the present moment: callers that may have none check first. */
export function formatDate(date?: DateInput): Dayjs {
  if (date === null || date === undefined || date === '') return dayjs().locale('fr');
  // Day.js would read "03/04/2026" as the 4th of March.
  const value = typeof date === 'string' ? date.replace(WRITTEN_IN_FRENCH, '$3-$2-$1') : date;
  return dayjs(value).locale('fr');
}

function write(date: DateInput, template: string): string {
  const value = formatDate(date);
  return value.isValid() ? value.format(template) : '';
}

/** ISO 8601 in local time with the offset, as the servers expect it. */
export const NormalizeDate = (date?: DateInput) => write(date, 'YYYY-MM-DDTHH:mm:ssZ');
export const FilterDateTimeLong = (date?: DateInput) => write(date, 'D MMMM YYYY');
export const FilterDateTimeFull = (date?: DateInput) => write(date, 'dddd D MMMM YYYY HH:mm');
export const FilterDatePatient = (date?: DateInput) => write(date, 'YYYY-MM-DD');
export const FilterDatePatientSlash = (date?: DateInput) => write(date, 'DD/MM/YYYY');
export const FilterDatePatientSlashShort = (date?: DateInput) => write(date, 'DD/MM');
export const FilterDateTimePatient = (date?: DateInput) => write(date, 'DD/MM/YYYY [à] HH:mm');
export const FilterTimePatient = (date?: DateInput) => write(date, 'HH:mm');

/** A short date such as "17 déc."; June and July both read "jui.". */
export function FilterDateTimeShort(date?: DateInput): string {
  const [day, month] = write(date, 'D MMMM').split(' ');
  return month ? `${day} ${month.slice(0, 3)}.` : '';
}

/** The day in words, such as "Demain à 09:00" or "lundi dernier à 09:00"; the plain date from a week on. */
export function FilterDateTimeTask(date?: DateInput): string {
  const days = formatDate(date).startOf('day').diff(dayjs().startOf('day'), 'day');
  if (days === 0) return write(date, '[Aujourd’hui à] HH:mm');
  if (days === 1) return write(date, '[Demain à] HH:mm');
  if (days === -1) return write(date, '[Hier à] HH:mm');
  if (days > 1 && days < 7) return write(date, 'dddd [à] HH:mm');
  if (days < -1 && days > -7) return write(date, 'dddd [dernier à] HH:mm');
  return FilterDatePatientSlash(date);
}
