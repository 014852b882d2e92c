import { isAxiosError } from 'axios';

import { getServerMessage } from '@/core/answers';
import type { Id } from '@/core/ids';
import { logError } from '@/platform/log';
import { FormService } from '../services/FormService';
import type { FormRecord, PatientStep } from '../services/FormService.types';
import { StepTypeService } from '../services/StepTypeService';
import { getChangedAnswers, isMadeOnDevice, isSameEntry } from './waitingForm.rules';
import { keepCreatedStep, readAllWaitingForms, removeWaitingForms, type WaitingForm } from './waitingForms';

export interface UnsentForm {
  form: WaitingForm;
  /** The reason why the platform refused the form; undefined if it just couldn't be reached. */
  refusal?: string;
}

const REFUSING = [400, 403, 404, 409];

const forms = new FormService();

const isClosed = ({ State }: FormRecord) => State === 'CLOTURE';

const readStep = async (id: Id, { accountId }: WaitingForm) => (await forms.GetPatientStepWorkflow(id, accountId)).data;

async function fillIn({ Id, WorkflowInstance }: FormRecord, form: WaitingForm): Promise<void> {
  const { savedDatas, accountId } = form;
  const version = WorkflowInstance?.WofklowInstanceVersionId;
  const { status } = await forms.UpdatePatientStep(Id, version, false, false, isClosed(form), savedDatas, accountId);
  if (status !== 200) throw new Error('The platform did not confirm the update.');
}

/** The form that an earlier run has already created on the platform, unless it has been deleted since. */
async function findCreatedStep(form: WaitingForm): Promise<PatientStep | undefined> {
  try {
    return form.createdStepId ? await readStep(form.createdStepId, form) : undefined;
  } catch (error) {
    if (isAxiosError(error) && error.response?.status === 404) return undefined;
    throw error;
  }
}

async function createStep(form: WaitingForm): Promise<PatientStep> {
  const { PatientId, StepTypeId, EffectiveDateTime, OrganizationId, accountId } = form;
  if (!StepTypeId) throw new Error('The form has no type.');
  const { data } = await new StepTypeService().createStep(
    PatientId,
    StepTypeId,
    EffectiveDateTime,
    OrganizationId,
    null,
    accountId,
  );
  if (!data?.Id) throw new Error('The platform gives no step.');
  await keepCreatedStep(form, data.Id);
  return readStep(data.Id, form);
}

async function createAndUpdateForm(form: WaitingForm): Promise<void> {
  const step = (await findCreatedStep(form)) ?? (await createStep(form));
  if (!(isClosed(form) && isClosed(step))) await fillIn(step, form);
}

/**
 * Updates a form with the version that the device knew: the platform then refuses to overwrite a
 * colleague's newer answers.
 */
async function updatePlatformForm(form: WaitingForm): Promise<void> {
  try {
    await fillIn(form, form);
  } catch (error) {
    // An earlier update may have arrived although its answer was lost: the version is outdated then,
    // but all answers are stored.
    const step = await readStep(form.Id, form);
    const missing = getChangedAnswers(getChangedAnswers(form.savedDatas, form.WorkflowInstance), step.WorkflowInstance);
    if (Object.keys(missing).length > 0 || (isClosed(form) && !isClosed(step))) throw error;
  }
}

/**
 * Reads the platform's reason. Creating a form rejects with its response, the other requests with the client's error.
 */
function readRefusal(error: unknown): string | undefined {
  const status = (isAxiosError(error) ? error.response : (error as { status?: number } | undefined))?.status;
  const message = getServerMessage(error);
  if (message?.includes('ERROR_MORE_THAN_ONE_ACTIVE_PATIENT_STEP')) {
    return "Au moins une instance de ce type d'étapes est déjà en cours ou planifiée pour ce patient.";
  }
  return status && REFUSING.includes(status) ? (message ?? 'La plateforme a refusé cet envoi.') : undefined;
}

async function exportForm(form: WaitingForm): Promise<UnsentForm | undefined> {
  // Whether a saved form is the one that was sent. If it was saved again meanwhile, it waits for the next run.
  const isSent = (entry: WaitingForm) =>
    isSameEntry(entry, form) &&
    entry.State === form.State &&
    JSON.stringify(entry.savedDatas) === JSON.stringify(form.savedDatas);
  try {
    await (isMadeOnDevice(form.Id) ? createAndUpdateForm(form) : updatePlatformForm(form));
    await removeWaitingForms(form.PatientId, isSent);
    return undefined;
  } catch (error) {
    logError('exportForm', error);
    return { form, refusal: readRefusal(error) };
  }
}

async function exportAll(onFormEnded: () => void): Promise<UnsentForm[]> {
  const waiting = await readAllWaitingForms();
  const outcomes = await Promise.all(waiting.map((form) => exportForm(form).finally(onFormEnded)));
  return outcomes.filter((unsent) => unsent !== undefined);
}

let running: Promise<UnsentForm[]> | undefined;

/**
 * Sends every saved form in the name of the account that filled it in, and gives those that couldn't be sent. A call
 * during a run waits for that run.
 */
export function synchronizeForms(onFormEnded: () => void = () => undefined): Promise<UnsentForm[]> {
  running ??= exportAll(onFormEnded).finally(() => {
    running = undefined;
  });
  return running;
}
