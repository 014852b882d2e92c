import type { Id } from '@/core/ids';
import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';
import type { StepType } from './StepTypeService.types';

export type StepState = 'ENCOURS' | 'PLANIFIE' | 'CLOTURE' | 'ANNULE';

/** One step of a form. */
type StepContent = Sparse<{
  StepIndex: number;
  StepCode: string;
  StepLabel: string;
  JSONContent: string;
  CanRead: boolean;
}>;

/** A form's content and progress, as the form engine reads them. */
export type WorkflowInstance = Sparse<{
  /** The platform's own spelling. Every save sends this value back. */
  WofklowInstanceVersionId: number;
  StepContents: StepContent[];
  /** The present step, counted from 1. */
  CurrentStepIndex: number;
  ForceReadOnly: boolean;
  CanRead: boolean;
}>;

/** One form on a patient's file. */
export type PatientStep = Stored<{
  PatientId: number;
  Patient: Patient;
  StepTypeId: number;
  AppStepType: StepType;
  Label: string;
  State: StepState;
  /** A text that contains "Public", "Partagé" or "Privé". */
  ShareStatus: string;
  SharingUsersIdList: number[];
  CreatorId: number;
  Creator: User;
  /** The connected user, if he acted for the creator's account. */
  CreatorConnectedUser: User;
  CreationDate: string;
  EffectiveDateTime: string;
  LastUpdateDate: string;
  LastUpdateUserId: number;
  LastUpdateUser: User;
  LastUpdateConnectedUser: User;
  ValidatorId: number;
  ValidationDate: string;
  DeletionDateTime: string;
  DeletorUserId: number;
  OrganizationId: number;
  Organization: Stored<{ Label: string }>;
  AffectedUser: User;
  WorkflowInstanceId: string;
  CurrentWorkflowInstanceVersionId: number;
  CurrentStepLabel: string;
  IsOptional: boolean;
  ConversationId: number;
  AdditionalData: Record<string, unknown>;
  /** Like the next two, only in answers about the content of a form. */
  WorkflowInstance: WorkflowInstance;
  InitializedData: Record<string, unknown>;
  Versions: unknown[];
}>;

/** A form of the platform, or one that was made on the device. */
export type FormRecord = Omit<PatientStep, 'Id' | 'Creator'> & {
  /** For a form made on the device, the date and time of its creation. */
  Id: Id;
  Creator?: (User & { libellePsIdentifie?: string | null }) | null;
  /** The values typed in the form engine. They replace those of the template. */
  savedDatas?: Record<string, string>;
  /** Whether the device holds answers that haven't been sent yet. */
  hasWaitingAnswers?: boolean;
  /** The account for which the form was opened: its answers are sent in that name only. */
  accountId?: Id;
  /**
   * The form that an interrupted export has already created on the platform; null if it was asked for and nobody knows
   * whether it exists.
   */
  createdStepId?: Id | null;
  /** The answers that were sent without getting an answer: the platform may hold some of them. */
  unconfirmed?: Record<string, string>[];
  /** The answers of colleagues that the user was told of, as his own differ from them. */
  contested?: Record<string, string>;
};

/** A blank form of some kind, which the device keeps for use without network. */
export interface OfflineFormTemplate {
  AppStepType: StepType;
  WorkflowInstance: WorkflowInstance;
}

type FormListEntry = { Key: string; Label: string } & Sparse<{ IsHidden: boolean }>;

export type FormList = Sparse<{ Data: FormListEntry[] }>;
