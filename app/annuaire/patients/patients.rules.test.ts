import { toPatientMS } from './patients.rules';

test.each([
  [{ codeSexe: 'F' }, 'F'],
  [{ sexe: '', codeSexe: 'F' }, 'F'],
  [{ sexe: 'M', codeSexe: 'F' }, 'M'],
  [{ nomNaissance: 'Brume', codeSexe: 'F' }, 'F'],
])('a patient with %j has the sex %s', (fields, sexe) => {
  expect(toPatientMS({ idPatient: 7, ...fields }).sexe).toBe(sexe);
});
