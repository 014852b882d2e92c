import { isUnanswered } from '@/core/answers';
import type { Id } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import type { ValuesMap } from '@/treviaform';
import { FormService } from '../services/FormService';
import type { FormRecord } from '../services/FormService.types';
import { getChangedAnswers } from './waitingForm.rules';

export type Move = 'save' | 'next' | 'close';

const forms = new FormService();

export const isClosed = ({ State }: FormRecord) => State === 'CLOTURE';

const indexOf = ({ WorkflowInstance }: FormRecord) => WorkflowInstance?.CurrentStepIndex ?? 0;

export const readStep = async (id: Id, { accountId }: FormRecord) =>
  (await forms.GetPatientStepWorkflow(id, accountId)).data;

/** Sends the answers of a form together with its version, and gives the next version. */
export async function sendAnswers({ Id, WorkflowInstance, accountId }: FormRecord, values: ValuesMap, move: Move) {
  const version = WorkflowInstance?.WofklowInstanceVersionId;
  const [isNext, isClose] = [move === 'next', move === 'close'];
  const { status, data } = await forms.UpdatePatientStep(Id, version, isNext, false, isClose, values, accountId);
  if (status !== 200) throw new Error('The platform did not confirm the update.');
  return data?.WorkflowInstanceVersionId;
}

/**
 * Saves a form with the version that was opened: the platform then refuses to overwrite a colleague's newer answers.
 * It also refuses that version after a save whose answer was lost. The form is then read again, and if it holds what
 * was sent, the rest is saved with its new version.
 */
export async function updatePlatformForm(form: FormRecord, values: ValuesMap, move: Move) {
  try {
    return await sendAnswers(form, values, move);
  } catch (error) {
    const sent = [...(form.unconfirmed ?? []).filter((one) => !isEqualData(one, values)), values];
    if (isUnanswered(error)) form.unconfirmed = sent;
    const stored = await readStep(form.Id, form).catch((cause: unknown) => {
      throw isUnanswered(error) ? error : cause;
    });
    const isHeld = (answers: ValuesMap) =>
      Object.keys(getChangedAnswers(answers, stored.WorkflowInstance)).length === 0;
    const isMoved = { save: true, next: indexOf(stored) > indexOf(form), close: isClosed(stored) }[move];
    if (isMoved && isHeld(getChangedAnswers(values, form.WorkflowInstance))) {
      return stored.WorkflowInstance?.WofklowInstanceVersionId;
    }
    if (!sent.some(isHeld)) throw error;
    return sendAnswers({ ...stored, accountId: form.accountId }, values, isMoved ? 'save' : move);
  }
}
