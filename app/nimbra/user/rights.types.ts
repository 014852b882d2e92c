/** Rights that the user may have everywhere or in the open record only. */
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

/** The rights as the coordination platform sends them. It checks them again at every request. */
export type UserRights = Partial<Record<UserFlag, boolean | null>>;
export type RightsOnFile = Partial<Record<FileFlag, boolean | null>>;
