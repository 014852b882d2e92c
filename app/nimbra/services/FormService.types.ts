import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';
import type { StepType } from './StepTypeService.types';

export type StepState = 'ENCOURS' | 'PLANIFIE' | 'CLOTURE' | 'ANNULE';

/** One stage of a form. */
export type StepContent = Sparse<{
  StepIndex: number;
  StepCode: string;
  StepLabel: string;
  JSONContent: string;
  CanRead: boolean;
}>;

/** The form engine's state of a step. */
export type WorkflowInstance = Sparse<{
  /** Spelt so by the platform. Every save sends it back. */
  WofklowInstanceVersionId: number;
  StepContents: StepContent[];
  /** Counted from 1. */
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
  /** Holds "Public", "Partagé" or "Privé". */
  ShareStatus: string;
  SharingUsersIdList: number[];
  CreatorId: number;
  Creator: User;
  CreationDate: string;
  EffectiveDateTime: string;
  LastUpdateDate: string;
  LastUpdateUserId: number;
  LastUpdateUser: User;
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
  /** This and the next two come only with the answers about a step's workflow. */
  WorkflowInstance: WorkflowInstance;
  InitializedData: Record<string, unknown>;
  Versions: unknown[];
}>;

/** The empty instance of a kind of form, which the device keeps for use without network. */
export interface OfflineFormTemplate {
  AppStepType: StepType;
  WorkflowInstance: WorkflowInstance;
}

export type FormListEntry = { Key: string; Label: string } & Sparse<{ IsHidden: boolean }>;

export type FormList = Sparse<{ Data: FormListEntry[] }>;
