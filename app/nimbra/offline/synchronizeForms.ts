import { getServerMessage, statusOf } from '@/core/answers';
import { ShownError } from '@/core/store/plainAction';
import { logError } from '@/platform/log';
import { type FilledStep, getGivenAnswers, isMadeOnDevice, requireContent } from '../answers/answers.rules';
import { PatientService } from '../services/PatientService';
import { StepTypeService } from '../services/StepTypeService';
import { addUnconfirmed, isClosed, readStep, updatePlatformForm } from './updatePlatformForm';
import { isMadeFor, isSameEntry } from './waitingForm.rules';
import {
  claimStep,
  createdSteps,
  keepProgress,
  readAllWaitingForms,
  readWaitingForms,
  removeWaitingForms,
  takeTurn,
  type WaitingForm,
} from './waitingForms';

export interface UnsentForm {
  form: WaitingForm;
  /** The reason why the platform refused the form; undefined if it just couldn't be reached. */
  refusal?: string;
}

const REFUSING = [400, 403, 404, 409];

const getMove = (form: WaitingForm) => (isClosed(form) ? 'close' : 'save');

/** Looks for the form that an earlier run has asked for without getting an answer: it may exist on the platform, blank. */
async function findUnansweredStep(form: WaitingForm): Promise<FilledStep | undefined> {
  const { data } = await new PatientService().GetPatientSteps(form.PatientId, form.accountId);
  for (const { Id } of data.filter((one) => isMadeFor(one, form))) {
    const step = await readStep(Id, form);
    const isBlank = Object.keys(getGivenAnswers(step, form.WorkflowInstance)).length === 0;
    if (isBlank && (await claimStep(form, Id))) return step;
  }
  return undefined;
}

/** The form that an earlier run has already created on the platform, unless it has been deleted since. */
export async function findCreatedStep(form: WaitingForm): Promise<FilledStep | undefined> {
  const { createdStepId: id } = form;
  if (id === undefined) return undefined;
  try {
    return await (id === null ? findUnansweredStep(form) : readStep(id, form));
  } catch (error) {
    if (statusOf(error) === 404) return undefined;
    throw error;
  }
}

/** Creates a form on the platform; gives undefined if the user has deleted his own meanwhile. */
async function createStep(form: WaitingForm): Promise<FilledStep | undefined> {
  const { PatientId, StepTypeId, EffectiveDateTime, OrganizationId, accountId } = form;
  if (!StepTypeId) throw new Error('The form has no type.');
  if (!(await keepProgress(form, { createdStepId: null }))) return undefined;
  const { data } = await new StepTypeService().createStep(
    PatientId,
    StepTypeId,
    EffectiveDateTime,
    OrganizationId,
    null,
    accountId,
  );
  if (!data?.Id) throw new Error('The platform gives no step.');
  await keepProgress(form, { createdStepId: data.Id });
  return readStep(data.Id, form);
}

async function sendForm(form: WaitingForm): Promise<void> {
  const isMade = isMadeOnDevice(form.Id);
  const step = isMade ? ((await findCreatedStep(form)) ?? (await createStep(form))) : await readStep(form.Id, form);
  if (!step) return;
  if (isMade) {
    form.createdStepId = step.Id;
    createdSteps.set(form.Id, step.Id);
  }
  // The app may end before the answer comes, and the form may be saved again or deleted meanwhile.
  const isSaved = await keepProgress(form, { unconfirmed: addUnconfirmed(form, form.savedDatas) });
  if (isSaved) await updatePlatformForm(requireContent(form), step, form.savedDatas, getMove(form));
}

/** Reads the platform's reason. */
function readRefusal(error: unknown): string | undefined {
  if (error instanceof ShownError) return error.message;
  const status = statusOf(error);
  const message = getServerMessage(error);
  if (message?.includes('ERROR_MORE_THAN_ONE_ACTIVE_PATIENT_STEP')) {
    return "Au moins une instance de ce type d'étapes est déjà en cours ou planifiée pour ce patient.";
  }
  return status && REFUSING.includes(status)
    ? (message ?? 'Ces réponses ont été refusées. Vérifiez-les, puis envoyez-les de nouveau.')
    : undefined;
}

/** Sends a form as the device has it, and gives it back if that fails. */
export async function exportForm(listed: WaitingForm): Promise<UnsentForm | undefined> {
  let form = listed;
  // Before its turn and while it is sent, the user may correct the form, save it on the platform or delete it.
  const readSaved = async () => (await readWaitingForms(listed.PatientId)).find((one) => isSameEntry(one, listed));
  // Whether a saved form is the one that was sent.
  const isSent = (entry: WaitingForm) =>
    isSameEntry(entry, form) &&
    entry.State === form.State &&
    JSON.stringify(entry.savedDatas) === JSON.stringify(form.savedDatas);
  try {
    for (let saved = await readSaved(); saved; saved = await readSaved()) {
      form = saved;
      await sendForm(form);
      await removeWaitingForms(form.PatientId, isSent);
    }
    return undefined;
  } catch (error) {
    logError('exportForm', error);
    return { form, refusal: readRefusal(error) };
  }
}

async function exportAll(onFormEnded: () => void): Promise<UnsentForm[]> {
  const waiting = await readAllWaitingForms();
  const left: UnsentForm[] = [];
  // Two accounts may have answered in one form on this device: the second must not undo what the first has just sent.
  const exportInTurn = async (patientId: number) => {
    for (const form of waiting.filter(({ PatientId }) => PatientId === patientId)) {
      const unsent = await takeTurn(patientId, () => exportForm(form)).finally(onFormEnded);
      if (unsent) left.push(unsent);
    }
  };
  const patients = [...new Set(waiting.map(({ PatientId }) => PatientId))];
  await Promise.all(patients.map(exportInTurn));
  // What the user corrects, saves on the platform or deletes meanwhile takes its turn too.
  await Promise.all(patients.map((id) => takeTurn(id, () => Promise.resolve())));
  // While the phone is locked, nothing can be read: what failed then counts as left.
  const readSaved = (id: number) => readWaitingForms(id).catch(() => left.map(({ form }) => form));
  const saved = (await Promise.all(patients.map(readSaved))).flat();
  return waiting
    .filter((form) => saved.some((one) => isSameEntry(one, form)))
    .map((form) => left.find((unsent) => isSameEntry(unsent.form, form)) ?? { form });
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
