import { relativeDate } from './relativeDate';

beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 5, 20, 10, 0, 0) }));
afterEach(() => jest.useRealTimers());

test.each([
  [new Date(2024, 5, 20, 9, 59, 30), 'à l’instant', 'à l’instant'],
  [new Date(2024, 5, 21, 9, 0), 'à l’instant', 'à l’instant'],
  [new Date(2024, 5, 20, 7, 5), '07:05', 'il y a 3 heures'],
  [new Date(2024, 5, 19, 23, 0), '19 juin', 'il y a 11 heures'],
  [new Date(2024, 5, 18, 23, 0), '18 juin', '18 juin'],
  [new Date(2023, 5, 22, 10, 0), '22 juin', '22 juin'],
  [new Date(2023, 5, 21, 10, 0), '21 juin 2023', '21 juin 2023'],
  [null, '', ''],
  ['bientôt', '', ''],
])('%s', (date, byHour, byElapsedTime) => {
  expect(relativeDate(date, 'hour')).toBe(byHour);
  expect(relativeDate(date, 'elapsed')).toBe(byElapsedTime);
});
