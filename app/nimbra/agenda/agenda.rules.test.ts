/*
 * Checks the agenda's rules as plain functions, without rendering a screen. The cases cover the
 * month view and its date lines, the wording of recurrence rules, the checks on reminders and new
 * events, and what a save sends back. Small builders supply valid data, so that each case spells
 * out only what matters to it.
 */
import type { Evenement } from '../services/EventService.types';
import type { EventPatientEntry } from './agenda.types';
import { getDateLine, getEventsByDay } from './calendar.rules';
import { checkAllInfos, createForm, CREATION, type EventForm, readForm, toUpdatedEvent } from './eventForm.rules';
import { checkReminders, withPatientData } from './eventPatients.rules';
import { createRule, describeRule, readNumber } from './recurrence.rules';

/**
 * Months count from 0, so 2 is March: at(3, 11) is 3 March 2025 at 11:00 local time, written as a
 * UTC text.
 */
const at = (day: number, hour: number) => new Date(2025, 2, day, hour).toISOString();

test('the month keeps all events, each on its first day, with one dot for each type', () => {
  const event = (Id: number, DateDebut: string | null, EvenementTypeLabel = 'Visite'): Evenement => ({
    Id,
    DateDebut,
    DateFin: at(5, 9),
    EvenementTypeLabel,
    EvenementTypeCodeCouleurPrimaire: 'own',
  });
  // These 600 events come last in the input but first by date, which tests the order of the days
  // as well as that none is cut off.
  const old = Array.from({ length: 600 }, (_, index) => event(100 + index, at(1, 8)));
  const events = [event(1, at(3, 11)), event(2, at(3, 9), 'Inconnu'), event(3, at(3, 10)), event(4, null), ...old];
  // Only "Visite" is a known type, so its events take red and "Inconnu" keeps its own colour. On 3
  // March the events come out by hour as 2, 3, 1, and the two visits share one dot. Event 4 has no
  // start and is on no day.
  const days = getEventsByDay(events, [{ Id: 4, Label: 'Visite', CodeCouleurPrimaire: 'red' }], '7');

  expect(Object.keys(days)).toEqual(['2025-03-01', '2025-03-03']);
  expect(days['2025-03-01']?.items).toHaveLength(600);
  expect(days['2025-03-03']).toMatchObject({
    items: [{ id: 2, hourFin: '05/03 09:00' }, { id: 3 }, { id: 1 }],
    dots: [{ color: 'own' }, { color: 'red' }],
  });
});

// The start is fixed at 22:00 on 3 March 2025, and the number is the year in which the line is
// read. An end on the same day shows the year in any case; an end on the next day shows it only
// when read in another year.
test.each([
  [at(3, 23), 2025, 'Lundi 3 mars 2025 • 22:00 - 23:00'],
  [at(4, 2), 2025, 'Lundi 3 mars • 22:00 - mardi 4 mars • 02:00'],
  [at(4, 2), 2026, 'Lundi 3 mars 2025 • 22:00 - mardi 4 mars 2025 • 02:00'],
])('an end at %s reads in %d: %s', (DateFin, year, line) => {
  expect(getDateLine({ DateDebut: at(3, 22), DateFin }, new Date(year, 5))).toBe(line);
});

test.each([
  [{ CycleNumber: readNumber('') }, 'Tous les jours'],
  [{ CycleNumber: 3 }, 'Tous les 3 jours'],
  [{ Type: 1, CycleNumber: '' as const }, 'Tous les jours de la semaine'],
  [{ Type: 2, CycleNumber: 2, DayWeekDays: 'Monday|Thursday' }, 'Toutes les 2 semaines le lun., Jeudi'],
  [{ Type: 3, MonthWeekNumber: '2', MonthWeekDay: 'Tuesday' }, 'Tous les mois le DEUXIEME Tuesday'],
  [{ Type: 4, CycleNumber: 3, MonthDayNumber: 15 }, 'Tous les 3 mois le 15'],
])('the rule %j reads %s', (given, sentence) => {
  // Each case overrides a rule created for 3 March, whose default end is the next day, hence the
  // common ending. The single short name replaces Monday, while Thursday has none and reads
  // "Jeudi".
  expect(describeRule({ ...createRule('2025-03-03'), ...given }, ['lun.'])).toBe(`${sentence} jusqu'au 04/03/2025`);
});

