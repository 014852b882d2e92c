import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { toPlainText } from '@/ui/html/toPlainText';
import type { PatientStepAlert } from '../services/TaskService.types';
import { getRelatedChoices } from './relationships.rules';
import { findMistake, mapDataAlertEdit, toTaskForm } from './taskForm.rules';

const user = (Id: number) => ({ Id, FullName: `Dr ${Id}` });

const TASK: PatientStepAlert = {
  Id: 1,
  AlertType: { Id: 2 },
  DueDate: '2025-06-10T10:00:00',
  ReminderDate: '2025-06-07T06:30:00',
  CreatorUser: user(8),
  Receivers: [
    { UserId: 8, User: user(8), Status: 2 },
    { User: user(7), Status: 1 },
  ],
};

test.each([
  ['7', 1, 7],
  ['9', 0, null],
])('the editor shows and writes the status of recipient %s', (receiver, statusLevel, receiverId) => {
  const setting = { task: TASK, account: '3', receiver, now: new Date() };
  const form = toTaskForm(mapDataAlertEdit(TASK, receiver), setting);
  expect(form).toMatchObject({ statusLevel, receiverId, dueDate: TASK.DueDate, reminderDate: TASK.ReminderDate });
});

test.each([
  [{ reminderDays: '2' }, true],
  [{ reminderDays: '' }, false],
  [{ reminderDays: '1,5' }, false],
  [{ reminderDays: '2j' }, false],
  [{ reminderDays: '', hasReminder: false }, true],
  [{ dueDate: null }, false],
  [{ recipients: [] }, false],
])('after %j the form is valid: %s', (changes, isValid) => {
  expect(findMistake({ ...mapDataAlertEdit(TASK, '7'), ...changes }) === undefined).toBe(isValid);
});

test.each([
  ...CLINICAL_TEXTS.map((text) => [text, text]),
  ['12  mg\n\n18', '12  mg\n\n18'],
  ['<p>12</p>\n<p>18<br>\n20 &amp; <b>24</b></p>', '12\n18\n20 & 24'],
])('the comment %j is edited as %j', (comment, text) => {
  expect(toPlainText(comment)).toBe(text);
});

test.each([
  ['F', 0, 'Lou (Mère)'],
  ['M', 7, 'Lou (Beau-père)'],
  ['U', 0, 'Lou (Mère / Père)'],
  ['F', 99, 'Lou'],
])('a relative of sex %s and relation %d reads %s', (Sex, RelationshipType, DisplayName) => {
  const answer = {
    RelatedPatients: [{ Id: 2, FullName: 'Lou', Sex }],
    PatientRelationships: [{ SourcePatientId: 2, TargetPatientId: 1, RelationshipType }],
  };
  expect(getRelatedChoices(answer)).toMatchObject([{ DisplayName }]);
});
