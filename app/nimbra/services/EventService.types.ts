import type { Id } from '@/core/ids';
import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

/** The rule of a series. */
export interface EvenementRecurrent {
  /** A `RecurrenceType`. */
  Type: number;
  /** Every so many days, weeks or months; empty for the rule of weekdays. */
  CycleNumber: number | '';
  /** English names of days, joined by "|". */
  DayWeekDays: string;
  MonthDayNumber: number;
  /** "1" to "4". */
  MonthWeekNumber: string;
  MonthWeekDay: string;
  /** The first and the last day, as instants in UTC. */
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
  /** Cancelled. */
  Disabled: boolean;
  CancelReasonKey: string;
  CancelComment: string;
  /** The series that it belongs to. */
  IdEvenementRecurrent: number;
  EvenementTypeCode: string;
  EvenementTypeLabel: string;
  EvenementTypeCodeCouleurPrimaire: string;
  Users: User[];
  /** Its programmes. */
  EventStepTypes: { StepTypeId: number }[];
  /** The forms that are linked to it. */
  EventPatientSteps: { PatientStepId: number }[];
  EventAttachments: number[];
  EvenementRecurrent: EvenementRecurrent;
  IdStep: number;
  RcpId: number;
  NotAccredited: boolean;
}> {
  Patients?: Patient[] | null;
}

/** An event as its edit screen has completed it. */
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

/** By which ways patients may be reminded of their appointments. */
export interface EventPatientNotificationAlertConfig {
  IsSMSAlert: boolean;
  IsMailAlert: boolean;
}
