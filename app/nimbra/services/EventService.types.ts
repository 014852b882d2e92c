import type { Id } from '@/core/ids';
import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

/** The rule by which an event repeats. */
export interface EvenementRecurrent {
  /** A `RecurrenceType`. */
  Type: number;
  /** The event repeats every so many days, weeks or months; empty for a rule of weekdays. */
  CycleNumber: number | '';
  /** The days of the week, as English names joined by "|". */
  DayWeekDays: string;
  MonthDayNumber: number;
  /** The week of the month, from "1" to "4". */
  MonthWeekNumber: string;
  MonthWeekDay: string;
  /** The first and the last day, as dates in UTC. */
  DateDebut: string;
  DateFin: string;
}

/** An event of the agenda. */
export interface Evenement extends Stored<{
  Label: string;
  Description: string;
  Comment: string;
  DateDebut: string;
  DateFin: string;
  Lieu: string;
  City: string;
  PostalCode: string;
  InseeCode: string;
  LocationType: number | string;
  IsPrivate: boolean;
  IsDone: boolean;
  Closed: boolean;
  /** True for a cancelled event. */
  Disabled: boolean;
  CancelReasonKey: string;
  CancelComment: string;
  /** The series to which the event belongs. */
  IdEvenementRecurrent: number;
  EvenementTypeCode: string;
  EvenementTypeLabel: string;
  EvenementTypeCodeCouleurPrimaire: string;
  Users: User[];
  /** The event's programmes. */
  EventStepTypes: { StepTypeId: number }[];
  /** The forms that are linked to the event. */
  EventPatientSteps: { PatientStepId: number }[];
  EventAttachments: number[];
  EvenementRecurrent: EvenementRecurrent;
  IdStep: number;
  RcpId: number;
  NotAccredited: boolean;
}> {
  Patients?: Patient[] | null;
}

/** An event with the further data of its edit screen. */
export type EditedEvenement = Evenement &
  Sparse<{
    AttachmentIds: readonly Id[];
    FormListDataId: Id;
    ToNotify: boolean;
    patientEventAnnexDatas: readonly object[];
    patientStepIds: readonly Id[];
    recipientIds: readonly Id[];
    stepTypeIds: readonly Id[];
  }>;

/** The ways in which patients may be reminded of their appointments. */
export interface EventPatientNotificationAlertConfig {
  IsSMSAlert: boolean;
  IsMailAlert: boolean;
}
