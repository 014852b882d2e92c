import type { Stored } from './sparse.types';

/** A kind of form. */
export type StepType = Stored<{
  Label: string;
  /** It can be filled in on a phone. */
  IsMobile: boolean;
  Mode: 'Dossier' | 'Workflow' | 'GridView' | 'Continue';
  /** At most one for each patient. */
  IsUnique: boolean;
  /** No new one while another of the patient is open. */
  HasUniqueWorkflowInstance: boolean;
  IsStructureMandatory: boolean;
  /** Added by the app, from the user's rights. */
  CanWrite: boolean;
}>;
