import { type DateInput, formatDate } from '@/core/dates';

const WITHOUT_ZONE = /T[\d:.]+$/;

/** Reads a task's date. The platform writes it in UTC without saying so, but a date without a time is a local day. */
export function readTaskDate(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const date = formatDate(WITHOUT_ZONE.test(text) ? `${text}Z` : text);
  return date.isValid() ? date.toDate() : undefined;
}

export function formatDateToJson(date: Date | string | number): string | undefined {
  const instant = new Date(date);
  return Number.isNaN(instant.getTime()) ? undefined : instant.toISOString().split('.')[0];
}

/** The number of calendar days between two dates. A day of 23 hours also counts as one. */
export const daysBetweenDates = (from: DateInput, to: DateInput): number => formatDate(to).diff(from, 'day');

/** The date of the reminder; undefined without a due date or without a whole number of days. */
export function getReminderDate(dueDate: string | null | undefined, days: string): string | undefined {
  const due = readTaskDate(dueDate);
  if (!due || !/^\d+$/.test(days.trim())) return undefined;
  return formatDateToJson(formatDate(due).subtract(Number(days), 'day').toDate());
}
