import { getServerMessage, isDenied } from '@/core/answers';
import type { Id } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { Patient } from '../services/PatientService.types';
import type { StepTypeRight } from '../user/rights';
import { DataService } from './DataService';

const service = new DataService();

/**
 * Whether the platform itself refuses a patient. Without its message it is a gateway that refuses, for example because
 * the device's certificate has expired.
 */
export const isRefused = (error: unknown): boolean => isDenied(error) && getServerMessage(error) !== undefined;

/** Called with patients as the platform has just given them: those saved on the device are renewed there. */
export const renewCopies = (patients: readonly Patient[]) =>
  plainAction({ name: 'renewCopies' }, async (_dispatch, getState) => {
    const { idTechPs } = getState().userConnectionInfos;
    if (idTechPs) await service.renewPatients(idTechPs, patients);
  });

/** Called with the rights on the forms of a patient, as the platform has just given them to an account. */
export const renewCopiedRights = (patientId: Id, account: Id | null, rights: StepTypeRight[]) =>
  plainAction({ name: 'renewCopiedRights' }, async (_dispatch, getState) => {
    const { idTechPs } = getState().userConnectionInfos;
    if (idTechPs) await service.renewStepRights(idTechPs, account, patientId, rights);
  });

/** Called when an account may no longer see a patient, or nobody may: the copy that was saved for it is deleted. */
export const deleteCopy = (patientId: Id, account: Id | null | 'everybody') =>
  plainAction({ name: 'deleteCopy' }, async (_dispatch, getState) => {
    const { idTechPs } = getState().userConnectionInfos;
    if (!idTechPs) return;
    if (account === 'everybody') await service.deletePatient(idTechPs, patientId);
    else await service.deletePatientOf(idTechPs, account, patientId);
  });
