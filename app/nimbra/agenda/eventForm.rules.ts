import { formatDate, NormalizeDate } from '@/core/dates';
import { type Id, isSameId } from '@/core/ids';
import type { EditedEvenement, Evenement, EvenementRecurrent } from '../services/EventService.types';
import type { Rights } from '../user/rights';
import type { User } from '../user/user.types';
import type { DetailedEvent, EvenementType, EventPatientEntry, Program } from './agenda.types';
import { checkReminders, toAnnexData } from './eventPatients.rules';
import { toRuleDay } from './recurrence.rules';

/** The values of an event's form, under the platform's names. Untouched fields are sent back as they came. */
export type EventForm = Omit<EditedEvenement, 'Id' | 'Users' | 'Patients'> & {
  Users: User[];
  Patients: EventPatientEntry[];
};

export type ChangeForm = (changes: Partial<EventForm>) => void;

/** The texts of each `LocationType`. Creating an event sends the text, updating it sends the number. */
export const EventLocationType = [
  { Value: 'PRESENTIEL', Label: 'Présentiel', detail: 'Présentiel' },
  { Value: 'DISTANCIEL', Label: 'Distanciel', detail: 'Distanciel' },
  { Value: 'MIXTE', Label: 'Présentiel/Distanciel', detail: 'Mixte (Présentiel/Distanciel)' },
];

export const getLocation = ({ LocationType }: Pick<Evenement, 'LocationType'>) =>
  EventLocationType.find(({ Value }, number) => LocationType === number || LocationType === Value);

const getDuration = (type: EvenementType | undefined) => Number.parseInt(type?.DureeParDefaut ?? '', 10) || 0;

/** The values for a new event of a type. A bare day as its `date` starts at midnight. */
export function createForm(
  type: EvenementType,
  date: Date | string,
  Users: User[],
  Patients: EventPatientEntry[],
): EventForm {
  const start = formatDate(date).startOf('minute');
  return {
    Label: null,
    FormListDataId: null,
    Description: '',
    Comment: '',
    IsPrivate: false,
    IsDone: false,
    LocationType: 0,
    Lieu: '',
    City: '',
    PostalCode: '',
    InseeCode: '',
    EvenementTypeCode: type.Code,
    DateDebut: NormalizeDate(start),
    DateFin: NormalizeDate(start.add(getDuration(type), 'minute')),
    Users,
    Patients,
  };
}

/** The values of a stored event. `patientStepIds` keeps those linked forms that belong to no listed patient. */
export function readForm(event: DetailedEvent): EventForm {
  const Patients = event.Patients ?? [];
  const linked = (event.EventPatientSteps ?? []).map(({ PatientStepId }) => PatientStepId);
  const patientStepIds = linked.filter((id) => !Patients.some(({ Form }) => isSameId(Form, id)));
  return { ...event, Users: event.Users ?? [], Patients, patientStepIds };
}

/** Changes the start. An end that would come before it is moved along. */
export function moveStart({ DateFin }: EventForm, type: EvenementType | undefined, date: Date): Partial<EventForm> {
  const start = formatDate(date);
  return {
    DateDebut: NormalizeDate(start),
    ...(start.isAfter(DateFin) && { DateFin: NormalizeDate(start.add(getDuration(type) || 60, 'minute')) }),
  };
}

interface Checked {
  form: EventForm;
  /** Missing while the types can't be loaded. */
  type?: EvenementType;
  programs?: readonly Program[];
  rule?: EvenementRecurrent;
  hasTitles?: boolean;
  /** The earliest start; none if the start doesn't change. */
  now?: Date;
  /** Whether the user has no right to change the patients' reminders: he couldn't correct them. */
  areRemindersFixed?: boolean;
}

type Check = (checked: Checked) => string | false | null | undefined;

export const NO_TYPE = "Veuillez renseigner le type d'événement";
const NO_RECIPIENT = 'Veuillez choisir au moins un destinataire';

const COMMON_CHECKS: Check[] = [
  ({ form }) =>
    formatDate(form.DateDebut).isSame(form.DateFin) && "Les dates de début et de fin d'événement sont identiques",
  ({ form }) =>
    formatDate(form.DateDebut).isAfter(form.DateFin) && "Les dates de début et de fin d'événement sont incohérentes",
  ({ form, type }) =>
    form.Patients.length > (type?.MostPatientsAllowed || Infinity) &&
    `Il y a trop de patients dans cet événement. La limite est de ${type?.MostPatientsAllowed}`,
  ({ form, type }) => type?.RDVPatient && form.Patients.length === 0 && 'Veuillez sélectionner au moins un patient',
  ({ form, type, now }) =>
    now &&
    !type?.CanBeCreatedInPast &&
    formatDate(form.DateDebut).isBefore(now) &&
    'Cet événement ne peut pas être créé dans le passé, veuillez vérifier la date de début',
  ({ form, areRemindersFixed }) => !areRemindersFixed && checkReminders(form.Patients),
];

