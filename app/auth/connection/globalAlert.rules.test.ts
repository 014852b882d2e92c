import { currentGlobalAlert } from './globalAlert.rules';

const now = new Date('2024-06-24T12:00:00Z').valueOf();
const message = { AlertTitle: 'Panne', AlertDescription: 'Ce soir', AlertColor: 'red', RenderAlertTitleMobile: true };
const YESTERDAY = '2024-06-23T12:00:00Z';
const TOMORROW = '2024-06-25T12:00:00Z';

test.each([
  ['without dates', {}, true],
  ['whose title is not for phones', { RenderAlertTitleMobile: false }, false],
  ['that begins tomorrow', { AlertDateStart: TOMORROW, RenderAlertDateStart: true }, false],
  ['whose beginning does not count', { AlertDateStart: TOMORROW, RenderAlertDateStart: false }, true],
  ['that begins now', { AlertDateStart: '2024-06-24T12:00:00Z', RenderAlertDateStart: true }, true],
  ['that ended yesterday', { AlertDateEnd: YESTERDAY, RenderAlertDateEnd: true }, false],
  ['that has no end', { AlertDateEnd: null, RenderAlertDateEnd: true }, true],
])('an alert %s', (_case, change, isShown) => {
  const expected = isShown ? { title: 'Panne', description: null, color: 'red' } : null;
  expect(currentGlobalAlert({ ...message, ...change }, now)).toEqual(expected);
});

test('the description is shown when phones may show it', () => {
  expect(currentGlobalAlert({ ...message, RenderAlertDescriptionMobile: true }, now)?.description).toBe('Ce soir');
});
