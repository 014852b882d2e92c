import { isUnanswered } from '@/core/answers';
import { getFormLabel } from '@/core/config/featureSwitchboard';
import type { Id } from '@/core/ids';
import { isEqualData } from '@/core/keepUnchanged';
import { ShownError } from '@/core/store/plainAction';
import type { ValuesMap } from '@/treviaform';
import {
  type FilledStep,
  getChangedAnswers,
  isMadeOnDevice,
  requireContent,
  withAnswers,
} from '../answers/answers.rules';
import { describeContested, describeDropped, mergeAnswers } from '../answers/mergeAnswers';
import { FormService } from '../services/FormService';
import type { FormRecord } from '../services/FormService.types';

export type Move = 'save' | 'next' | 'close';

const forms = new FormService();

export const isClosed = ({ State }: FormRecord) => State === 'CLOTURE';

const versionOf = ({ WorkflowInstance }: FormRecord) => WorkflowInstance?.WofklowInstanceVersionId;

export const readStep = async (id: Id, { accountId }: Pick<FormRecord, 'accountId'>): Promise<FilledStep> =>
  requireContent((await forms.GetPatientStepWorkflow(id, accountId)).data);

/**
 * What the platform may hold once these answers have left. Only the user's own: merged ones would make a colleague's
 * count as his, and be undone by the next save.
 */
export function addUnconfirmed({ unconfirmed = [], WorkflowInstance }: FormRecord, values?: ValuesMap): ValuesMap[] {
  const own = getChangedAnswers(values, WorkflowInstance);
  return [...unconfirmed.filter((one) => !isEqualData(one, own)), own];
}

/** Sends the answers of a form together with its version, and gives the next version. */
async function sendAnswers(form: FormRecord, values: ValuesMap, move: Move) {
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
 * Saves what the user has entered since he opened a form into its `newest` version, which has just been read: a platform
 * that takes an old version too would undo what colleagues have answered meanwhile. Gives the saved content.
 *
 * When it refuses, it notes in `form` what the user has been told, so that his next save goes through: a screen passes the
 * same record each time, never a copy. An export reads its form again, and is refused until he has saved it himself.
 */
export async function updatePlatformForm(
  form: FilledStep,
  newest: FilledStep,
  values: ValuesMap,
  move: Move,
): Promise<FilledStep['WorkflowInstance']> {
  const [before, now] = [form.WorkflowInstance, newest.WorkflowInstance];
  // An earlier save may have arrived without an answer.
  const isMoved = { save: true, next: now.CurrentStepIndex > before.CurrentStepIndex, close: isClosed(newest) }[move];
  const isDone = (answers: ValuesMap) => isMoved && Object.keys(getChangedAnswers(answers, now)).length === 0;
  if (isClosed(newest)) {
    if (isDone(mergeAnswers(form, values, newest).own)) return now;
    throw new ShownError(`Ce ${getFormLabel().toLowerCase()} n’est plus modifiable.`);
  }

  let answers = values;
  if (versionOf(newest) !== versionOf(form)) {
    const { contested, dropped, values: merged } = mergeAnswers(form, values, newest);
    const unknown = dropped.filter(({ key }) => form.contested?.[key] === undefined);
    if (unknown.length > 0) {
      // Once the user knows of them, the others can be saved.
      form.contested = { ...form.contested, ...Object.fromEntries(unknown.map(({ key }) => [key, ''])) };
      throw new ShownError(describeDropped(unknown));
    }
    // Nobody has answered yet in a form that was just created for one of the device: it takes all as it is.
    const isBlank = isMadeOnDevice(form.Id) && !newest.LastUpdateUserId;
    if (!isBlank) {
      if (Object.keys(contested).length > 0) {
        // Once the user knows of them, his own answers hold.
        form.contested = { ...form.contested, ...contested };
        throw new ShownError(describeContested(newest, contested));
      }
      if (isDone(merged)) return now;
      answers = merged;
    }
  }
  try {
    const version = await sendAnswers({ ...newest, accountId: form.accountId }, answers, isMoved ? 'save' : move);
    return { ...withAnswers(now, answers), WofklowInstanceVersionId: version };
  } catch (error) {
    if (isUnanswered(error)) form.unconfirmed = addUnconfirmed(form, values);
    throw error;
  }
}
