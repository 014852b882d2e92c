import type { Stored } from './sparse.types';

/** A kind of form. */
export type StepType = Stored<{
  Label: string;
  /** Whether it can be filled in on a phone. */
  IsMobile: boolean;
  Mode: 'Dossier' | 'Workflow' | 'GridView' | 'Continue';
  /** Whether a patient can have only one. */
  IsUnique: boolean;
  /** Whether a patient can have only one that isn't closed. */
  HasUniqueWorkflowInstance: boolean;
  IsStructureMandatory: boolean;
  /** Set by the app, from the user's rights. */
  CanWrite: boolean;
}>;
