/** @jest-environment node */
import { addDays, listOccurrences } from './occurrences';

// From Monday 24 March to Wednesday 30 April, at midnight in Paris.
const RULE = { CycleNumber: 1, DateDebut: '2025-03-23T23:00:00.000Z', DateFin: '2025-04-29T22:00:00.000Z' };

// Each row overrides part of RULE. With type 0 and a cycle of 18, the days are 24 March, 11 April
// and 29 April, as 17 May is past the end. Invalid rules give an empty text.
test.each([
  [{ Type: 0, CycleNumber: 18 }, '03-24 04-11 04-29'],
  [{ Type: 1, CycleNumber: '', DateFin: '2025-03-30T22:00:00.000Z' }, '03-24 03-25 03-26 03-27 03-28 03-31'],
  [{ Type: 2, CycleNumber: 3, DayWeekDays: 'Monday|Sunday' }, '03-24 03-30 04-14 04-20'],
  [{ Type: 3, MonthWeekNumber: '4', MonthWeekDay: 'Tuesday' }, '03-25 04-22'],
  [{ Type: 4, MonthDayNumber: 31 }, '03-31 04-30'],
  [{ Type: -1 }, ''],
  [{ Type: 0, CycleNumber: 0 }, ''],
  [{ Type: 0, DateFin: '2025-03-01T23:00:00.000Z' }, ''],
])('the rule %j falls on %s', (rule, days) => {
  const write = (day: number) => new Date(day * 24 * 3600 * 1000).toISOString().slice(5, 10);
  expect(
    listOccurrences({ ...RULE, ...rule })
      .map(write)
      .join(' '),
  ).toBe(days);
});

// Clocks change between the two dates of each row, so the week lasts 167 hours in March and 169 in
// October; adding a fixed 168 hours would fail.
test.each([
  ['2025-03-24T09:00:00+01:00', '2025-03-31T09:00:00+02:00'],
  ['2025-10-20T09:00:00+02:00', '2025-10-27T09:00:00+01:00'],
])('a week after %s the hour of Paris is the same', (start, later) => {
  expect(addDays(Date.parse(start), 7)).toBe(Date.parse(later));
});
