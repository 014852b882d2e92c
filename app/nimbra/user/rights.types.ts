/** Flags that count when the user has them, everywhere, or on the open file. */
export type SharedFlag = 'CanDeletePatientHabilitation' | 'CanCreateWorkList' | 'CanDeleteStep' | 'CanClosePatientStep';

export type UserFlag =
  | SharedFlag
  | 'CanAccessConversation'
  | 'CanAccessPatientSearch'
  | 'CanAccessTask'
  | 'CanSeeCalendar'
  | 'CanAccessUserProfile'
  | 'CanManageUserGroups'
  | 'CanAccessWorkList'
  | 'CanChangeLanguage'
  | 'CanManagePatientFavorite'
  | 'CanCreatePatients'
  | 'CanUseBrisDeGlace'
  | 'CanModifyStrictFeatures'
  | 'CanInputPatientDeath'
  | 'CanCreateEventInOwnCalendar'
  | 'CanCreateEventInUsersCalendar'
  | 'CanManageCalendar'
  | 'CanSendNotifForPatientFromEvent';

export type FileFlag =
  | SharedFlag
  | 'CanSeePatientActu'
  | 'CanSeePatientDocument'
  | 'CanModifyPatientDocument'
  | 'CanDeletePatientDocument'
  | 'CanSendDMPDocument'
  | 'CanSendMSSDocument'
  | 'CanSeePatientThematics'
  | 'CanSeePatientTask'
  | 'CanSeeAlerts'
  | 'CanAccessPatientsEvenements'
  | 'CanManagePatientsEvenements'
  | 'CanSeePatientHospitalization'
  | 'CanManagePatientNotes'
  | 'CanSeePatientStatus'
  | 'CanDeletePatientStatus'
  | 'CanSeePatientHabilitation'
  | 'CanModifyPatientHabilitation'
  | 'CanAccessEditPatient'
  | 'CanModifyPatients'
  | 'CanEditPatient'
  | 'CanDowngradePatientIdentityOutsideIns'
  | 'CanEditPatientStepSharingStatus'
  | 'CanSeePatientRelationship';

/** As the coordination platform sends them; it enforces them again on every request. */
export type UserRights = Partial<Record<UserFlag, boolean | null>>;
export type RightsOnFile = Partial<Record<FileFlag, boolean | null>>;
