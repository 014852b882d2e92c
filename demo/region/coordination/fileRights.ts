/*
 * Derives the full table of rights in a patient's record from a single entry of the care circle.
 * Nearly all of them follow one condition, which keeps the table easy to extend.
 */
import type { FileFlag } from '@/nimbra/user/rights.types';
import type { Entry } from './circles';

/**
 * Being a Record over FileFlag, it must hold a value for each flag, or the table below no longer
 * compiles.
 */
export type FileRights = Record<FileFlag, boolean>;

/** The rights in a record that an entry of its care circle gives. */
export function fileRightsOf({ isRestricted, Roles }: Entry): FileRights {
  // A restricted entry keeps just the two rights written as `true`. For deletion the first role
  // alone counts.
  const isFull = !isRestricted;
  return {
    CanSeePatientHabilitation: true,
    CanSeePatientActu: true,
    CanSeePatientDocument: isFull,
    CanModifyPatientDocument: isFull,
    // A nurse may delete only her own documents.
    CanDeletePatientDocument: isFull && Roles?.[0]?.Libelle !== 'Infirmier référent',
    CanSendDMPDocument: isFull,
    CanSendMSSDocument: isFull,
    CanManagePatientNotes: isFull,
    CanCreateWorkList: isFull,
    CanSeePatientThematics: isFull,
    CanDeleteStep: isFull,
    CanClosePatientStep: isFull,
    CanEditPatientStepSharingStatus: isFull,
    CanSeePatientTask: isFull,
    CanSeeAlerts: isFull,
    CanAccessPatientsEvenements: isFull,
    CanManagePatientsEvenements: isFull,
    CanSeePatientHospitalization: isFull,
    CanSeePatientStatus: isFull,
    CanDeletePatientStatus: isFull,
    CanModifyPatientHabilitation: isFull,
    CanDeletePatientHabilitation: isFull,
    CanSeePatientRelationship: isFull,
    CanAccessEditPatient: isFull,
    CanModifyPatients: isFull,
    CanEditPatient: isFull,
    CanDowngradePatientIdentityOutsideIns: isFull,
  };
}
