import {
  FilterDatePatient,
  FilterDatePatientSlash,
  FilterDateTimeFull,
  FilterDateTimeLong,
  FilterDateTimePatient,
  FilterDateTimeShort,
  FilterDateTimeTask,
  NormalizeDate,
} from './dates';

// A Thursday.
const NOW = new Date(2026, 11, 17, 18, 42);

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
});
afterEach(() => {
  jest.useRealTimers();
});

test.each([
  [FilterDateTimeLong, '2026-08-01T09:05:00', '1 août 2026'],
  [FilterDateTimeFull, '2026-12-17T18:42:00', 'jeudi 17 décembre 2026 18:42'],
  [FilterDateTimeShort, '2026-12-07', '7 déc.'],
  [FilterDateTimeShort, '2026-06-03', '3 jui.'],
  [FilterDateTimeShort, '2026-05-05', '5 mai.'],
  [FilterDatePatient, new Date(2026, 2, 7), '2026-03-07'],
  [FilterDateTimePatient, '2026-03-07T09:05:12.1234567', '07/03/2026 à 09:05'],
  [FilterDatePatientSlash, '', '17/12/2026'],
  [FilterDatePatientSlash, null, '17/12/2026'],
  // A birth date keeps its day and its month, however it is written.
  [FilterDatePatientSlash, '1980-03-07', '07/03/1980'],
  [FilterDatePatientSlash, '07/03/1980', '07/03/1980'],
  [FilterDatePatientSlash, 'inconnue', ''],
  [FilterDateTimeShort, 'inconnue', ''],
  [FilterDateTimeTask, 'inconnue', ''],
])('%p of %p is %p', (write, date, text) => {
  expect(write(date)).toBe(text);
});

test('a date for the servers is the same moment, without its milliseconds', () => {
  const text = NormalizeDate(new Date(2026, 11, 17, 18, 42, 3, 999));
  expect(text).toMatch(/^2026-12-17T18:42:03[+-]\d\d:\d\d$/);
  expect(new Date(text)).toEqual(new Date(2026, 11, 17, 18, 42, 3));
});

test.each([
  [-7, '10/12/2026'],
  [-6, 'vendredi dernier à 00:10'],
  [-2, 'mardi dernier à 00:10'],
  [-1, 'Hier à 00:10'],
  [0, 'Aujourd’hui à 00:10'],
  [1, 'Demain à 00:10'],
  [2, 'samedi à 00:10'],
  [6, 'mercredi à 00:10'],
  [7, '24/12/2026'],
])('ten past midnight, %i days from today, is "%s"', (days, text) => {
  expect(FilterDateTimeTask(new Date(2026, 11, 17 + days, 0, 10))).toBe(text);
});
