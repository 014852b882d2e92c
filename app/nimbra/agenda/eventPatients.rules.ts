/*
 * Joins an event's patients with what the event holds about them, checks their reminders and
 * shapes the data that a save sends. On loading, withPatientData merges the separate answers into
 * one entry per patient. Before a save, checkReminders gives the message that stops it, and
 * toAnnexData turns each entry back into the platform's fields. The functions change none of their
 * arguments and share only the constant tables.
 */
import { COLORS } from '@/core/config/colors';
import { checkValidEmail } from '@/core/helpers/emails';
import { checkValidMobilePhone } from '@/core/helpers/phones';
import { readName } from '@/core/helpers/typed';
import { isSameId } from '@/core/ids';
import type { Evenement } from '../services/EventService.types';
import type { PatientStep } from '../services/FormService.types';
import type { EvenementType, EventPatientEntry, PatientEventAnnexData } from './agenda.types';

/**
 * Stands for a missing status both when shown and when sent, so its entry must stay first in the
 * list below: getParticipation falls back on that position.
 */
const NO_PARTICIPATION = 'NON_RENSEIGNE';

export const EventParticipationStatus = [
  { Value: NO_PARTICIPATION, Label: 'Participation non renseignée', color: 'lightgrey' },
  { Value: 'NON_REPONDU', Label: 'Non répondu', color: COLORS.WARNING_COLOR },
  { Value: 'ACCEPTE', Label: 'Accepté', color: '#63c2de' },
  { Value: 'ABSENT', Label: 'Absent', color: COLORS.DANGER_COLOR },
  { Value: 'PRESENT', Label: 'Présent', color: COLORS.SUCCESS_COLOR },
  { Value: 'PRESENT_ACCOMPAGNE', Label: 'Présent (accompagné)', color: COLORS.SUCCESS_COLOR },
];

/**
 * A missing or unknown code shows as the first entry instead of failing.
 */
export const getParticipation = ({ StatusLabel }: EventPatientEntry) =>
  EventParticipationStatus.find(({ Value }) => Value === StatusLabel) ?? EventParticipationStatus[0];

/**
 * Keeps the type's programmes that the event names, in the type's order. Without a type or without
 * linked programmes the list is empty.
 */
export const getPrograms = (type: EvenementType | undefined, { EventStepTypes }: Pick<Evenement, 'EventStepTypes'>) =>
  type?.StepTypes?.filter(({ Id }) => EventStepTypes?.some(({ StepTypeId }) => isSameId(StepTypeId, Id))) ?? [];

/**
 * Finds a patient's form that is linked to the event. The platform lists all his forms; the event names the linked one.
 */
export const findLinkedStep = (
  { EventPatientSteps }: Evenement,
  steps: PatientStep[] | null | undefined,
  patientId: number,
) =>
  steps?.find(
    ({ Id, PatientId }) =>
      isSameId(PatientId, patientId) && EventPatientSteps?.some(({ PatientStepId }) => isSameId(PatientStepId, Id)),
  );

/** Completes the patients of an event with what it holds about each of them. Missing data are left out. */
export const withPatientData = (
  event: Evenement,
  annexes: PatientEventAnnexData[] | null | undefined,
  steps: PatientStep[] | null | undefined,
) => ({
  ...event,
  Patients: (event.Patients ?? []).map((patient): EventPatientEntry => ({
    ...annexes?.find(({ PatientId }) => isSameId(PatientId, patient.Id)),
    ...patient,
    Form: findLinkedStep(event, steps, patient.Id)?.Id,
  })),
});

/**
 * Only an absent number gives way to the main phone. One that was emptied stays '', so the check
 * can report it as missing instead of quietly using another number.
 */
export const getReminderPhone = (entry: EventPatientEntry) =>
  entry.NotificationPatientPhoneNumber ?? entry.MainPhone?.Number ?? '';

