import { useCommonSelector } from '@/core/store/hooks';
import { setPatientHabilitations } from '../patient/patientSlice';
import { usePatientLoad, usePatientVisit } from '../patient/useOpenPatient';
import type { Habilitation } from '../services/HabilitationService.types';
import { PatientService } from '../services/PatientService';

const NOBODY: Habilitation[] = [];

/**
 * Loads the care circle of the patient whose record is open when the component mounts. A failed
 * reload keeps the old one.
 */
export function useCircle() {
  const visit = usePatientVisit();
  const circle = useCommonSelector(({ patient }) =>
    patient.visitId === visit?.id ? patient.patientHabilitations : NOBODY,
  );
  const load = usePatientLoad({
    name: 'getHabilitations',
    ask: async (patientId) => (await new PatientService().GetHabilitationsForPatient(patientId)).data,
    storeWith: setPatientHabilitations,
    refreshOn: 'habilitationsRefresh',
  });
  return { circle, load };
}
