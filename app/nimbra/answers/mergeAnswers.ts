import { getFormLabel } from '@/core/config/featureSwitchboard';
import { enterAnswers, isSameAnswer, type ValuesMap } from '@/treviaform';
import type { FormRecord } from '../services/FormService.types';
import { type Answer, type FilledStep, isSavedOnPlatform, markReadOnly, readAnswers } from './answers.rules';
import { functionsAvailable } from './functionsAvailable';

const enterInto = (form: FilledStep, answers: ValuesMap) =>
  enterAnswers(
    {
      workflowInstance: form.WorkflowInstance,
      mode: form.AppStepType?.Mode ?? undefined,
      isSaved: isSavedOnPlatform(form),
      initializedData: form.InitializedData,
      customFunctions: functionsAvailable,
    },
    answers,
  );

/** The form as it was before the user closed it on the device: formulas don't change a closed form. */
const reopen = (form: FilledStep): FilledStep =>
  form.State === 'CLOTURE'
    ? { ...form, WorkflowInstance: { ...markReadOnly(form.WorkflowInstance, false), ForceReadOnly: false } }
    : form;

export interface Merge {
  /** What the user has entered himself. */
  own: ValuesMap;
  /** The newest answers with the user's own, and the figures computed from both. */
  values: ValuesMap;
  /** The questions that a colleague has answered otherwise, with his answers. */
  contested: ValuesMap;
  /** What the user has answered to questions that the newest version no longer asks. */
  dropped: Answer[];
}

/**
 * Puts what the user has entered since he `opened` a form into its `newest` version. A figure or a proposal that a
 * formula has written isn't an answer: it is computed again.
 */
export function mergeAnswers(opened: FilledStep, values: ValuesMap, newest: FilledStep): Merge {
  const [seen, fresh] = [readAnswers(opened.WorkflowInstance), readAnswers(newest.WorkflowInstance)];
  const isSame = (key: string, one = '', other = '') => isSameAnswer(seen.get(key)?.type, one, other);
  // The newest version may hold an answer of the user himself, or one of a colleague that he has been told of.
  const isKnown = (key: string) =>
    [...(opened.unconfirmed ?? []), opened.contested ?? {}].some(
      (known) => known[key] !== undefined && isSame(key, known[key], fresh.get(key)?.value),
    );

  const written = Object.entries(values).filter(([key]) => !seen.get(key)?.hasFormula);
  const computed = enterInto(reopen(opened), Object.fromEntries(written));
  // What differs from what the form shows by itself. An answer may also have been put back after it was sent.
  const entered = Object.entries(values).filter(([key, value]) => {
    const { type, hasFormula, value: before } = seen.get(key) ?? {};
    const shown = (hasFormula ? computed[key] : undefined) ?? before;
    const isPutBack = isKnown(key) && !isSame(key, value, fresh.get(key)?.value);
    return type !== 'formula' && (!isSame(key, value, shown) || isPutBack);
  });
  // A step that the platform withholds may still ask them.
  const isWhole = newest.WorkflowInstance.StepContents.every(({ JSONContent }) => JSONContent);
  const dropped = entered.filter(([key, value]) => isWhole && value && !fresh.has(key));
  const contested = entered.flatMap(([key, value]) => {
    const other = fresh.get(key)?.value ?? '';
    // A proposal that the user has seen may have been stored since, without anybody having typed it.
    const isExpected = [value, seen.get(key)?.value, computed[key] ?? value].some((one) => isSame(key, other, one));
    return isExpected || isKnown(key) || !fresh.has(key) ? [] : [[key, other]];
  });
  const own = Object.fromEntries(entered) as ValuesMap;
  const merged = enterInto({ ...newest, InitializedData: newest.InitializedData ?? {} }, own);
  return {
    own,
    // The engine doesn't know the answers of steps that the platform hasn't reached yet.
    values: { ...values, ...merged },
    contested: Object.fromEntries(contested) as ValuesMap,
    dropped: dropped.flatMap(([key]) => seen.get(key) ?? []),
  };
}

/** Says which questions a colleague has answered otherwise. */
export function describeContested({ WorkflowInstance }: FormRecord, contested: ValuesMap): string {
  const answers = readAnswers(WorkflowInstance);
  const questions = Object.keys(contested).map((key) => `« ${answers.get(key)?.label ?? ''} »`);
  return `Un collègue a répondu autrement à ${questions.join(', ')}. Enregistrez de nouveau pour garder votre réponse.`;
}

/** Says which questions are no longer asked. */
export function describeDropped(dropped: readonly Answer[]): string {
  const questions = dropped.map(({ label }) => `« ${label} »`).join(', ');
  return `Ce ${getFormLabel().toLowerCase()} a changé et ne demande plus ${questions}. Veuillez relire vos réponses, puis l’enregistrer de nouveau.`;
}
