import { isSameId } from '@/core/ids';
import type { Patient } from '../services/PatientService.types';
import type { DashboardRow, PatientStepAlert } from '../services/TaskService.types';
import { readTaskDate } from './taskDates.rules';

/** Removes elements with the same key; the first one stays. */
export function deleteOccurences<Element>(list: readonly Element[], key: (element: Element) => unknown): Element[] {
  const seen = new Set<string>();
  return list.filter((element) => !seen.has(String(key(element))) && seen.add(String(key(element))));
}

export const fusionTablesToElement = <Element>(
  first: readonly Element[],
  second: readonly Element[],
  key: (element: Element) => unknown,
): Element[] => deleteOccurences([...first, ...second], key);

export const sortByDate = <Element>(list: readonly Element[], key: (element: Element) => number, descending = false) =>
  list
    .map((element) => ({ element, time: key(element) }))
    .sort((one, other) => (descending ? other.time - one.time : one.time - other.time))
    .map(({ element }) => element);

const getDueTime = ({ DueDate }: PatientStepAlert) => readTaskDate(DueDate)?.getTime() ?? 0;

export const hasStatusAmong = (statuses: readonly number[], { Status }: { Status?: number | null }) =>
  statuses.some((status) => status === Status);

/** The tasks to show, the latest due date first. */
export const getShownTasks = (tasks: readonly PatientStepAlert[], statuses: readonly number[]) =>
  sortByDate(
    tasks.filter((task) => hasStatusAmong(statuses, task)),
    getDueTime,
    true,
  );

/** From the first moment of a day to the last one of another, in local time. */
export interface DateRange {
  dateBegin: Date;
  dateEnd: Date;
}

export interface TaskFilters {
  statuses: readonly number[];
  patients: readonly Patient[];
  range?: DateRange;
}

/**
 * Whether a task is due within the range. The platform counts in UTC days, so that it also gives tasks of the night
 * before or after.
 */
function isDueIn({ dateBegin, dateEnd }: DateRange, { DueDate }: PatientStepAlert): boolean {
  const due = readTaskDate(DueDate);
  return due !== undefined && due >= dateBegin && due <= dateEnd;
}

export const getRowId = ({ Alert }: DashboardRow) => String(Alert.Id);

export function getShownRows(rows: readonly DashboardRow[], { statuses, patients, range }: TaskFilters) {
  const kept = rows.filter(
    (row) =>
      hasStatusAmong(statuses, row) &&
      (patients.length === 0 || patients.some(({ Id }) => isSameId(Id, row.Alert.PatientId))) &&
      (!range || isDueIn(range, row.Alert)),
  );
  return deleteOccurences(
    sortByDate(kept, ({ Alert }) => getDueTime(Alert), true),
    getRowId,
  );
}