/**
 * The delay is valid by default, so a reminder fails on it only where a case overrides it.
 */
const patient = (Id: number, fields: Partial<EventPatientEntry> = {}): EventPatientEntry => ({
  Id,
  FullName: `P${Id}`,
  NotificationPatientTemporality: 1,
  ...fields,
});

// Patient 1 fails each time, having an SMS reminder but no number. In the first two cases patient
// 2 is valid and P1 is named; in the others patient 2 fails too and is named instead. The last
// case shows that an emptied address counts as given and doesn't fall back to the patient's Email.
test.each([
  [{ SendSmsNotification: true, MainPhone: { Id: 1, Number: '06 39 98 00 01' } }, /P1, le numéro à notifier/],
  [{ SendEmailNotification: true, Email: 'Lou@COURRIEL.EXAMPLE' }, /P1, le numéro à notifier/],
  [{ SendSmsNotification: true, NotificationPatientTemporality: '1,5' }, /temporalité .* P2/],
  [{ SendSmsNotification: true, NotificationPatientPhoneNumber: '0139980001' }, /P2, le numéro doit etre valide $/],
  [{ SendEmailNotification: true, Email: 'a@b.fr', NotificationPatientEmailAddress: '' }, /P2, l'adresse email à/],
])('the last patient whose reminder fails is named: %j', (fields, message) => {
  expect(checkReminders([patient(1, { SendSmsNotification: true }), patient(2, fields)])).toMatch(message);
});

// The unchanged form is valid and gives no message. With neither users nor patients, the missing
// recipient is reported before the missing patient. The end equal to the start and the end before
// it have separate messages.
test.each<[Partial<EventForm>, RegExp | undefined]>([
  [{}, undefined],
  [{ Users: [], Patients: [] }, /un destinataire/],
  [{ DateFin: at(3, 0) }, /identiques/],
  [{ DateFin: at(2, 0) }, /incohérentes/],
  [{ Patients: [patient(1), patient(2)] }, /La limite est de 1/],
  [{ Patients: [] }, /au moins un patient/],
  [{ DateDebut: at(1, 0) }, /dans le passé/],
])('a new event with %j', (changes, message) => {
  // The type allows one patient and requires one, and "now" is the day before the event, so the
  // untouched form passes.
  const type = { Id: 1, DureeParDefaut: '30', MandatoryRecipient: true, RDVPatient: true, MostPatientsAllowed: 1 };
  const form = { ...createForm(type, '2025-03-03', [{ Id: 7, FullName: 'Dr Brume' }], [patient(1)]), ...changes };
  // For the valid form, message is undefined and so is the expected result; otherwise the text has
  // to match.
  expect(checkAllInfos(CREATION, { form, type, now: new Date(at(2, 0)) })).toEqual(
    message && expect.stringMatching(message),
  );
});

test('a save links the forms that the event names, and no other', () => {
  const event = {
    Id: 1,
    Patients: [{ Id: 1 }, { Id: 2 }],
    EventPatientSteps: [{ PatientStepId: 12 }, { PatientStepId: 99 }],
  };
  // Dividing by ten gives the owner: forms 11 and 12 belong to patient 1, form 21 to patient 2.
  const steps = [11, 12, 21].map((Id) => ({ Id, PatientId: Math.floor(Id / 10) }));
  // Forms 11 and 21 belong to the event's patients but aren't named by it, so they stay out. Form
  // 99 is named but not among the loaded forms, and its link is kept all the same.
  expect(toUpdatedEvent(1, readForm(withPatientData(event, [], steps))).patientStepIds).toEqual([12, 99]);
});

test('stored dates without a zone go back as they came, until one of them is changed', () => {
  const form = readForm({ Id: 1, DateDebut: '2025-03-03T10:00:00', DateFin: '2025-03-03T11:00:00' });
  // With nothing changed, both texts are sent exactly as stored, without a zone being added.
  expect(toUpdatedEvent(1, form)).toMatchObject({ DateDebut: '2025-03-03T10:00:00', DateFin: '2025-03-03T11:00:00' });
  const DateFin = '2025-03-03T12:00:00+01:00';
  // Changing the end alone also gives the untouched start a zone, so the two dates are sent in the
  // same notation; its hour remains 10:00.
  expect(toUpdatedEvent(1, { ...form, DateFin })).toMatchObject({ DateDebut: '2025-03-03T10:00:00+01:00', DateFin });
});
