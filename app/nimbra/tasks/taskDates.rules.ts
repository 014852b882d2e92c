import { type DateInput, formatDate } from '@/core/dates';

const WITHOUT_ZONE = /T[\d:.]+$/;

/** The dates of a task travel in UTC without saying so. A bare day is a local one. */
export function readTaskDate(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const date = formatDate(WITHOUT_ZONE.test(text) ? `${text}Z` : text);
  return date.isValid() ? date.toDate() : undefined;
}

export function formatDateToJson(date: Date | string | number): string | undefined {
  const instant = new Date(date);
  return Number.isNaN(instant.getTime()) ? undefined : instant.toISOString().split('.')[0];
}

/** Whole days by the local clock: a day of 23 hours counts. */
export const daysBetweenDates = (from: DateInput, to: DateInput): number => formatDate(to).diff(from, 'day');

/** Nothing unless there is a due date and the days are a whole number. */
export function getReminderDate(dueDate: string | null | undefined, days: string): string | undefined {
  const due = readTaskDate(dueDate);
  if (!due || !/^\d+$/.test(days.trim())) return undefined;
  return formatDateToJson(formatDate(due).subtract(Number(days), 'day').toDate());
}
