import type { Id } from '@/core/ids';
import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';
import type { StepType } from './StepTypeService.types';

export type StepState = 'ENCOURS' | 'PLANIFIE' | 'CLOTURE' | 'ANNULE';

/** One stage of a form. */
type StepContent = Sparse<{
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
  /** Who was connected, when he acted for the creator's account. */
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
  /** This and the next two come only with the answers about a step's workflow. */
  WorkflowInstance: WorkflowInstance;
  InitializedData: Record<string, unknown>;
  Versions: unknown[];
}>;

/** A form of the platform, or one that was filled in on the device. */
export type FormRecord = Omit<PatientStep, 'Id' | 'Creator'> & {
  /** For a form made on the device, the instant of its creation. */
  Id: Id;
  Creator?: (User & { libellePsIdentifie?: string | null }) | null;
  /** The engine's values, which lie over those of the template. */
  savedDatas?: Record<string, string>;
  /** The device holds answers that the platform hasn't got. */
  hasWaitingAnswers?: boolean;
  /** The account for which it was opened: its answers leave in no other name. */
  accountId?: Id;
  /** The step that an interrupted export has created for it. */
  createdStepId?: number;
};

/** The empty instance of a kind of form, which the device keeps for use without network. */
export interface OfflineFormTemplate {
  AppStepType: StepType;
  WorkflowInstance: WorkflowInstance;
}

type FormListEntry = { Key: string; Label: string } & Sparse<{ IsHidden: boolean }>;

export type FormList = Sparse<{ Data: FormListEntry[] }>;
