import { type AccountId, type Id, isSameId, type OwnId } from '@/core/ids';
import { logError } from '@/platform/log';
import { storage } from '@/platform/storage';
import { TablesService } from '@/ui/list/TablesService';
import type { Patient } from '../services/PatientService.types';
import type { StepTypeRight } from '../user/rights';
import { changeEntry, KEYS, listPatientsWithForms, readEntry, removeEntry, writeEntry } from './offlineEntries';

interface IdList {
  Id?: Id[];
}

const KEPT_FOR = 14 * 24 * 3600 * 1000;

const readIds = async (idTechPs: Id) => (await readEntry<IdList>(KEYS.savedPatients(idTechPs)))?.Id ?? [];

const changeIds = (idTechPs: Id, change: (ids: Id[]) => Id[]) =>
  changeEntry<IdList>(KEYS.savedPatients(idTechPs), (list) => ({ Id: change(list?.Id ?? []) }));

async function isSavedFor(idTechPs: OwnId, account: Id | null, patientId: Id): Promise<boolean> {
  const copy = await readEntry<Patient>(KEYS.patient(patientId));
  return copy !== undefined && isSameId(copy.accountId ?? idTechPs, account);
}

/** The patients whom a professional has saved on the device. */
export class DataService {
  /** Saves the records first and their list last, so that the list never names a missing record. */
  async savePatientsToAsyncStorage(idTechPs: OwnId, accountId: AccountId, patients: readonly Patient[]): Promise<void> {
    const date = JSON.stringify(new Date());
    await Promise.all(patients.map((patient) => writeEntry(KEYS.patient(patient.Id), { ...patient, accountId })));
    await storage.multiSet(Object.fromEntries(patients.map(({ Id }) => [KEYS.saveDate(Id), date])));
    await this.pushToIdList(
      idTechPs,
      patients.map(({ Id }) => Id),
    );
  }

  pushToIdList(idTechPs: Id, added: readonly Id[]): Promise<void> {
    return changeIds(idTechPs, (ids) => [...ids, ...added.filter((id) => !ids.some((one) => isSameId(one, id)))]);
  }

  /**
   * Leaves out a patient whose record can't be read, and rejects only if none can. A copy that names no account was saved
   * by an older version, for the professional himself.
   */
  async readPatientsFromAsyncStorage(idTechPs: OwnId): Promise<Patient[]> {
    const ids = await readIds(idTechPs);
    const readings = await Promise.allSettled(ids.map((id) => readEntry<Patient>(KEYS.patient(id))));
    const failures = readings.filter((reading) => reading.status === 'rejected');
    for (const { reason } of failures) logError('readPatientsFromAsyncStorage', reason);
    if (failures.length > 0 && failures.length === ids.length) throw failures[0].reason;
    const patients = readings.map((reading) => (reading.status === 'fulfilled' ? reading.value : undefined));
    return patients.flatMap((patient) => (patient ? { accountId: idTechPs, ...patient } : []));
  }

  saveStepRights = (patientId: Id, rights: StepTypeRight[]) => writeEntry(KEYS.stepRights(patientId), rights);

  readStepRights = (patientId: Id) => readEntry<StepTypeRight[]>(KEYS.stepRights(patientId));

  async getPatientDate(patientId: Id): Promise<Date | null> {
    const text = await storage.getItem(KEYS.saveDate(patientId));
    const date = new Date(text?.replaceAll('"', '') ?? NaN);
    return Number.isNaN(date.getTime()) ? null : date;
  }

  /**
   * Renews the copies of those patients who are saved. A copy stays that of the account for which it was saved. It is
   * deleted if the patient has withdrawn his consent.
   */
  async renewPatients(idTechPs: OwnId, patients: readonly Patient[]): Promise<void> {
    const ids = await readIds(idTechPs);
    const renew = async (patient: Patient) => {
      let isRenewed = false;
      let isWithdrawn = false;
      // A copy that was deleted meanwhile doesn't come back.
      await changeEntry<Patient>(KEYS.patient(patient.Id), (copy) => {
        isWithdrawn = copy?.IsConsenting === true && patient.IsConsenting === false;
        isRenewed = copy !== undefined && !isWithdrawn;
        return copy && isRenewed ? { ...copy, ...patient, accountId: copy.accountId } : undefined;
      });
      if (isRenewed) await storage.setItem(KEYS.saveDate(patient.Id), JSON.stringify(new Date()));
      if (isWithdrawn) await this.deletePatient(idTechPs, patient.Id);
    };
    await Promise.all(patients.filter(({ Id }) => ids.some((id) => isSameId(id, Id))).map(renew));
  }

  /** Renews the rights that are kept with a patient's copy, unless it was saved for another account. */
  async renewStepRights(idTechPs: OwnId, account: Id | null, patientId: Id, rights: StepTypeRight[]): Promise<void> {
    if (await isSavedFor(idTechPs, account, patientId)) await this.saveStepRights(patientId, rights);
  }

  /** Deletes the copy of a patient whom an account may no longer see. */
  async deletePatientOf(idTechPs: OwnId, account: Id | null, patientId: Id): Promise<void> {
    if (await isSavedFor(idTechPs, account, patientId)) await this.deletePatient(idTechPs, patientId);
  }

  /** Deletes the copies of all other accounts: they have withdrawn their records from the user. */
  async keepPatientsOf(idTechPs: OwnId, accounts: readonly Id[]): Promise<void> {
    for (const { Id, accountId } of await this.readPatientsFromAsyncStorage(idTechPs)) {
      if (!accounts.some((account) => isSameId(account, accountId))) await this.deletePatient(idTechPs, Id);
    }
  }

  /** Deletes a patient's copy from the device. His forms that wait to be sent stay. */
  async deletePatient(idTechPs: Id, patientId: Id): Promise<void> {
    for (const key of [KEYS.patient(patientId), KEYS.stepRights(patientId), KEYS.saveDate(patientId)]) {
      await this.deleteEntryFromAsyncStorage(key);
    }
    await changeIds(idTechPs, (ids) => TablesService.deleteRowWithValue(ids, patientId));
  }

  /** Deletes old patients from the device. Those with forms that wait to be sent stay, and those without a date. */
  async cleanOlderCachedDatas(idTechPs: Id): Promise<void> {
    const withForms = await listPatientsWithForms();
    for (const id of await readIds(idTechPs)) {
      const date = await this.getPatientDate(id);
      if (!date || Date.now() - date.getTime() <= KEPT_FOR || withForms.includes(String(id))) continue;
      await this.deletePatient(idTechPs, id);
    }
  }

  deleteEntryFromAsyncStorage = removeEntry;
}
