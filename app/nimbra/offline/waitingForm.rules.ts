import { type Id, isSameId } from '@/core/ids';
import { isMadeOnDevice } from '../answers/answers.rules';
import type { FormRecord, PatientStep } from '../services/FormService.types';

/**
 * Whether a saved form stands for this identifier: its own, or that of the form which an
 * interrupted run has created for it.
 */
const standsFor = (entry: FormRecord, id: Id): boolean => isSameId(entry.Id, id) || isSameId(entry.createdStepId, id);

/**
 * Whether two records are the same saved form. The accounts are compared too: each may have
 * its own answers to one form.
 */
export const isSameEntry = (entry: FormRecord, form: FormRecord): boolean =>
  standsFor(entry, form.Id) && isSameId(entry.accountId, form.accountId);

/** How much the platform may round the date of a form, in milliseconds. */
const ROUNDING = 1000;

/**
 * Whether a form of the platform can be the one that was asked for with a saved form. The date, which the device notes
 * to the millisecond, tells it from others of its kind.
 */
export const isMadeFor = (step: PatientStep, { accountId, EffectiveDateTime, StepTypeId }: FormRecord): boolean =>
  isSameId(step.CreatorId, accountId) &&
  isSameId(step.StepTypeId, StepTypeId) &&
  Math.abs(Date.parse(step.EffectiveDateTime ?? '') - Date.parse(EffectiveDateTime ?? '')) < ROUNDING;

/**
 * The forms of the platform, and those that still wait on the device. One that an interrupted export has created, or may
 * have created, is listed once.
 */
export function listWithWaiting(steps: readonly PatientStep[], waiting: readonly FormRecord[]): FormRecord[] {
  const isCreated = (form: FormRecord) => steps.some(({ Id }) => isSameId(Id, form.createdStepId));
  const made = waiting.filter((form) => isMadeOnDevice(form.Id) && !isCreated(form));
  const isBlankCopy = (step: PatientStep) =>
    !step.LastUpdateUserId && made.some((form) => form.createdStepId === null && isMadeFor(step, form));
  return [...steps.filter((step) => !isBlankCopy(step)), ...made];
}
