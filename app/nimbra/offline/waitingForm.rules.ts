import { type Id, isSameId } from '@/core/ids';
import type { ValuesMap } from '@/treviaform';
import type { FormRecord, WorkflowInstance } from '../services/FormService.types';

/** The platform numbers its forms; the device names one after the instant of its creation. */
export const isMadeOnDevice = (id: Id): boolean => Number.isNaN(Number(id));

/** An entry whose export has begun also stands for the form that was created for it. */
const standsFor = (entry: FormRecord, id: Id): boolean => isSameId(entry.Id, id) || isSameId(entry.createdStepId, id);

/** Two accounts may each have answers waiting for one form of the platform. */
export const isSameEntry = (entry: FormRecord, form: FormRecord): boolean =>
  standsFor(entry, form.Id) && isSameId(entry.accountId, form.accountId);

const mark = (isReadOnly: boolean) => `"@isReadOnly":"${isReadOnly ? 'True' : 'False'}",`;

export function markReadOnly<Instance extends WorkflowInstance>(instance: Instance, isReadOnly: boolean): Instance {
  const StepContents = instance.StepContents?.map((step) => ({
    ...step,
    JSONContent: step.JSONContent?.replaceAll(mark(!isReadOnly), mark(isReadOnly)),
  }));
  return { ...instance, StepContents };
}

/** The platform's answers travel inside the template, as the `value` of their fields. */
function readAnswers(instance: WorkflowInstance | null | undefined): Map<string, string> {
  const answers = new Map<string, string>();
  const collect = (_key: string, element: unknown) => {
    const { '@id': id, value } = (element ?? {}) as { '@id'?: string; value?: string | number | null };
    if (id) answers.set(`fGen_${id}`, String(value ?? ''));
    return element;
  };
  for (const { JSONContent } of instance?.StepContents ?? []) if (JSONContent) JSON.parse(JSONContent, collect);
  return answers;
}

/** Those of the values that the instance doesn't hold. An untouched check box is saved as "off". */
export function getChangedAnswers(values: ValuesMap | undefined, instance: FormRecord['WorkflowInstance']): ValuesMap {
  const answers = readAnswers(instance);
  const isChanged = ([key, value]: [string, string]) => {
    const answer = answers.get(key) ?? '';
    return value !== answer && !(value === 'off' && answer === '');
  };
  return Object.fromEntries(Object.entries(values ?? {}).filter(isChanged));
}
