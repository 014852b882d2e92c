import type { AccountId, Id } from '@/core/ids';
import type { PatientFileActive } from '../v2/PatientsClient.types';

export interface PatientTrouve extends PatientFileActive {
  /** "Habilite", "Intervenant" or "Autre". */
  psHabiliteIntervenant: string;
}

export interface DistancePatient {
  ippr: string;
  /** In metres; null when the service has no distance for the patient. */
  distance: number | null;
}

export interface AutoHabilitationCreation {
  patientId: Id;
  idCardDocumentId: Id;
  idCardType: string;
  idTechPsIdentifie: AccountId;
}

export interface AccesBrisDeGlaceCreation {
  patientId: Id;
  idTechPsIdentifie: AccountId;
}
