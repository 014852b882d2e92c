/*
 * Lists the stages of a patient's follow-up, to which motifs and seeded statuses refer by Id.
 */
import type { PatientStatusType } from '@/nimbra/services/PatientStatusService.types';

export const STATUS_TYPES: PatientStatusType[] = [
  { Id: 1, Code: 'EVALUATION', Label: 'En évaluation' },
  { Id: 2, Code: 'ACTIF', Label: 'Suivi actif' },
  { Id: 3, Code: 'SORTI', Label: 'Sorti du dispositif' },
];
