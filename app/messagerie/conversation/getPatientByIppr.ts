import { setSelectedPatient } from '@/annuaire/patients/fileActiveSlice';
import { PatientMessagerieService } from '@/annuaire/patients/PatientMessagerieService';
import type { Id } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import { getOpening } from './opening';

/** Loads the full record of the open conversation's patient. */
export const getPatientByIppr = (ippr: Id) =>
  plainAction({ name: 'getPatientByIppr' }, async (dispatch, getState) => {
    const { idTechPsIdentifie } = getState().userConnectionInfos;
    if (!idTechPsIdentifie) return;
    const question = PatientMessagerieService.getPatient(idTechPsIdentifie, ippr);
    const answer = await getOpening()?.ask('patient', question);
    if (answer?.value) dispatch(setSelectedPatient(answer.value));
  });
