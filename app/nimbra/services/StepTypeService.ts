import type { AxiosError } from 'axios';

import type { AccountId, Id } from '@/core/ids';
import type { StepTypeRight } from '../user/rights';
import { coordinationCall, listCall } from './coordinationClient';
import type { PatientStep } from './FormService.types';

/** Creates forms, and loads the kinds of form that the user may write. */
export class StepTypeService {
  /**
   * Creates a form. It rejects with the platform's response rather than with an error, and with
   * undefined if there was none.
   */
  createStep = (
    patientId: Id,
    stepTypeId: Id,
    effectiveDate?: Date | string | null,
    organizationId?: Id | null,
    affectedUserId?: Id | null,
    account?: AccountId | null,
  ) =>
    coordinationCall<PatientStep>(
      'POST',
      'patient_createStep',
      {
        effectiveDate: effectiveDate || new Date(),
        organizationId: organizationId || null,
        patientId,
        stepTypeId,
        affectedUserId: affectedUserId || null,
      },
      'response',
      account,
    ).catch((error: AxiosError) => Promise.reject(error.response));

  GetUserRightsOnStepTypes = (idPatient: Id) => listCall<StepTypeRight>('GET', 'user_getRightsStepType', { idPatient });
}
