import type { Observable } from '../base/observable';
import type { Var } from './Var';

export const WorkflowMode = {
  Dossier: 'Dossier',
  Workflow: 'Workflow',
  GridView: 'GridView',
  Continue: 'Continue',
} as const;

export const DEFAULT_MODE = 'DEFAULT';

export const FormLayout = { Classic: 'Classic', Vespilo: 'VESPILO' } as const;

/** Whether all steps are shown, whatever the present step of the workflow. */
export const hasEveryStep = (mode?: string | null) => mode === WorkflowMode.Continue || mode === WorkflowMode.Dossier;

/** The answers, by "fGen_" and the field's full id. */
export type ValuesMap = Record<string, string>;

export interface StepEntry {
  StepIndex: number;
  StepCode?: string | null;
  StepLabel?: string | null;
  CanRead?: boolean | null;
  /** The template, as JSON text. */
  JSONContent?: string | null;
}

/** The part of the platform's record that the engine reads. */
export interface WorkflowInstanceRecord {
  CurrentStepIndex: number;
  StepContents: StepEntry[];
  ForceReadOnly?: boolean | null;
}

export interface Container {
  IsReadOnly: boolean;
  isVisible: Observable<boolean>;
  setIsVisible: (isVisible: boolean) => void;
}

export interface Section extends Container {
  Title: string;
  CollapsedByDefault: boolean;
}

export interface Line extends Container {
  Vars: Var[];
}

export interface SubPart extends Section {
  Lines: Line[];
}

export interface Part extends Section {
  SubParts: SubPart[];
}

export interface FormInstance {
  IsReadOnly: boolean;
  Parts: Part[];
}

export interface StepContent {
  StepIndex: number;
  StepCode: string;
  StepLabel: string;
  CanRead: boolean;
  DisplayTitle: boolean;
  FormInstance?: FormInstance;
}

export interface WorkflowInstance {
  StepContents: StepContent[];
}
