import type { Id } from '@/core/ids';
import type { GlobalAlertMessage, ProfessionnelHabilitation } from './AdminService.types';
import { coordinationCall } from './coordinationClient';

export class AdminService {
  getGlobalAlertMessage = () =>
    coordinationCall<GlobalAlertMessage | null>('GET', 'parameter_getGlobalAlertMessage', undefined, 'body');

  getProfessionnelHabilitationForUser = (userId?: Id | null) =>
    coordinationCall<ProfessionnelHabilitation>('GET', 'user_getProfessionnelHabilitationForUser', {
      userId: userId ?? 0,
    });

  /** Tells professionals that a form was assigned to them. */
  sendPatientStepAffectationMail = (userSollicitationMailList: readonly unknown[], patientId: Id, patientStepId: Id) =>
    coordinationCall(
      'POST',
      'admin_sendPatientStepAffectationMail',
      { patientId, patientStepId, userSollicitationMailList },
      'body',
    );
}
