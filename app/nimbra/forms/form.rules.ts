import type { Id } from '@/core/ids';
import type { ValuesMap } from '@/treviaform';
import { type FilledStep, markReadOnly } from '../answers/answers.rules';
import type { Move } from '../offline/updatePlatformForm';
import type { FormRecord } from '../services/FormService.types';
import type { StepType } from '../services/StepTypeService.types';

export const PatientStepState = {
  ENCOURS: 'ENCOURS',
  PLANIFIE: 'PLANIFIE',
  CLOTURE: 'CLOTURE',
  ANNULE: 'ANNULE',
} as const;

export const StepTypeMode = {
  Dossier: 'Dossier',
  Workflow: 'Workflow',
  GridView: 'GridView',
  Continue: 'Continue',
} as const;

export const isEditable = ({ State }: FormRecord) =>
  State === PatientStepState.ENCOURS || State === PatientStepState.PLANIFIE;

export const isGrid = ({ AppStepType }: FormRecord) => AppStepType?.Mode === StepTypeMode.GridView;

/**
 * Whether a form of this kind can be filled in without network. The structures aren't known then, and a grid shows
 * forms of the platform.
 */
export const canBeMadeOnDevice = ({ IsStructureMandatory, Mode }: StepType) =>
  !IsStructureMandatory && Mode !== StepTypeMode.GridView;

export function canSaveForm(step: FormRecord | undefined): step is FormRecord {
  const instance = step?.WorkflowInstance;
  return !!step && Boolean(instance?.StepContents?.length) && !instance?.ForceReadOnly && isEditable(step);
}

function canWriteOnLastVisibleStep({ WorkflowInstance: instance }: FormRecord): boolean {
  if (!instance?.StepContents) return false;
  const current = instance.StepContents[(instance.CurrentStepIndex ?? 0) - 1];
  return !current || current.CanRead === true;
}

const hasSteps = ({ AppStepType }: FormRecord) => AppStepType?.Mode === StepTypeMode.Workflow;

const countStepsLeft = ({ WorkflowInstance: instance }: FormRecord) =>
  (instance?.StepContents?.length ?? 0) - (instance?.CurrentStepIndex ?? 0);

export const canIncrementStep = (step: FormRecord | undefined): boolean =>
  canSaveForm(step) && hasSteps(step) && countStepsLeft(step) > 0 && canWriteOnLastVisibleStep(step);

export const canCloseForm = (step: FormRecord | undefined, hasRight: boolean): boolean =>
  canSaveForm(step) &&
  hasRight &&
  !step.AppStepType?.IsUnique &&
  (!hasSteps(step) || countStepsLeft(step) === 0) &&
  canWriteOnLastVisibleStep(step);

export type OpenedStep = FilledStep & {
  accountId: Id;
  /** True when the platform accepts no more answers for this form, not even those saved on the device. */
  isTooLate?: boolean;
};

/**
 * The form after it was saved, moved to its next step or closed. This is a new record, because the
 * engine still uses the old one.
 */
export function afterMove(step: OpenedStep, savedDatas: ValuesMap, move: Move): OpenedStep {
  const instance = step.WorkflowInstance;
  if (move === 'close') {
    const WorkflowInstance = { ...markReadOnly(instance, true), ForceReadOnly: true };
    return { ...step, savedDatas, State: PatientStepState.CLOTURE, WorkflowInstance };
  }
  const CurrentStepIndex = instance.CurrentStepIndex + Number(move === 'next');
  return { ...step, savedDatas, WorkflowInstance: { ...instance, CurrentStepIndex } };
}

/** Whether a form is new enough to become private: it can do so only in its first minutes. */
export const isYoungerThan = (creationDate: FormRecord['CreationDate'], minutes: number): boolean =>
  minutes > 0 && Date.now() < Date.parse(creationDate ?? '') + minutes * 60_000;
