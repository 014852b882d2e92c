import { isAxiosError } from 'axios';

import { type Id, isSameId } from '@/core/ids';
import { logError } from '@/platform/log';
import { FormService } from '../services/FormService';
import type { FormRecord, PatientStep } from '../services/FormService.types';
import { StepTypeService } from '../services/StepTypeService';
import { getChangedAnswers, isMadeOnDevice } from './waitingForm.rules';
import { keepCreatedStep, readAllWaitingForms, removeWaitingForms, type WaitingForm } from './waitingForms';

const forms = new FormService();

const isClosed = ({ State }: FormRecord) => State === 'CLOTURE';

const readStep = async (id: Id) => (await forms.GetPatientStepWorkflow(id)).data;

async function fillIn({ Id, WorkflowInstance }: FormRecord, form: WaitingForm): Promise<void> {
  const version = WorkflowInstance?.WofklowInstanceVersionId;
  const { status } = await forms.UpdatePatientStep(Id, version, false, false, isClosed(form), form.savedDatas);
  if (status !== 200) throw new Error('The platform did not confirm the update.');
}

/** The step that an earlier run created, unless it has been deleted since. */
async function findCreatedStep({ createdStepId }: WaitingForm): Promise<PatientStep | undefined> {
  try {
    return createdStepId ? await readStep(createdStepId) : undefined;
  } catch (error) {
    if (isAxiosError(error) && error.response?.status === 404) return undefined;
    throw error;
  }
}

async function createStep(form: WaitingForm): Promise<PatientStep> {
  const { PatientId, StepTypeId, EffectiveDateTime, OrganizationId } = form;
  if (!StepTypeId) throw new Error('The form has no type.');
  const { data } = await new StepTypeService().createStep(PatientId, StepTypeId, EffectiveDateTime, OrganizationId);
  if (!data?.Id) throw new Error('The platform gives no step.');
  await keepCreatedStep(form, data.Id);
  return readStep(data.Id);
}

async function createAndUpdateForm(form: WaitingForm): Promise<void> {
  const step = (await findCreatedStep(form)) ?? (await createStep(form));
  if (!(isClosed(form) && isClosed(step))) await fillIn(step, form);
}

/** On the version that the device saw, so that the platform refuses to overwrite a colleague's answers. */
async function updatePlatformForm(form: WaitingForm): Promise<void> {
  try {
    await fillIn(form, form);
  } catch (error) {
    // An earlier update whose answer was lost has made the version stale too.
    const step = await readStep(form.Id);
    const missing = getChangedAnswers(getChangedAnswers(form.savedDatas, form.WorkflowInstance), step.WorkflowInstance);
    if (Object.keys(missing).length > 0 || (isClosed(form) && !isClosed(step))) throw error;
  }
}

async function exportForm(form: WaitingForm): Promise<boolean> {
  // What was saved again while it travelled waits for the next run.
  const isSent = ({ Id, State, savedDatas }: WaitingForm) =>
    isSameId(Id, form.Id) && State === form.State && JSON.stringify(savedDatas) === JSON.stringify(form.savedDatas);
  try {
    await (isMadeOnDevice(form.Id) ? createAndUpdateForm(form) : updatePlatformForm(form));
    await removeWaitingForms(form.PatientId, isSent);
    return true;
  } catch (error) {
    logError('exportForm', error);
    return false;
  }
}

async function exportAll(onFormEnded: () => void): Promise<number> {
  const waiting = await readAllWaitingForms();
  const outcomes = await Promise.all(waiting.map((form) => exportForm(form).finally(onFormEnded)));
  return outcomes.filter((isSent) => !isSent).length;
}

let running: Promise<number> | undefined;

/** Sends every waiting form, and resolves how many could not be sent. A call during a run joins that run. */
export function synchronizeForms(onFormEnded: () => void = () => undefined): Promise<number> {
  running ??= exportAll(onFormEnded).finally(() => {
    running = undefined;
  });
  return running;
}
