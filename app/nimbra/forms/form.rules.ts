import type { WorkflowInstanceRecord } from '@/treviaform';
import type { PatientStep, StepState } from '../services/FormService.types';

const SAVABLE_STATES: (StepState | null | undefined)[] = ['ENCOURS', 'PLANIFIE'];

export function canSaveForm(step: PatientStep | undefined): boolean {
  const instance = step?.WorkflowInstance;
  return Boolean(instance?.StepContents?.length) && !instance?.ForceReadOnly && SAVABLE_STATES.includes(step?.State);
}

/** A step that has what the engine needs to draw it. */
export type OpenedStep = PatientStep & { WorkflowInstance: WorkflowInstanceRecord };

export function isOpenedStep(step: PatientStep | null | undefined): step is OpenedStep {
  const { StepContents, CurrentStepIndex } = step?.WorkflowInstance ?? {};
  return Array.isArray(StepContents) && Boolean(CurrentStepIndex);
}
