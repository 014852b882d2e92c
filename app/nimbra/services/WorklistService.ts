import type { EndpointKey } from '@/core/config/endpoints';
import type { AccountId, Id } from '@/core/ids';
import { coordinationCall, listCall } from './coordinationClient';
import type { WorkList, WorkListProfessional, WorkListPatient } from './WorklistService.types';

const getList = async <Element>(key: EndpointKey, parameters: object) =>
  (await listCall<Element>('GET', key, parameters)).data;
const post = <Body = null>(key: EndpointKey, body: object, account?: AccountId | null) =>
  coordinationCall<Body>('POST', key, body, 'body', account);

/** Work lists with their members and patients. Every method resolves with the answer's body. */
export class WorklistService {
  createWorklist = (
    workList: Partial<WorkList>,
    professionals: readonly WorkListProfessional[],
    account?: AccountId | null,
  ) => post<WorkList>('worklist_create', { workList, professionals }, account);

  getMyWorklists = (professionalId: Id) => getList<WorkList>('worklist_getByProfessionnalId', { professionalId });

  getAllByPatientId = (patientId: Id, professionalId: Id) =>
    getList<WorkList>('worklist_getByPatientIdAndProfessionnalId', { patientId, professionalId });

  getPatients = (workListId: Id) => getList<WorkListPatient>('worklist_getPatients', { workListId });

  updateWorklist = (
    workList: WorkList,
    professionals: readonly WorkListProfessional[],
    professionalsToBeDeleted: readonly WorkListProfessional[],
    account?: AccountId | null,
  ) => post<WorkList>('worklist_update', { workList, professionals, professionalsToBeDeleted }, account);

  addPatientToWorkList = (workListId: Id, patients: readonly unknown[], account?: AccountId | null) =>
    post('worklist_addPatient', { workListId, patients }, account);

  removeWorklist = (workListId: Id) => post('worklist_remove', { workListId });

  removePatientFromWorklist = (workListId: Id, patientId: Id) =>
    post('worklist_removePatientById', { workListId, patientId });

  removeProfessional = (workListId: Id, professionalId: Id) =>
    post('worklist_removeProfessional', { workListId, professionalId });
}
