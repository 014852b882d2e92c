import { isAxiosError } from 'axios';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import { NormalizeDate } from '@/core/dates';
import { OFFLINE } from '@/core/doubts';
import { type Id, isSameId } from '@/core/ids';
import { currentAccount } from '@/core/store/currentAccount';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { store } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import type { ValuesMap } from '@/treviaform';
import {
  type FilledStep,
  getChangedAnswers,
  hasContent,
  isMadeOnDevice,
  markReadOnly,
  requireContent,
  withFormerQuestions,
} from '../answers/answers.rules';
import { type Merge, mergeAnswers } from '../answers/mergeAnswers';
import { findSavedTemplate, readSavedThemes } from '../offline/formTemplates';
import { exportForm, findCreatedStep } from '../offline/synchronizeForms';
import { addUnconfirmed, type Move, readStep, updatePlatformForm } from '../offline/updatePlatformForm';
import { isSameEntry, listWithWaiting } from '../offline/waitingForm.rules';
import {
  createdSteps,
  readWaitingForms,
  removeWaitingForms,
  saveToStorage,
  takeTurn,
  type WaitingForm,
} from '../offline/waitingForms';
import { FormService } from '../services/FormService';
import type { FormRecord } from '../services/FormService.types';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import { PatientService } from '../services/PatientService';
import type { Patient } from '../services/PatientService.types';
import { StepTypeService } from '../services/StepTypeService';
import { getOtherAccountName } from '../user/accountActedFor';
import { afterMove, canBeMadeOnDevice, canSaveForm, isEditable, type OpenedStep, PatientStepState } from './form.rules';

interface NewForm {
  patient: Patient;
  stepTypeId: Id;
  effectiveDate: Date;
  structureId?: Id;
}

/** Where forms are stored: on the platform or, without network, on the device. */
interface FormSource {
  list(patientId: Id): Promise<FormRecord[]>;
  listThemes(patientId: Id): Promise<MedicalTheme[]>;
  create(wanted: NewForm): Promise<FormRecord>;
  open(form: FormRecord): Promise<OpenedStep>;
  /** Opens all forms of the patient that have the same type. */
  openGrid(form: FormRecord): Promise<OpenedStep[]>;
  /** Saves a form. Resolves with its new record once it is stored. */
  update(step: OpenedStep, values: ValuesMap, move: Move): Promise<OpenedStep>;
  remove(form: FormRecord): Promise<void>;
}

const forms = new FormService();
const patients = new PatientService();

const getOpenPatient = (patientId: Id | null | undefined) => {
  const { patientData } = store.getState().patient;
  return isSameId(patientData?.Id, patientId) ? patientData : null;
};

const readAccount = (): Id => currentAccount() ?? '';

/**
 * The account to which a form or a patient belongs. A copy on the device names it; everything else belongs to the
 * account acted for.
 */
const accountOf = (copy: FormRecord | Patient | null): Id => copy?.accountId ?? readAccount();

/**
 * The forms saved on the device for this account. Those of other accounts are hidden: they could be
 * saved again in the wrong name.
 */
const readWaitingFor = async (accountId: Id, patientId: Id) =>
  (await readWaitingForms(patientId)).filter((form) => isSameId(form.accountId, accountId));

function requirePatient({ PatientId }: FormRecord): number {
  if (!PatientId) throw new Error('The form has no patient.');
  return PatientId;
}

const findWaiting = async (form: FormRecord) =>
  (await readWaitingForms(requirePatient(form))).find((one) =>
    isSameEntry(one, { ...form, accountId: accountOf(form) }),
  );

/** The form as the device has it. The platform doesn't give it any more, for instance once a delegation has ended. */
function toReadOnly(waiting: WaitingForm): OpenedStep {
  const { WorkflowInstance, ...form } = requireContent(waiting);
  return {
    ...form,
    accountId: waiting.accountId,
    WorkflowInstance: { ...markReadOnly(WorkflowInstance, true), ForceReadOnly: true },
    hasWaitingAnswers: true,
    isTooLate: true,
  };
}

/** For a failure on the device after a successful request: it is only logged. */
const onlyLog = (error: unknown) => void logError('waitingForms', error);

/**
 * Adds the answers that were changed on the device to those of the platform. Newer answers of a colleague stay visible.
 */
