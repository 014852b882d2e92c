import { type Id, isSameId } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import type { ValuesMap } from '@/treviaform';
import type { FormRecord } from '../services/FormService.types';
import { changeEntry, inTurn, KEYS, listPatientsWithForms, readEntry } from './offlineEntries';
import { isSameEntry } from './waitingForm.rules';

export type WaitingForm = FormRecord & { PatientId: number; accountId: Id; savedDatas: ValuesMap };

/** The forms of the platform that exports have made from those of the device, since the app started. */
export const createdSteps = new Map<Id, Id>();

/**
 * Runs the exports of a patient's forms one after the other, and between them what a person does on the platform with a
 * form that is being sent: the export would undo it.
 */
export const takeTurn = <Value>(patientId: Id, work: () => Promise<Value>) => inTurn(`sending ${patientId}`, work);

/** Reads a stored list. A form that names no account was saved by an older version for the professional himself. */
const withAccounts = (forms: WaitingForm[] = []): WaitingForm[] =>
  forms.map((form) => ({ ...form, accountId: form.accountId ?? store.getState().userConnectionInfos.idTechPs ?? '' }));

/** The forms saved for a patient by any account, in the order in which they were first saved. */
export const readWaitingForms = async (patientId: Id): Promise<WaitingForm[]> =>
  withAccounts(await readEntry<WaitingForm[]>(KEYS.forms(patientId)));

/** The saved forms of all patients. If the list of one patient can't be read, the others are still given. */
export async function readAllWaitingForms(): Promise<WaitingForm[]> {
  const read = (patientId: Id) =>
    readWaitingForms(patientId).catch((error: unknown) => {
      logError('readAllWaitingForms', error);
      return [];
    });
  return (await Promise.all((await listPatientsWithForms()).map(read))).flat();
}

const changeForms = (patientId: Id, change: (forms: WaitingForm[]) => WaitingForm[]) =>
  changeEntry<WaitingForm[]>(KEYS.forms(patientId), (stored) => {
    const forms = change(withAccounts(stored));
    return forms.length > 0 ? forms : undefined;
  });

/** Saves a form; resolves once the device has stored it. */
export function saveToStorage(
  step: FormRecord & { accountId: Id },
  savedDatas: ValuesMap,
  patientId: Id,
): Promise<void> {
  const entry = { ...step, PatientId: Number(patientId), savedDatas };
  const replace = ({ createdStepId, unconfirmed }: WaitingForm) => ({ unconfirmed, ...entry, createdStepId });
  return changeForms(patientId, (forms) =>
    forms.some((form) => isSameEntry(form, step))
      ? forms.map((form) => (isSameEntry(form, step) ? replace(form) : form))
      : [...forms, entry],
  );
}

/** Notes with a saved form how far its export has come. Gives false if it is no longer saved. */
export async function keepProgress(
  entry: WaitingForm,
  progress: Pick<WaitingForm, 'createdStepId' | 'unconfirmed'>,
): Promise<boolean> {
  let isSaved = false;
  await changeForms(entry.PatientId, (forms) => {
    isSaved = forms.some((form) => isSameEntry(form, entry));
    return forms.map((form) => (isSameEntry(form, entry) ? { ...form, ...progress } : form));
  });
  return isSaved;
}

/** Notes which form of the platform stands for a saved one. Gives false if it already stands for another. */
export async function claimStep(entry: WaitingForm, createdStepId: number): Promise<boolean> {
  let isFree = true;
  await changeForms(entry.PatientId, (forms) => {
    isFree = !forms.some((form) => isSameId(form.createdStepId, createdStepId));
    return forms.map((form) => (isFree && isSameEntry(form, entry) ? { ...form, createdStepId } : form));
  });
  return isFree;
}

export const removeWaitingForms = (patientId: Id, isRemoved: (form: WaitingForm) => boolean) =>
  changeForms(patientId, (forms) => forms.filter((form) => !isRemoved(form)));
