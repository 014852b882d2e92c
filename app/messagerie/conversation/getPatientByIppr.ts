import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import { PatientMessagerieService } from '@/annuaire/patients/PatientMessagerieService';
import type { Id } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { Visit } from '@/core/visit';
import { getOpening } from './opening';

/** Loads a patient's record and selects him, for the open conversation or for the given visit. */
export const getPatientByIppr = (ippr: Id, visit?: Visit) =>
  plainAction({ name: 'getPatientByIppr' }, async (dispatch, getState) => {
    const { idTechPsIdentifie } = getState().userConnectionInfos;
    if (!idTechPsIdentifie) return;
    const question = PatientMessagerieService.getPatient(idTechPsIdentifie, ippr);
    const answer = await (visit ?? getOpening())?.ask('patient', question);
    if (answer?.value) dispatch(setSelectedPatient(answer.value));
  });