async function withWaitingAnswers(
  steps: FilledStep[],
  { PatientId }: FormRecord,
  accountId: Id,
): Promise<OpenedStep[]> {
  const patientId = steps[0]?.PatientId ?? PatientId;
  const waiting = patientId ? await readWaitingForms(patientId).catch(onlyLog) : [];
  return steps.map((given) => {
    // Without it, the engine would take the patient's data for unknown.
    const step = { ...given, InitializedData: given.InitializedData ?? {} };
    const entry = waiting?.find((form) => isSameEntry(form, { Id: step.Id, accountId }));
    const isTooLate = !isEditable(step);
    const merge = ({ savedDatas, ...form }: WaitingForm) =>
      isTooLate
        ? { values: getChangedAnswers(savedDatas, form.WorkflowInstance) }
        : mergeAnswers(requireContent(form), savedDatas, step);
    const merged: Partial<Merge> = entry ? merge(entry) : {};
    const instance = merged.dropped?.length
      ? withFormerQuestions(step.WorkflowInstance, merged.dropped)
      : step.WorkflowInstance;
    return {
      ...step,
      // The engine doesn't know a form's state, and would compute the stored figures of a closed one again.
      WorkflowInstance: isTooLate ? { ...instance, ForceReadOnly: true } : instance,
      PatientId: patientId,
      accountId,
      savedDatas: merged.values,
      contested: merged.contested,
      // An export may send them while the form is open.
      unconfirmed: entry && [getChangedAnswers(entry.savedDatas, entry.WorkflowInstance)],
      hasWaitingAnswers: entry !== undefined,
      isTooLate,
    };
  });
}

/** Deletes a form from the device. */
const forget = (form: FormRecord) => removeWaitingForms(requirePatient(form), (entry) => isSameEntry(entry, form));

const describeKept = (reason: string) =>
  `Ce ${getFormLabel().toLowerCase()} ${reason}. Il n’a pas été supprimé. Veuillez vérifier son contenu.`;

const platform: FormSource = {
  async list(patientId) {
    const waiting = await device.list(patientId).catch(onlyLog);
    return listWithWaiting((await patients.GetPatientSteps(patientId)).data, waiting ?? []);
  },

  listThemes: async (patientId) => (await patients.GetMedicalThemesForPatient(patientId)).data,

  async create({ patient, stepTypeId, effectiveDate, structureId }) {
    const date = NormalizeDate(effectiveDate);
    const { data } = await new StepTypeService().createStep(patient.Id, stepTypeId, date, null, structureId);
    if (!data?.Id) throw new Error('The platform gives no step.');
    return data;
  },

  async open(form) {
    const accountId = accountOf(form);
    const read = async () => (await withWaitingAnswers([await readStep(form.Id, { accountId })], form, accountId))[0];
    const before = await findWaiting(form).catch(() => undefined);
    try {
      const step = await read();
      // An export may have sent the waiting answers just after the platform has read the form.
      return before && !step.hasWaitingAnswers ? await read() : step;
    } catch (error) {
      const isWithheld = isAxiosError(error) && [403, 404].includes(error.response?.status ?? 0);
      const waiting = isWithheld ? await findWaiting(form) : undefined;
      if (waiting) return toReadOnly(waiting);
      throw error;
    }
  },

  async openGrid(form) {
    const accountId = readAccount();
    const { data } = await forms.GetPatientStepWorkflowList(form.AppStepType?.Id ?? '', requirePatient(form));
    return withWaitingAnswers((data as FormRecord[]).filter(hasContent), form, accountId);
  },

  async update(step, values, move) {
    const { hasWaitingAnswers, PatientId: patientId } = step;
    const save = async () => {
      const newest = await readAgain(() => readStep(step.Id, step));
      const content = await updatePlatformForm(step, newest, values, move);
      if (hasWaitingAnswers && patientId) {
        await removeWaitingForms(patientId, (form) => isSameEntry(form, step)).catch(onlyLog);
      }
      return content;
    };
    const saved = await (hasWaitingAnswers && patientId ? takeTurn(patientId, save) : save());
    // A colleague may have moved the form on: the user goes on from the step that he sees.
    const WorkflowInstance = { ...saved, CurrentStepIndex: step.WorkflowInstance.CurrentStepIndex };
    const known = { hasWaitingAnswers: false, unconfirmed: undefined, contested: undefined };
    const LastUpdateUserId = Number(step.accountId);
    return afterMove({ ...step, ...known, LastUpdateUserId, WorkflowInstance }, {}, move);
  },

  async remove(form) {
    const patientId = requirePatient(form);
    const copy = { accountId: readAccount(), ...form };
    const removeListed = async () => {
      // The list may be old: answers that the user has never seen must not be deleted with a form that looked blank.
      const { data: listed } = await patients.GetPatientSteps(patientId);
      const newest = listed.find(({ Id }) => isSameId(Id, form.Id));
      if (newest && newest.LastUpdateDate !== form.LastUpdateDate)
        throw new ShownError(describeKept('vient d’être modifié'));
      await patients.DeletePatientSteps(form.Id);
      await forget(copy).catch(onlyLog);
    };
    // An export that misses the form would create it again for the answers that wait on the device.
    await ((await findWaiting(copy).catch(onlyLog)) ? takeTurn(patientId, removeListed) : removeListed());
  },
};

