import { type Id, isSameId } from '@/core/ids';
import { isSameAnswer, type ValuesMap } from '@/treviaform';
import type { FormRecord, PatientStep, WorkflowInstance } from '../services/FormService.types';

/** Whether a form was made on the device: its identifier is then a date, while the platform uses numbers. */
export const isMadeOnDevice = (id: Id): boolean => Number.isNaN(Number(id));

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

const mark = (isReadOnly: boolean) => `"@isReadOnly":"${isReadOnly ? 'True' : 'False'}",`;

export function markReadOnly<Instance extends WorkflowInstance>(instance: Instance, isReadOnly: boolean): Instance {
  const StepContents = instance.StepContents?.map((step) => ({
    ...step,
    JSONContent: step.JSONContent?.replaceAll(mark(!isReadOnly), mark(isReadOnly)),
  }));
  return { ...instance, StepContents };
}

/** Visits every element of a step's content. Gives undefined if it can't be read. */
function visitElements(content: string | null | undefined, visit: (key: string, element: unknown) => unknown): unknown {
  try {
    return content ? JSON.parse(content, visit) : undefined;
  } catch {
    return undefined;
  }
}

interface Answer {
  type?: string;
  value: string;
}

/** The answers of a form. The platform sends them inside the template, as the `value` of each field. */
function readAnswers(instance: WorkflowInstance | null | undefined): Map<string, Answer> {
  const answers = new Map<string, Answer>();
  const collect = (_key: string, element: unknown) => {
    const field = (element ?? {}) as { '@id'?: string; '@type'?: string; value?: string | number | null };
    if (field['@id']) answers.set(`fGen_${field['@id']}`, { type: field['@type'], value: String(field.value ?? '') });
    return element;
  };
  for (const { JSONContent } of instance?.StepContents ?? []) visitElements(JSONContent, collect);
  return answers;
}

/** The form with answers that the platform has just accepted, as it would send them back. */
export function withAnswers<Instance extends WorkflowInstance>(instance: Instance, values: ValuesMap): Instance {
  const fill = (_key: string, element: unknown) => {
    const value = values[`fGen_${(element as { '@id'?: string } | null)?.['@id']}`];
    return value === undefined ? element : { ...(element as object), value };
  };
  const StepContents = instance.StepContents?.map((step) => {
    const filled = visitElements(step.JSONContent, fill);
    return filled ? { ...step, JSONContent: JSON.stringify(filled) } : step;
  });
  return { ...instance, StepContents };
}

/** The values that differ from those in the form. What a field rewrites when it is shown isn't a change. */
export function getChangedAnswers(values: ValuesMap | undefined, instance: FormRecord['WorkflowInstance']): ValuesMap {
  const answers = readAnswers(instance);
  const isChanged = ([key, value]: [string, string]) => {
    const answer = answers.get(key);
    return !isSameAnswer(answer?.type, value, answer?.value ?? '');
  };
  return Object.fromEntries(Object.entries(values ?? {}).filter(isChanged));
}

/** The answers that a form of the platform holds beside those of its template. */
export function getGivenAnswers(step: PatientStep, template: FormRecord['WorkflowInstance']): ValuesMap {
  const values = [...readAnswers(step.WorkflowInstance)].map(([key, { value }]) => [key, value]);
  return getChangedAnswers(Object.fromEntries(values) as ValuesMap, template);
}