/** The differences between the form for creating an event and the one for updating it. */
export interface FormKind {
  checks: Check[];
  patientsIcon: 'plus' | 'chevron-right';
  patientsPlaceholder: string;
}

export const CREATION: FormKind = {
  checks: [
    ({ type, programs }) =>
      Boolean(type?.StepTypes?.length) && !programs?.length && 'Veuillez choisir au moins un programme',
    ({ form, hasTitles }) => hasTitles && !form.Label && 'Veuillez choisir un titre pour cet événement',
    ({ form, type }) => type?.MandatoryRecipient && form.Users.length === 0 && NO_RECIPIENT,
    // The event was moved after its rule was made, and the series would have no other.
    ({ form, rule }) =>
      rule &&
      formatDate(rule.DateFin).isBefore(form.DateDebut, 'day') &&
      'La récurrence se termine avant l’événement. Veuillez la choisir de nouveau.',
    ...COMMON_CHECKS,
  ],
  patientsIcon: 'plus',
  patientsPlaceholder: 'Rechercher un patient',
};

export const EDITION: FormKind = {
  checks: [
    ({ form }) => form.EvenementTypeCode === '' && NO_TYPE,
    ({ form }) => form.Users.length === 0 && NO_RECIPIENT,
    ...COMMON_CHECKS,
  ],
  patientsIcon: 'chevron-right',
  patientsPlaceholder: 'Rechercher',
};

/** The message of the first check that fails. */
export const checkAllInfos = ({ checks }: FormKind, checked: Checked): string | undefined =>
  checks.map((check) => check(checked)).find(Boolean) || undefined;

export const isRecipient = ({ Users }: Pick<EventForm, 'Users'>, id: Id | null) =>
  Users.some(({ Id }) => isSameId(Id, id));

export const canCreate = (form: EventForm, account: Id | null, can: Rights): boolean =>
  can.user('CanCreateEventInUsersCalendar') ||
  (can.user('CanCreateEventInOwnCalendar') && form.Users.length === 1 && isRecipient(form, account));

export function getRecipientLabel(user: User & { Label?: string | null }): string {
  const name = [user.FirstName, user.LastName].filter(Boolean).join(' ');
  return user.Label || name || user.FullName || user.DisplayName || '';
}

const distinct = (ids: readonly Id[]) => [...new Map(ids.map((id) => [String(id), id])).values()];

const toParticipants = ({ Users, Patients, patientStepIds }: EventForm, leastDays: number) => ({
  recipientIds: Users.map(({ Id }) => Id),
  patientEventAnnexDatas: Patients.map((entry) => toAnnexData(entry, leastDays)),
  patientStepIds: distinct([...Patients.flatMap(({ Form }) => Form || []), ...(patientStepIds ?? [])]),
});

export const toCreationBody = (form: EventForm, programs: readonly Program[]) => ({
  label: form.Label,
  description: form.Description,
  lieu: form.Lieu,
  dateDebut: NormalizeDate(form.DateDebut),
  dateFin: NormalizeDate(form.DateFin),
  codeEvenementType: form.EvenementTypeCode,
  locationType: getLocation(form)?.Value,
  toNotify: true,
  isPrivate: form.IsPrivate,
  idEvenementRecurrent: null,
  attachmentIds: [],
  city: form.City,
  postalCode: form.PostalCode,
  inseeCode: form.InseeCode,
  comment: form.Comment,
  isCreatedFromWorkflow: false,
  forceCreate: false,
  isDone: form.IsDone,
  stepTypeIds: programs.map(({ Id }) => Id),
  formListDataId: form.FormListDataId,
  displayEventInPatientFolder: true,
  ...toParticipants(form, 1),
});

/** The request for a series. It begins with its first event, whose day may have changed after the rule was made. */
export const toSeriesBody = (
  { Type, ...rule }: EvenementRecurrent,
  { DateDebut }: EventForm,
  FirstEventId: number,
) => ({
  type: Type,
  ...rule,
  DateDebut: toRuleDay(DateDebut),
  FirstEventId,
});

/** Dates without a zone are in the platform's own time. */
const hasStoredDates = ({ DateDebut, DateFin }: EventForm) =>
  [DateDebut, DateFin].every((date) => /T[\d:.]+$/.test(String(date)));

/**
 * The request for an update. Its list of programmes is empty, which makes the platform keep them. Untouched dates without
 * a zone go back as they came: on a phone abroad they would become another time.
 */
export const toUpdatedEvent = (Id: number, form: EventForm): EditedEvenement => ({
  ...form,
  Id,
  ...(!hasStoredDates(form) && {
    DateDebut: NormalizeDate(form.DateDebut),
    DateFin: NormalizeDate(form.DateFin),
  }),
  stepTypeIds: [],
  ...toParticipants(form, 0),
});
