import { EDITION_CODES, type EditionCode, type FeatureToggle } from './types';

const on = true;
const off = false;
/** For a switch that an edition doesn't define: it counts as off. */
const none = undefined;

type Value = boolean | number | undefined;

type ForEach<Codes extends readonly EditionCode[]> = { readonly [Index in keyof Codes]: Value };

/** Every feature switch by edition, in the order of `EDITION_CODES`. Durations are in minutes. */
const FEATURES = {
  // Main tabs and coordination module
  isAccueilTab: [on, on, on, on, on],
  isDossiersTab: [off, on, on, on, on],
  isNimbra: [off, on, on, on, on],

  // Inbox boxes and conversation types
  isCourrier: [on, on, off, off, off],
  isMSS: [on, off, off, off, off],
  isMSSMessages: [off, on, on, on, on],
  isMSSPatient: [on, on, on, on, on],
  isSendMSSPatient: [on, off, off, off, off],
  isSousBoitesMSS: [off, on, on, on, on],
  isDGSUrgent: [on, off, off, off, off],
  isDisplayPreferenceResultat: [on, off, off, off, off],
  isDisplayPreferenceRDV: [on, off, off, off, off],
  isTeleExpertise: [on, off, off, on, off],
  isDemandeAppui: [on, off, off, off, off],
  isAfficherTypePieceDansBoiteReception: [off, on, off, off, off],
  isFolderForConvPatientCentered: [off, off, off, on, off],
  isTagStatutPatient: [on, off, off, off, off],
  isChangePatientHabilitationAvailable: [on, off, off, off, off],

  // Conversation and composer
  pageSizeEchange: [0, 0, 0, 0, 0],
  isRepondreA: [off, on, on, on, on],
  isSupprimerEchange: [off, on, on, on, on],
  timerSupprimerEchange: [0, 60, 60, 60, 60],
  isMentionAvailable: [off, on, on, on, on],
  isMuteAvailable: [off, on, on, on, off],
  isEnableRemoveImportantQuestion: [off, on, on, on, on],
  isFormulaireAvailable: [on, off, off, off, off],
  isAccessPatientFolder: [on, on, on, on, on],
  isShareDocumentToPatientFolder: [on, on, off, on, off],
  isShareDocumentToPatientFolderForCourrierOnly: [off, on, on, on, on],
  isShareDocumentDefaultValueNouvelleConversation: [off, off, off, on, off],
  isTypeMimeVignetteCondition: [off, on, on, on, on],
  isFinalisationWithFacturation: [on, off, off, off, off],
  isDisplayProfessionPS: [off, on, on, on, on],

  // Directory, recipients and invitations
  isMailUserToComplete: [on, off, off, off, off],
  isStatut: [on, on, on, on, on],
  isAppearWithAbsentStatut: [on, on, on, off, on],
  isAppearAbsentWithDates: [off, on, on, on, on],
  isSollicitationEquipe: [off, on, on, off, on],
  isSollicitationExpert: [on, off, off, off, off],
  moduleRechercheExpertRessource: [on, off, off, on, off],
  isAutocompleteRecherchePS: [on, off, off, off, off],
  isProfessionFieldAvailable: [off, on, on, on, on],
  isSearchWithoutSelectionAvailable: [off, on, on, on, on],
  isLongLabelsDestinataires: [off, on, on, on, on],
  isSortedByLastName: [on, off, off, off, off],
  isShowAnnuairePPDetail: [off, on, on, off, on],
  isShowOneSectionSollicitation: [off, on, on, on, on],
  isShowGroupSection: [off, on, on, on, on],
  isInvitationInactiveColleagueEnable: [off, on, on, on, on],
  isInvitationColleagueAbsentAnnuaireEnable: [off, on, on, on, on],
  isInvitationFromBackend: [off, on, on, on, on],
  isInvitationSMS: [off, on, on, on, on],
  isFileActiveDistancePatientTab: [on, off, off, off, off],
  isFileActiveDernierDossiersConsultesTab: [on, off, off, off, off],
  isCreationPatientScreen: [off, on, on, on, on],
  isSearchPatientFromPortail: [on, off, off, off, off],

  // Connection, portal and side menu
  isCGUStepValidation: [off, on, on, on, on],
  isGlobalAlertMessage: [off, on, on, on, on],
  isGetAllAppliquettes: [off, on, on, on, on],
  isDocumentsJuridiques: [off, on, on, on, on],
  isMyProfileMenu: [on, off, off, off, off],

  // Patient record (editions 2 to 5)
  patientFolder_editInformations: [none, on, on, on, on],
  patientFolder_editNamesNoDigits: [none, off, off, on, off],
  patientFolder_habilitations: [none, on, on, on, on],
  patientFolder_editHabilitations: [none, on, on, on, on],
  patientFolder_habilitationsModule: [none, off, on, off, off],
  patientFolder_news: [none, on, on, on, on],
  patientFolder_defaultNotesFilter: [none, off, off, on, off],
  patientFolder_documents: [none, on, on, on, on],
  patientFolder_documentsDeleteDuration: [none, 0, 0, 5, 0],
  patientFolder_forms: [none, on, on, on, on],
  patientFolder_formPrivateShareModeEditableDuration: [none, 0, 0, 5, 0],
  patientFolder_formShareModeEditableWhenClosed: [none, off, off, on, off],
  patientFolder_formAlert: [none, off, off, off, off],
  patientFolder_alerts: [none, on, on, on, off],
  patientFolder_calendar: [none, on, on, on, on],
  patientFolder_offlineSave: [none, off, off, off, off],
  patientFolder_discussions: [none, on, off, on, off],
  patientFolder_hospitalizations: [none, on, on, on, on],
  patientFolder_status: [none, on, on, on, on],
  patientEditInfos_isDeliveryAddress: [none, off, off, off, off],
  patientEditInfos_isHomeAddress: [none, on, on, on, on],
  patient_addMedicalTheme: [none, on, on, on, on],
  patientHabilitations_professionnelStructureRelation: [none, off, on, off, on],
  patient_createNewPatient: [none, on, on, on, on],
  patient_creationPatientCopyNames: [none, on, on, on, on],
  patient_addressAndPhoneActivedOnCreatePatient: [none, on, on, on, on],
  isPatientConsentCheckedByDefault: [none, off, off, off, on],
  enableExtendedPatientSearch: [none, off, off, off, on],
  research_displayStatutPatient: [none, off, off, off, off],
  research_displayThemes: [none, on, on, on, on],
  isEstablishmentPsPicker: [none, off, on, off, on],
  user_useExternalStructureInSearch: [none, on, on, off, on],
  user_useLocalStructureInSearch: [none, off, off, on, on],
  displayGeographicAreas: [none, off, on, off, on],
  user_fluxHospitalizationReadOnly: [none, off, off, off, on],

  // Agenda and account (editions 2 to 5)
  calendar_user: [none, on, on, on, on],
  calendar_canOnlySeeEvents: [none, off, off, off, off],
  calendar_documents: [none, off, off, off, off],
  user_userProfile: [none, on, on, on, on],
  user_setAwayStatus: [none, on, on, off, on],
  user_userAlerts: [none, on, on, on, off],
  user_applicationLanguage: [none, off, off, off, off],
  user_userGroups: [none, on, on, on, on],
  userProfile_editContact: [none, on, on, off, on],
  user_delegants: [none, on, on, on, on],
  user_isFiltresPatients: [none, off, off, off, off],
  user_dissociateUserStatus: [none, on, off, off, off],
} satisfies Record<string, ForEach<typeof EDITION_CODES>>;

export type FeatureName = keyof typeof FEATURES;

export function featureToggleOf(edition: EditionCode): FeatureToggle {
  const column = EDITION_CODES.indexOf(edition);
  const entries = Object.entries(FEATURES).map(([name, values]) => [name, values[column]] as const);
  return Object.fromEntries(entries.filter(([, value]) => value !== none));
}