export const getReminderEmail = (entry: EventPatientEntry) =>
  entry.NotificationPatientEmailAddress ?? entry.Email ?? '';

export const hasValidPhone = (entry: EventPatientEntry) => checkValidMobilePhone(getReminderPhone(entry));

/**
 * Only the check sees the address in lower case; the entry keeps it as typed.
 */
export const hasValidEmail = (entry: EventPatientEntry) => checkValidEmail(getReminderEmail(entry).toLowerCase());

/**
 * Patients with neither kind of reminder skip all the reminder checks, so their delay and contacts
 * may stay empty.
 */
export const hasReminder = (entry: EventPatientEntry) =>
  Boolean(entry.SendSmsNotification || entry.SendEmailNotification);

/** The number of days before the event; undefined unless it is a whole number. */
export function getReminderDays({ NotificationPatientTemporality: held }: EventPatientEntry): number | undefined {
  // Numbers and typed texts both pass: 3 and " 3 " give 3. "1.5", "-1" and an absent value, which
  // becomes the text "undefined", don't match.
  return /^\d+$/.test(String(held).trim()) ? Number(held) : undefined;
}

const bySms = (name: string, what: string) => `Pour faire un rappel par SMS au patient ${name}, le numéro ${what}`;
const byMail = (name: string, what: string) =>
  `Pour faire un rappel par mail au patient ${name}, l'adresse email ${what}`;

/**
 * The first failing check gives a patient's message, so the missing contact is tested before the
 * invalid one: an empty number reads as required, not as malformed. The delay check also refuses
 * 0, since `!0` is true.
 */
const REMINDER_CHECKS: [fails: (entry: EventPatientEntry) => unknown, message: (name: string) => string][] = [
  [(one) => !getReminderDays(one), (name) => `La temporalité de rappel d'événement au patient ${name} est obligatoire`],
  [(one) => one.SendSmsNotification && !getReminderPhone(one), (name) => bySms(name, 'à notifier est obligatoire')],
  [(one) => one.SendEmailNotification && !getReminderEmail(one), (name) => byMail(name, 'à notifier est obligatoire')],
  [(one) => one.SendSmsNotification && !hasValidPhone(one), (name) => bySms(name, 'doit etre valide ')],
  [(one) => one.SendEmailNotification && !hasValidEmail(one), (name) => byMail(name, 'doit etre valide')],
];

/** The message for a patient whose reminder can't be sent; with several, for the last one. */
export const checkReminders = (patients: readonly EventPatientEntry[]): string | undefined =>
  patients
    .filter(hasReminder)
    .flatMap((entry) => REMINDER_CHECKS.find(([fails]) => fails(entry))?.[1](entry.FullName ?? '') ?? [])
    .at(-1);

/** Makes the data to send about a patient. Without a delay, or with one below `leastDays`, it is one day. */
export function toAnnexData(entry: EventPatientEntry, leastDays: number): PatientEventAnnexData {
  // Both status fields get this one code, whatever `Status` the entry held before.
  const status = entry.StatusLabel || NO_PARTICIPATION;
  // An unreadable delay counts as -1, below either limit in use, and so becomes 1. A held 0 stays
  // 0 on an update, where `leastDays` is 0, but becomes 1 on a creation, where it is 1. Contacts
  // are not filled in from the patient's record: an absent number stays absent, which means the
  // main phone.
  return {
    PatientId: entry.Id,
    StatusLabel: status,
    Status: status,
    Comment: entry.Comment ?? '',
    SendSmsNotification: entry.SendSmsNotification,
    NotificationPatientPhoneNumber: entry.NotificationPatientPhoneNumber,
    SendEmailNotification: entry.SendEmailNotification,
    NotificationPatientEmailAddress:
      entry.NotificationPatientEmailAddress && readName(entry.NotificationPatientEmailAddress),
    NotificationPatientTemporality:
      (getReminderDays(entry) ?? -1) >= leastDays ? entry.NotificationPatientTemporality : 1,
  };
}