const device: FormSource = {
  list: (patientId) => readWaitingFor(accountOf(getOpenPatient(patientId)), patientId),

  listThemes: readSavedThemes,

  async create({ patient, stepTypeId, effectiveDate }) {
    const template = await findSavedTemplate(stepTypeId);
    if (!template || !canBeMadeOnDevice(template.AppStepType))
      throw new ShownError(`Ce ${getFormLabel().toLowerCase()} n’est pas disponible hors-connexion.`);
    const state = store.getState();
    const { idTechPs, libellePsIdentifie } = state.userConnectionInfos;
    const accountId = accountOf(patient);
    const account = getOtherAccountName(state, accountId) ?? libellePsIdentifie;
    const author = { Id: Number(idTechPs), FullName: '', libellePsIdentifie: account };
    const now = new Date().toISOString();
    return {
      Id: now,
      accountId,
      PatientId: patient.Id,
      StepTypeId: template.AppStepType.Id,
      Label: template.AppStepType.Label,
      State: PatientStepState.ENCOURS,
      CreatorId: author.Id,
      CreationDate: now,
      WorkflowInstanceId: '',
      AppStepType: template.AppStepType,
      Patient: patient,
      CurrentStepLabel: 'Etat de dossier',
      LastUpdateDate: now,
      LastUpdateUserId: author.Id,
      EffectiveDateTime: effectiveDate.toISOString(),
      OrganizationId: null,
      IsOptional: false,
      LastUpdateUser: author,
      Creator: author,
    };
  },

  async open(form) {
    const accountId = accountOf(form);
    const entry = await findWaiting(form);
    const createdStepId = createdSteps.get(form.Id);
    // An export has sent the form since it was listed, and taken it off the device.
    if (!entry && createdStepId) return platform.open({ ...form, Id: createdStepId });
    // A form of the platform that isn't on the device can't be opened: a blank template would look
    // like a form without answers.
    if (entry || !isMadeOnDevice(form.Id)) return { ...requireContent(entry), accountId };
    const { WorkflowInstance } = (await findSavedTemplate(form.StepTypeId)) ?? {};
    // The platform marks its blank forms as read-only: without this change the new form couldn't be saved.
    const writable = WorkflowInstance && { ...WorkflowInstance, ForceReadOnly: false };
    return {
      ...requireContent({ Versions: [{}], ...form, WorkflowInstance: writable }),
      accountId,
    };
  },

  openGrid: () => Promise.resolve([]),

  async update(step, values, move) {
    const label = getFormLabel().toLowerCase();
    if (!canSaveForm(step)) throw new ShownError(`Ce ${label} n’est plus modifiable.`);
    // An export may have sent the form while it was open, and taken it off the device.
    const createdStepId = createdSteps.get(step.Id);
    const sent = createdStepId ? { createdStepId, unconfirmed: addUnconfirmed(step, step.savedDatas) } : {};
    const moved = afterMove({ ...step, ...sent, hasWaitingAnswers: true }, values, move);
    // The patient is stored with the form: if the platform refuses it later, the message names him.
    const Patient = step.Patient ?? getOpenPatient(step.PatientId);
    const PatientId = requirePatient(step);
    await saveToStorage({ ...moved, Patient }, values, PatientId).catch((cause: unknown) => {
      throw new ShownError(
        `Le ${label} n’a pas pu être enregistré sur votre appareil. Veuillez réessayer avant de quitter cet écran.`,
        { cause },
      );
    });
    // Colleagues already read what was sent: the correction follows at once or, if that fails, with the next export. It is
    // safe on the device: nobody has to wait for it.
    if (createdStepId && store.getState().globalStatus.hasInternetConnection) {
      void takeTurn(PatientId, () => exportForm({ ...moved, PatientId, savedDatas: values }));
    }
    return moved;
  },

  async remove(form) {
    const patientId = requirePatient(form);
    const copy = { accountId: readAccount(), ...form };
    if (!isMadeOnDevice(form.Id)) {
      // Who has answered in the wrong form can take his answers back before they leave.
      const waiting = await findWaiting(copy);
      if (!waiting) throw new ShownError(OFFLINE);
      await forget(copy);
      const doubt = waiting.unconfirmed ? ', mais elles ont peut-être déjà été envoyées' : '';
      throw new ShownError(
        `Vos réponses ont été supprimées de cet appareil${doubt}. Le ${getFormLabel().toLowerCase()} lui-même reste sur la plateforme : vous êtes hors-connexion.`,
      );
    }
    // An export has begun to send the others: they may be on the platform.
    await removeWaitingForms(patientId, (entry) => isSameEntry(entry, copy) && entry.createdStepId === undefined);
    const removeBegun = async () => {
      const entry = await findWaiting(copy);
      const isSent = entry ? await findCreatedStep(entry).catch(() => true) : createdSteps.has(form.Id);
      if (isSent) throw new ShownError(describeKept('a peut-être déjà été envoyé'));
      await forget(copy);
    };
    await ((await findWaiting(copy)) ? takeTurn(patientId, removeBegun) : removeBegun());
  },
};

/** Whether a form is handled on the device: without network, or if it was made there and hasn't been exported yet. */
export const isOnDevice = (form?: FormRecord): boolean =>
  !store.getState().globalStatus.hasInternetConnection || (form !== undefined && isMadeOnDevice(form.Id));

export const getFormSource = (form?: FormRecord): FormSource => (isOnDevice(form) ? device : platform);
