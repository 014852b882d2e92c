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

  /** Deletes old patients from the device. Those with forms that wait to be sent stay, and those without a date. */
  async cleanOlderCachedDatas(idTechPs: Id): Promise<void> {
    const withForms = await listPatientsWithForms();
    for (const id of await readIds(idTechPs)) {
      const date = await this.getPatientDate(id);
      if (!date || Date.now() - date.getTime() <= KEPT_FOR || withForms.includes(String(id))) continue;
      for (const key of [KEYS.patient(id), KEYS.stepRights(id), KEYS.saveDate(id)]) {
        await this.deleteEntryFromAsyncStorage(key);
      }
      await changeIds(idTechPs, (ids) => TablesService.deleteRowWithValue(ids, id));
    }
  }

  deleteEntryFromAsyncStorage = removeEntry;
}
