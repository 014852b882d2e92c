import type { EndpointKey } from '@/core/config/endpoints';
import type { Id } from '@/core/ids';
import { coordinationCall } from './coordinationClient';
import type { WorkList, WorkListProfessional, WorkListPatient } from './WorklistService.types';

const get = <Body>(key: EndpointKey, parameters: object) => coordinationCall<Body>('GET', key, parameters, 'body');
const post = <Body = null>(key: EndpointKey, body: object) => coordinationCall<Body>('POST', key, body, 'body');

/** Work lists with their members and patients. Every method resolves with the answer's body. */
export class WorklistService {
  createWorklist = (workList: Partial<WorkList>, professionals: readonly WorkListProfessional[]) =>
    post<WorkList>('worklist_create', { workList, professionals });

  getMyWorklists = (professionalId: Id) => get<WorkList[]>('worklist_getByProfessionnalId', { professionalId });

  getAllByPatientId = (patientId: Id, professionalId: Id) =>
    get<WorkList[]>('worklist_getByPatientIdAndProfessionnalId', { patientId, professionalId });

  getPatients = (workListId: Id) => get<WorkListPatient[]>('worklist_getPatients', { workListId });

  updateWorklist = (
    workList: WorkList,
    professionals: readonly WorkListProfessional[],
    professionalsToBeDeleted: readonly WorkListProfessional[],
  ) => post<WorkList>('worklist_update', { workList, professionals, professionalsToBeDeleted });

  addPatientToWorkList = (workListId: Id, patients: readonly unknown[]) =>
    post('worklist_addPatient', { workListId, patients });

  removeWorklist = (workListId: Id) => post('worklist_remove', { workListId });

  removePatientFromWorklist = (workListId: Id, patientId: Id) =>
    post('worklist_removePatientById', { workListId, patientId });

  removeProfessional = (workListId: Id, professionalId: Id) =>
    post('worklist_removeProfessional', { workListId, professionalId });
}
