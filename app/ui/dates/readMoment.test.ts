import { readDate, readTime } from './readMoment';

test.each([
  ['12/03/1980', '1980-03-12'],
  [' 1-2-2024 ', '2024-02-01'],
  ['12.03.1980', '1980-03-12'],
  ['12031980', '1980-03-12'],
  ['1980-03-12', '1980-03-12'],
  ['1er août 2024', '2024-08-01'],
  ['Lundi 12 FÉVRIER 2024', '2024-02-12'],
  ['29/02/2024', '2024-02-29'],
  ['29/02/2023', undefined],
  ['31/04/2024', undefined],
  ['03/13/2024', undefined],
  // Two digits don't tell the century.
  ['12/03/80', undefined],
  ['12/03/1980 (44 ans)', undefined],
  ['12/03/0198', undefined],
  ['demain', undefined],
  ['', undefined],
])('the day %p', (text, day) => expect(readDate(text)).toBe(day));

test.each([
  ['9:30', '09:30'],
  ['09h30', '09:30'],
  ['9 h', '09:00'],
  ['0930', '09:30'],
  ['23:59', '23:59'],
  ['24:00', undefined],
  ['9:60', undefined],
  ['9:3', undefined],
  ['midi', undefined],
])('the time %p', (text, time) => expect(readTime(text)).toBe(time));
