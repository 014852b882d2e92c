import type { Id } from '@/core/ids';
import { isUserAdded, type RecipientEntry } from '../directory/members';
import { alertLevel } from '../patient/constants';
import type { Patient } from '../services/PatientService.types';
import type { PatientStepAlert, PatientStepAlertType, TaskForm, TaskTag } from '../services/TaskService.types';
import { daysBetweenDates, formatDateToJson, getReminderDate, readTaskDate } from './taskDates.rules';
import { findReceiver, getReceiverId, TaskStatusEnum } from './taskStatus.rules';

/**
 * The values of a task's form. Dates stay in the platform's own text form, so that an untouched
 * one is sent back unchanged.
 */
export interface TaskValues {
  type?: PatientStepAlertType | null;
  level: string;
  status: number;
  dueDate?: string | null;
  isTimelineDisplay: boolean;
  hasReminder: boolean;
  reminderDays: string;
  /** The reminder as the platform holds it. Its hour is kept while its day stays the same. */
  storedReminder?: Pick<PatientStepAlert, 'DueDate' | 'ReminderDate'> & { days: string };
  title: string;
  comment: string;
  recipients: RecipientEntry[];
  tags: TaskTag[];
  relatedPatients: Patient[];
}

const isStructure = ({ User }: RecipientEntry) => Boolean(User.IsPersonneMorale);
const isProfessional = (entry: RecipientEntry) => !isStructure(entry);

export const createValues = (now: Date): TaskValues => ({
  level: 'INFO',
  status: TaskStatusEnum.TO_HANDLE,
  dueDate: formatDateToJson(now),
  isTimelineDisplay: false,
  hasReminder: false,
  reminderDays: '0',
  title: '',
  comment: '',
  recipients: [],
  tags: [],
  relatedPatients: [],
});

function getRecipients({ Receivers }: PatientStepAlert): RecipientEntry[] {
  const entries = (Receivers ?? []).flatMap((receiver) => {
    const UserId = getReceiverId(receiver);
    return UserId ? { UserId, User: receiver.User ?? { Id: UserId, FullName: 'Utilisateur inconnu' } } : [];
  });
  return [...entries.filter(isProfessional), ...entries.filter(isStructure)];
}

export function mapDataAlertEdit(task: PatientStepAlert, receiver: Id | null): TaskValues {
  const { DueDate, ReminderDate } = task;
  const [reminder, due] = [readTaskDate(ReminderDate), readTaskDate(DueDate)];
  const days = String(reminder && due ? daysBetweenDates(reminder, due) : 0);
  return {
    type: task.AlertType,
    level: task.AlertLevel ?? 'INFO',
    status: findReceiver(task, receiver)?.Status ?? task.Status ?? TaskStatusEnum.TO_HANDLE,
    dueDate: DueDate,
    isTimelineDisplay: task.IsTimelineDisplay ?? false,
    hasReminder: reminder !== undefined,
    reminderDays: days,
    storedReminder: reminder && { DueDate, ReminderDate, days },
    title: task.CommentTitle ?? '',
    comment: task.Comment ?? '',
    recipients: getRecipients(task),
    tags: task.Actions ?? [],
    relatedPatients: task.RelatedPatients ?? [],
  };
}

/** The date of the reminder: the due date minus the number of days. */
export function findReminderDate({ dueDate, reminderDays, storedReminder: stored }: TaskValues) {
  const isStored = stored?.DueDate === dueDate && stored?.days === reminderDays;
  return isStored ? stored?.ReminderDate : getReminderDate(dueDate, reminderDays);
}

export const takesRelatedPatients = (type: TaskValues['type']) =>
  type?.Type === 1 && Boolean(type.IsRelatedToLinkedFolders);

/** The values that change when another type of task is chosen. */
export const getTypeDefaults = (type: PatientStepAlertType, hasPatient: boolean): Partial<TaskValues> => ({
  type,
  hasReminder: Boolean(type.IsReminderEnabled),
  reminderDays: String(type.DefaultReminderDays ?? 0),
  isTimelineDisplay: hasPatient && Boolean(type.IsTimelineDisplay),
  level: alertLevel.find(({ value }, position) => [value, position].includes(type.DefaultLevel ?? 0))?.value ?? 'INFO',
  ...(!takesRelatedPatients(type) && { relatedPatients: [] }),
});

export function findMistake(values: TaskValues): string | undefined {
  const { level, type, dueDate, hasReminder, recipients } = values;
  const hasAll = level && type && readTaskDate(dueDate) && (!hasReminder || findReminderDate(values));
  return hasAll && recipients.length > 0 ? undefined : 'Une information est manquante';
}

interface Setting {
  task?: PatientStepAlert;
  patientId?: Id;
  account: Id | null;
  /** The recipient whose status the form holds. */
  receiver: Id | null;
  now: Date;
}

export const toTaskForm = (values: TaskValues, { task, patientId, account, receiver, now }: Setting): TaskForm => ({
  alertId: task?.Id ?? null,
  actions: values.type?.ActionListKey ? values.tags : [],
  currentUserId: Number(account),
  patientId,
  patientStepId: null,
  level: values.level,
  comment: values.comment,
  formLabel: values.type?.Label ?? '',
  fieldLabel: '',
  fileKey: null,
  activationDate: task ? task.ActivationDate : formatDateToJson(now),
  dueDate: values.dueDate,
  destPro: values.recipients.filter(isProfessional),
  destStruc: values.recipients.filter(isStructure),
  type: values.type?.Id,
  statusLevel: values.status,
  commentTitle: values.title,
  isTimelineDisplay: values.isTimelineDisplay,
  reminderDate: values.hasReminder ? findReminderDate(values) : null,
  receiverId: isUserAdded(values.recipients, receiver) ? Number(receiver) : null,
  relatedPatients: values.relatedPatients.map(({ Id }) => Id),
});
