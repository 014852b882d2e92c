import { getAge } from './age.rules';

test.each([
  ['1984-01-15', '40 ans'],
  ['2023-03-16', '11 mois'],
  ['2023-03-15', '1 an'],
  ['2024-01-14', '2 mois'],
  ['2024-02-16', '4 semaines'],
  ['2024-03-05', '1 semaine'],
  ['2024-03-12T12:00:00', '72 heures'],
  ['2024-03-15T11:30:00', '30 minutes'],
  ['2024-03-15T11:59:00', '1 minute'],
  ['2024-03-15T12:00:00', '0 minute'],
  [undefined, ''],
])('born on %s: %s', (birth, age) => {
  expect(getAge(birth, '2024-03-15T12:00:00')).toBe(age);
});
