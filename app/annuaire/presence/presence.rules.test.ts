/*
 * Checks how a status follows from a professional's record, the identifiers online and the age of
 * the last activity. The clock is frozen at `NOW` and dates are counted back from it, so results
 * don't depend on the day of the run. The limit of thirty days comes from the app's configuration,
 * which must agree with these cases.
 */
import { addPresence, calculStatut, isPSActif } from './presence.rules';

const DAY = 24 * 3600 * 1000;
const HOUR = DAY / 24;
const NOW = Date.parse('2024-06-24T12:00:00Z');
/**
 * A negative duration gives a date in the future: `before(-DAY)` is tomorrow.
 */
const before = (duration: number) => new Date(NOW - duration).toISOString();

beforeAll(() => jest.useFakeTimers({ now: NOW }));
afterAll(() => jest.useRealTimers());

// Whole days are compared: 30 days less an hour make 29, which is below 30, while exactly 30 days
// are not.
test('a professional is active for thirty whole days', () => {
  expect(isPSActif(before(30 * DAY - HOUR))).toBe(true);
  expect(isPSActif(before(30 * DAY))).toBe(false);
  expect(isPSActif(before(-DAY))).toBe(true);
  expect(isPSActif(null)).toBe(false);
});

// The rows follow the order of the checks, and the first that applies wins: an absent person who
// is online gets 1, not 2.
test.each([
  ['absent though online', { isAbsent: true }, [7], 1],
  ['online, without a record', null, ['7'], 2],
  ['unknown to the server', undefined, [8], 0],
  ['active in both messagings', { derniereConsultationMessagerie: before(DAY), dernierMailMss: before(HOUR) }, [], 3],
  ['active by secure mail', { DernierMailMss: before(DAY), IsIgnore: true }, [], 4],
  ['ignored', { derniereConsultationMessagerie: before(60 * DAY), IsIgnore: true }, [], 5],
])('%s', (_, infos, idsOnline, statut) => {
  // `infos &&` passes null and undefined on unchanged, so that both forms of a missing record are
  // tried.
  expect(calculStatut(infos && { idTechPS: '7', ...infos }, 7, idsOnline)).toBe(statut);
});

test('each entry gets the record of its identifier, however both are spelt', () => {
  const entries = [{ idTechPS: 7 }, { idTechPs: '8' }, { IdTechPS: 9 }];
  const records = [
    { idTechPS: '8', isAbsent: true, libelleAbsence: 'En congé' },
    { idTechPS: '9', derniereConsultationMessagerie: before(DAY) },
  ];
  // Entry 7 has no record and gets its status from the online list alone.
  expect(addPresence(entries, records, [7])).toEqual([
    { idTechPS: 7, statut: 2, derniereConsultationMessagerie: null, messageAbsence: null },
    { idTechPs: '8', statut: 1, derniereConsultationMessagerie: null, messageAbsence: 'En congé' },
    { IdTechPS: 9, statut: 3, derniereConsultationMessagerie: before(DAY), messageAbsence: null },
  ]);
});
