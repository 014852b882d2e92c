import { isAxiosError } from 'axios';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import { type Id, isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { useLoad } from '@/ui/load/useLoad';
import type { Habilitation } from '../services/HabilitationService.types';
import { PatientService } from '../services/PatientService';
import { UserService } from '../services/UserService';
import { useRights } from '../user/rights';
import type { RightsOnFile } from '../user/rights.types';

// These hooks load the rights and the care circle of a form's patient, who may be another one than the
// patient of the open record.

type PatientId = Id | null | undefined;

const useIsOpenPatient = (patientId: PatientId) =>
  useCommonSelector(({ patient }) => isSameId(patient.patientData?.Id, patientId));

async function askRights(patientId: Id): Promise<RightsOnFile> {
  try {
    return (await new UserService().GetUserRightsOnPatient(patientId)).data;
  } catch (error) {
    // The members of a request may open its form without belonging to the care circle.
    if (isAxiosError(error) && error.response?.status === 403) return {};
    throw error;
  }
}

export function useFormRights(patientId: PatientId): { hasCloseRight: boolean; hasShareRight: boolean } {
  const can = useRights();
  const isOpen = useIsOpenPatient(patientId);
  const { value: loaded } = useLoad({
    name: 'getRightsOfForm',
    ask: () => askRights(patientId ?? ''),
    subject: patientId,
    isEnabled: Boolean(patientId) && !isOpen,
    failure: `Vos droits sur ce dossier n’ont pas pu être chargés. Rouvrez le ${getFormLabel().toLowerCase()} pour réessayer.`,
  });
  const onFile = (flag: keyof RightsOnFile) => (isOpen ? can.file(flag) : loaded?.[flag] === true);
  return {
    hasCloseRight: can.user('CanClosePatientStep') || onFile('CanClosePatientStep'),
    hasShareRight: onFile('CanEditPatientStepSharingStatus'),
  };
}

export const askCircle = async (patientId: PatientId) =>
  (await new PatientService().GetHabilitationsForPatient(patientId ?? '')).data;

/**
 * The care circle of a form's patient; undefined until it is loaded. It is loaded when first needed,
 * and again after a failure.
 */
export function useFormCircle(patientId: PatientId, isNeeded: boolean): Habilitation[] | undefined {
  const isOpen = useIsOpenPatient(patientId);
  const ofRecord = useCommonSelector(({ patient }) => patient.patientHabilitations);
  const isKnown = isOpen && ofRecord.length > 0;
  const { value: loaded } = useLoad({
    name: 'getCircleOfForm',
    ask: () => askCircle(patientId),
    subject: patientId,
    isEnabled: isNeeded && Boolean(patientId) && !isKnown,
    isEdited: true,
    failure: 'Le cercle de soins n’a pas pu être chargé.',
  });
  return isKnown ? ofRecord : loaded;
}
