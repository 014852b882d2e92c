import type { Entry } from './circles';

const FOR_ALL_MEMBERS = ['CanSeePatientHabilitation', 'CanSeePatientActu'] as const;

const FOR_FULL_MEMBERS = [
  ...(['CanSeePatientDocument', 'CanModifyPatientDocument', 'CanDeletePatientDocument'] as const),
  ...(['CanSendDMPDocument', 'CanSendMSSDocument', 'CanManagePatientNotes', 'CanCreateWorkList'] as const),
  ...(['CanSeePatientThematics', 'CanDeleteStep', 'CanClosePatientStep', 'CanEditPatientStepSharingStatus'] as const),
  ...(['CanSeePatientTask', 'CanSeeAlerts', 'CanAccessPatientsEvenements', 'CanManagePatientsEvenements'] as const),
  ...(['CanSeePatientHospitalization', 'CanSeePatientStatus', 'CanDeletePatientStatus'] as const),
  ...(['CanModifyPatientHabilitation', 'CanDeletePatientHabilitation', 'CanSeePatientRelationship'] as const),
  ...([
    'CanAccessEditPatient',
    'CanModifyPatients',
    'CanEditPatient',
    'CanDowngradePatientIdentityOutsideIns',
  ] as const),
];

export type FileRight = (typeof FOR_ALL_MEMBERS | typeof FOR_FULL_MEMBERS)[number];
export type FileRights = Record<FileRight, boolean>;

/** What an entry of the care circle lets its holder do on the file. */
export const fileRightsOf = ({ isRestricted }: Entry) =>
  Object.fromEntries([
    ...FOR_ALL_MEMBERS.map((flag) => [flag, true]),
    ...FOR_FULL_MEMBERS.map((flag) => [flag, !isRestricted]),
  ]) as FileRights;
