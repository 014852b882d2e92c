import dayjs, { type Dayjs } from 'dayjs';
import 'dayjs/locale/fr';

export type DateStep = 'year' | 'month' | 'date' | 'time';

export const STEP_TITLES: Record<DateStep, string> = { year: 'Année', month: 'Mois', date: 'Jour', time: 'Heures' };

export const DATE_CONTROLS = {
  datebox: { steps: ['year', 'month', 'date'], format: 'DD/MM/YYYY' },
  datetimebox: { steps: ['year', 'month', 'date', 'time'], format: 'DD/MM/YYYY HH:mm' },
  timebox: { steps: ['time'], format: 'HH:mm' },
  monthyear: { steps: ['year', 'month'], format: 'MMMM YYYY' },
  year: { steps: ['year'], format: 'YYYY' },
} satisfies Record<string, { steps: DateStep[]; format: string }>;

export type DateControl = keyof typeof DATE_CONTROLS;

export const isDateControl = (control = ''): control is DateControl => Object.keys(DATE_CONTROLS).includes(control);

export const MonthName = {
  JANUARY: 'Janvier',
  FEBRUARY: 'Février',
  MARCH: 'Mars',
  APRIL: 'Avril',
  MAY: 'Mai',
  JUNE: 'Juin',
  JULY: 'Juillet',
  AGUST: 'Aout',
  SEPTEMBER: 'Septembre',
  OCTUBER: 'Octobre',
  NOVEMBER: 'Novembre',
  DECEMBER: 'Décembre',
};

export const monthList = Object.values(MonthName);

export function generateYearList(lowest = NaN, highest = NaN): number[] {
  const first = Number.isNaN(highest) ? dayjs().year() : highest;
  const last = Number.isNaN(lowest) ? 1900 : lowest;
  return Array.from({ length: Math.max(0, first - last + 1) }, (_, index) => first - index);
}

export function generateDaysForMonthAndYear(month: string, year: string): string[] {
  if (!monthList.includes(month)) return [];
  const length = new Date(Number(year) || 1970, monthList.indexOf(month) + 1, 0).getDate();
  return Array.from({ length }, (_, index) => String(index + 1).padStart(2, '0'));
}

/** Reads a stored value, which is a number of milliseconds. */
export function readInstant(value = ''): Dayjs | undefined {
  const instant = dayjs(Number(value)).locale('fr');
  return /^-?\d+$/.test(value) && instant.isValid() ? instant : undefined;
}

/** Gives what the clock shows at a stored instant, or at the midnight before it, as milliseconds in UTC. */
export function readMoment(value: string | undefined, isWithTime: boolean): number | undefined {
  const instant = readInstant(value);
  if (!instant) return undefined;
  const time = isWithTime ? [instant.hour(), instant.minute(), instant.second(), instant.millisecond()] : [];
  return Date.UTC(instant.year(), instant.month(), instant.date(), ...time);
}

/** Reads a day written as "DD/MM/YYYY", and gives its start. */
export function readDay(text = ''): Dayjs | undefined {
  const day = dayjs(text.split('/').reverse().join('-'));
  return day.isValid() && day.format('DD/MM/YYYY') === text ? day : undefined;
}

function readMinutes(text = ''): number {
  const [, hours, minutes] = /^(\d{1,2}):(\d{2})$/.exec(text) ?? [];
  return Number(hours) * 60 + Number(minutes);
}

export function checkBounds(instant: Dayjs, control: DateControl, min?: string, max?: string): string | null {
  if (control === 'timebox') {
    const minutes = instant.hour() * 60 + instant.minute();
    const isOutside = minutes < readMinutes(min) || minutes >= readMinutes(max);
    return isOutside ? `La valeur doit être entre ${min || '0:00'} et ${max || '24:00'}` : null;
  }
  const isOutside = readDay(min)?.isAfter(instant) || readDay(max)?.add(1, 'day').isBefore(instant);
  return isOutside
    ? `La valeur doit être entre ${min || '01/01/1900'} et ${max || dayjs().format('DD/MM/YYYY')}`
    : null;
}
