import type { Id } from '@/core/ids';
import { isSameAnswer, type ValuesMap, type WorkflowInstanceRecord } from '@/treviaform';
import type { FormRecord, WorkflowInstance } from '../services/FormService.types';

/** A form with everything that the engine needs to draw it. */
export type FilledStep = FormRecord & { WorkflowInstance: WorkflowInstanceRecord };

export function hasContent(step: FormRecord | null | undefined): step is FilledStep {
  const { StepContents, CurrentStepIndex } = step?.WorkflowInstance ?? {};
  return Array.isArray(StepContents) && Boolean(CurrentStepIndex);
}

/** Whether a form was made on the device: its identifier is then a date, while the platform uses numbers. */
export const isMadeOnDevice = (id: Id): boolean => Number.isNaN(Number(id));

/** Whether somebody has saved the form on the platform. Until then its template only holds default values. */
export const isSavedOnPlatform = ({ Id, LastUpdateUserId }: FormRecord): boolean =>
  Boolean(LastUpdateUserId) && !isMadeOnDevice(Id);

export function requireContent(step: FormRecord | null | undefined): FilledStep {
  if (!hasContent(step)) throw new Error('The form has no content.');
  return step;
}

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

/** A question of a form, and its answer. */
export interface Answer {
  key: string;
  /** The field's record in the template. */
  field: object;
  type?: string;
  value: string;
  label: string;
  /** Whether a formula computes or proposes the answer. */
  hasFormula: boolean;
}

/** The answers of a form. The platform sends them inside the template, as the `value` of each field. */
export function readAnswers(instance: WorkflowInstance | null | undefined): Map<string, Answer> {
  const answers = new Map<string, Answer>();
  const collect = (_key: string, element: unknown) => {
    const field = (element ?? {}) as Record<string, string | undefined>;
    if (field['@id']) {
      const key = `fGen_${field['@id']}`;
      answers.set(key, {
        key,
        field,
        type: field['@type'],
        value: String(field.value ?? ''),
        label: field['@labelCustom'] || field['@label'] || '',
        hasFormula: Boolean(field.formula || field.calculFieldValue),
      });
    }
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

/**
 * The form with questions that only its former version asks. Their answers can't be sent any more, but stay in sight
 * while the others are saved.
 */
export function withFormerQuestions<Instance extends WorkflowInstance>(instance: Instance, former: Answer[]): Instance {
  // Their conditions and formulas may read fields that are gone too.
  const isKept = ([name]: [string, unknown]) => name.startsWith('@') || name === 'choice';
  const line = former.map(({ field }) => ({ var: Object.fromEntries(Object.entries(field).filter(isKept)) }));
  const added = { '@title': 'Questions qui ne sont plus posées', '@isReadOnly': 'True', subPart: { line } };
  const add = (key: string, element: unknown) =>
    key === 'formTemplate'
      ? { ...(element as object), part: [(element as { part: unknown }).part, added].flat() }
      : element;
  const StepContents = instance.StepContents?.map((step) =>
    step.StepIndex === instance.CurrentStepIndex
      ? { ...step, JSONContent: JSON.stringify(visitElements(step.JSONContent, add)) }
      : step,
  );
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
export function getGivenAnswers(step: FormRecord, template: FormRecord['WorkflowInstance']): ValuesMap {
  const values = [...readAnswers(step.WorkflowInstance)].map(([key, { value }]) => [key, value]);
  return getChangedAnswers(Object.fromEntries(values) as ValuesMap, template);
}
