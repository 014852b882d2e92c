import type { DatePickerMode } from './types';

const pad = (value: number, length = 2) => String(value).padStart(length, '0');

/** "1980-03-12" or "09:30" in local time, as a browser's date and time inputs write them. */
export function toNativeText(date: Date, mode: DatePickerMode): string {
  return mode === 'date'
    ? `${pad(date.getFullYear(), 4)}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`
    : `${pad(date.getHours())}:${pad(date.getMinutes())}`;
}

/** The date with another day, or with another time of day. */
export function withNativeText(date: Date, text: string, mode: DatePickerMode): Date {
  const changed = new Date(date);
  if (mode === 'date') {
    const [year, month, day] = text.split('-').map(Number);
    changed.setFullYear(year, month - 1, day);
  } else {
    const [hours, minutes] = text.split(':').map(Number);
    changed.setHours(hours, minutes, 0, 0);
  }
  return changed;
}
