import { isUnanswered } from '@/core/answers';
import type { Id } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import { ShownError } from '@/core/store/plainAction';
import type { ValuesMap } from '@/treviaform';
import { type FilledStep, getChangedAnswers, requireContent, withAnswers } from '../answers/answers.rules';
import { describeContested, mergeAnswers } from '../answers/mergeAnswers';
import { FormService } from '../services/FormService';
import type { FormRecord } from '../services/FormService.types';

export type Move = 'save' | 'next' | 'close';

const forms = new FormService();

export const isClosed = ({ State }: FormRecord) => State === 'CLOTURE';

const versionOf = ({ WorkflowInstance }: FormRecord) => WorkflowInstance?.WofklowInstanceVersionId;

export const readStep = async (id: Id, { accountId }: Pick<FormRecord, 'accountId'>): Promise<FilledStep> =>
  requireContent((await forms.GetPatientStepWorkflow(id, accountId)).data);

/** Sends the answers of a form together with its version, and gives the next version. */
export async function sendAnswers(form: FormRecord, values: ValuesMap, move: Move) {
  const { Id, accountId } = form;
  const [isNext, isClose] = [move === 'next', move === 'close'];
  const { status, data } = await forms.UpdatePatientStep(
    Id,
    versionOf(form),
    isNext,
    false,
    isClose,
    values,
    accountId,
  );
  if (status !== 200) throw new Error('The platform did not confirm the update.');
  return data?.WorkflowInstanceVersionId;
}

/**
 * Saves a form with the version that was opened: the platform refuses it if a colleague has saved the form since then,
 * or if the answer to an earlier save was lost. The form is then read again, and what the user has changed is put into
 * its newest version. Gives the saved content.
 */
export async function updatePlatformForm(
  form: FilledStep,
  values: ValuesMap,
  move: Move,
): Promise<FilledStep['WorkflowInstance']> {
  const send = async ({ WorkflowInstance, ...step }: FilledStep, answers: ValuesMap, next: Move) => {
    try {
      const version = await sendAnswers({ ...step, WorkflowInstance, accountId: form.accountId }, answers, next);
      return { ...withAnswers(WorkflowInstance, answers), WofklowInstanceVersionId: version };
    } catch (error) {
      // Only the user's own answers: merged ones would make a colleague's count as his, and be undone by the next save.
      const own = getChangedAnswers(values, form.WorkflowInstance);
      const others = (form.unconfirmed ?? []).filter((one) => !isEqualData(one, own));
      if (isUnanswered(error)) form.unconfirmed = [...others, own];
      throw error;
    }
  };

  // A platform that takes an old version too would undo what a colleague has answered since. A closed form is refused.
  const present = await readStep(form.Id, form).catch(() => undefined);
  try {
    if (present && !isClosed(present) && versionOf(present) !== versionOf(form))
      throw new Error('The form has been saved since it was opened.');
    return await send(form, values, move);
  } catch (error) {
    const newest = await readStep(form.Id, form).catch((cause: unknown) => {
      throw isUnanswered(error) ? error : cause;
    });
    const [before, now] = [form.WorkflowInstance, newest.WorkflowInstance];
    const isMoved = { save: true, next: now.CurrentStepIndex > before.CurrentStepIndex, close: isClosed(newest) }[move];
    const isDone = (answers: ValuesMap) => isMoved && Object.keys(getChangedAnswers(answers, now)).length === 0;
    if (isClosed(newest) || versionOf(newest) === versionOf(form)) {
      if (isDone(getChangedAnswers(values, before))) return now;
      throw error;
    }

    const { values: merged, contested } = mergeAnswers(form, values, newest);
    if (Object.keys(contested).length > 0) {
      // Once the user knows of them, his own answers hold.
      form.contested = { ...form.contested, ...contested };
      throw new ShownError(describeContested(newest, contested));
    }
    return isDone(merged) ? now : send(newest, merged, isMoved ? 'save' : move);
  }
}
