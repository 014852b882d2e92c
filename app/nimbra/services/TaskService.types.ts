import type { Id } from '@/core/ids';
import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

export type AlertLevel = 'INFO' | 'LOW' | 'HIGH' | 'VERYHIGH';

export interface TaskTag {
  DataId: Id;
  DataLabel: string;
}

/** A kind of task. */
export type PatientStepAlertType = Stored<{
  Label: string;
  /** 1 for a task about a patient, 2 for any other. */
  Type: number;
  /** Set when tasks of this kind have tags. */
  ActionListKey: string;
  IsReminderEnabled: boolean;
  DefaultReminderDays: number;
  IsTimelineDisplay: boolean;
  DefaultLevel: AlertLevel | number;
  IsRelatedToLinkedFolders: boolean;
}>;

export type TaskReceiver = Sparse<{ UserId: number; User: User; Status: number }>;

/** A task. */
export type PatientStepAlert = Stored<{
  Label: string;
  AlertType: PatientStepAlertType;
  AlertLevel: AlertLevel;
  /** A value of `statusLevel`. */
  Status: number;
  Receivers: TaskReceiver[];
  CreatorUser: User;
  CreatorConnectedUser: User;
  ActivationDate: string;
  DueDate: string;
  ReminderDate: string;
  /** Whether the task appears in the patient's news. */
  IsTimelineDisplay: boolean;
  CommentTitle: string;
  Comment: string;
  Actions: TaskTag[];
  FileKey: string;
  Patient: Patient;
  PatientId: number;
  RelatedPatients: Patient[];
}>;

export type DashboardRow = { Alert: PatientStepAlert } & Sparse<{ Status: number; Receiver: User; PatientId: number }>;

export type TaskDashboard = Sparse<{ Alerts: DashboardRow[]; Count: number }>;

type Recipient = Sparse<{ Id: Id; UserId: Id }>;

/** A task from its form, with dates already formatted. */
export type TaskForm = Sparse<{
  /** The recipients who are professionals. */
  destPro: readonly Recipient[];
  /** The recipients that are organisations. */
  destStruc: readonly Recipient[];
  actions: readonly TaskTag[];
  activationDate: string;
  dueDate: string;
  reminderDate: string;
  level: string | number;
  statusLevel: number;
  comment: string;
  commentTitle: string;
  currentUserId: Id;
  fieldLabel: string;
  fileKey: string;
  formLabel: string;
  patientId: Id;
  patientStepId: Id;
  /** The identifier of the kind of task. */
  type: Id;
  isTimelineDisplay: boolean;
  relatedPatients: readonly Id[];
  alertId: Id;
  receiverId: Id;
}>;
