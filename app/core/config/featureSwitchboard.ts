import { buildFeatureToggle, getAppConfig } from './appConfig';
import type { FeatureName } from './featureTable';

const { authenticationMode, featuresVersion: editionFeatures, labels } = getAppConfig();

const isOn = (name: FeatureName): boolean => Boolean(getAppConfig().featureToggle[name]);
const numberOf = (name: FeatureName): number => Number(getAppConfig().featureToggle[name]) || 0;
const isOnInBuild = (name: FeatureName): boolean => Boolean(buildFeatureToggle[name]);

// Switches that follow the server. A component that may be mounted before its answer reads them as
// `useCommonSelector(_isCourrier)`: the React Compiler would keep the first result of a plain call for as long as the
// component is mounted. The screens above the patient list open later, and may call them.
export const _isCourrier = () => isOn('isCourrier');
export const _isMSS = () => isOn('isMSS');
export const _isMSSMessages = () => isOn('isMSSMessages');
export const _isMSSPatient = () => isOn('isMSSPatient');
export const _isSendMSSPatient = () => isOn('isSendMSSPatient');
export const _isSousBoitesMSS = () => isOn('isSousBoitesMSS');
export const _isDGSUrgent = () => isOn('isDGSUrgent');
export const _isDisplayPreferenceResultat = () => isOn('isDisplayPreferenceResultat');
export const _isDisplayPreferenceRDV = () => isOn('isDisplayPreferenceRDV');
export const _isTeleExpertise = () => isOn('isTeleExpertise');
export const _isDemandeAppui = () => isOn('isDemandeAppui');
export const _isSollicitationEquipe = () => isOn('isSollicitationEquipe');
export const _isSollicitationExpert = () => isOn('isSollicitationExpert');
export const _isCGUStepValidation = () => isOn('isCGUStepValidation');
export const _isGlobalAlertMessage = () => isOn('isGlobalAlertMessage');
export const _isMailUserToComplete = () => isOn('isMailUserToComplete');
export const _isStatut = () => isOn('isStatut');
export const _isAppearWithAbsentStatut = () => isOn('isAppearWithAbsentStatut');
export const _isAppearAbsentWithDates = () => isOn('isAppearAbsentWithDates');
export const _isAfficherTypePieceDansBoiteReception = () => isOn('isAfficherTypePieceDansBoiteReception');
export const _isDocumentsJuridiques = () => isOn('isDocumentsJuridiques');
export const _isSearchPatientFromPortail = () => isOn('isSearchPatientFromPortail');
export const _isMyProfileMenu = () => isOn('isMyProfileMenu');
export const _isDisplayProfessionPS = () => isOn('isDisplayProfessionPS');
export const _isEnableRemoveImportantQuestion = () => isOn('isEnableRemoveImportantQuestion');
export const _isFormulaireAvailable = () => isOn('isFormulaireAvailable');
export const _isRepondreA = () => isOn('isRepondreA');
export const _isSupprimerEchange = () => isOn('isSupprimerEchange');
export const _timerSupprimerEchange = () => numberOf('timerSupprimerEchange');
export const _pageSizeEchange = () => numberOf('pageSizeEchange');
export const _isMuteAvailable = () => isOn('isMuteAvailable');
export const _isMentionAvailable = () => isOn('isMentionAvailable');
export const _isAccessPatientFolder = () => isOn('isAccessPatientFolder');
export const _isFileActiveDistancePatientTab = () => isOn('isFileActiveDistancePatientTab');
export const _isFileActiveDernierDossiersConsultesTab = () => isOn('isFileActiveDernierDossiersConsultesTab');
export const _isCreationPatientScreen = () => isOn('isCreationPatientScreen');
export const _isShareDocumentToPatientFolder = () => isOn('isShareDocumentToPatientFolder');
export const _isShareDocumentToPatientFolderForCourrierOnly = () =>
  isOn('isShareDocumentToPatientFolderForCourrierOnly');
export const _isShareDocumentDefaultValueNouvelleConversation = () =>
  isOn('isShareDocumentDefaultValueNouvelleConversation');
export const _isTagStatutPatient = () => isOn('isTagStatutPatient');
export const _isFolderForConvPatientCentered = () => isOn('isFolderForConvPatientCentered');
export const _isChangePatientHabilitationAvailable = () => isOn('isChangePatientHabilitationAvailable');
export const _isPatientConsentCheckedByDefault = () => isOn('isPatientConsentCheckedByDefault');
export const _isInvitationInactiveColleagueEnable = () => isOn('isInvitationInactiveColleagueEnable');
export const _isInvitationColleagueAbsentAnnuaireEnable = () => isOn('isInvitationColleagueAbsentAnnuaireEnable');
export const _isInvitationFromBackend = () => isOn('isInvitationFromBackend');
export const _isInvitationSMS = () => isOn('isInvitationSMS');
export const _isAutocompleteRecherchePS = () => isOn('isAutocompleteRecherchePS');
export const _isSearchWithoutSelectionAvailable = () => isOn('isSearchWithoutSelectionAvailable');
export const _isSortedByLastName = () => isOn('isSortedByLastName');
export const _isShowGroupSection = () => isOn('isShowGroupSection');
export const _moduleRechercheExpertRessource = () => isOn('moduleRechercheExpertRessource');
export const _isExtendedPatientSearch = () => isOn('enableExtendedPatientSearch');
export const isPatientHabilitations = () => isOn('patientFolder_habilitations');
export const isEditPatientHabilitations = () => isOn('patientFolder_editHabilitations');
export const isPatientHabilitationsModule = () => isOn('patientFolder_habilitationsModule');
export const isEditPatientInformations = () => isOn('patientFolder_editInformations');
export const isEditPatientNamesNoDigits = () => isOn('patientFolder_editNamesNoDigits');
export const isPatientNews = () => isOn('patientFolder_news');
export const isDefaultNotesFilter = () => isOn('patientFolder_defaultNotesFilter');
export const isPatientDocuments = () => isOn('patientFolder_documents');
export const patientDocumentsDeleteDuration = () => numberOf('patientFolder_documentsDeleteDuration');
export const isPatientForms = () => isOn('patientFolder_forms');
export const patientFormPrivateShareModeEditableDuration = () =>
  numberOf('patientFolder_formPrivateShareModeEditableDuration');
export const patientFormShareModeEditableWhenClosed = () => isOn('patientFolder_formShareModeEditableWhenClosed');
export const isPatientFormAlerts = () => isOn('patientFolder_formAlert');
export const isPatientAlerts = () => isOn('patientFolder_alerts');
export const isPatientOfflineSave = () => isOn('patientFolder_offlineSave');
export const isDiscussionsPatientNimbra = () => isOn('patientFolder_discussions');
export const isHospitalizationsPatientNimbra = () => isOn('patientFolder_hospitalizations');
export const isUserCalendar = () => isOn('calendar_user');
export const canOnlySeeCalendar = () => isOn('calendar_canOnlySeeEvents');
export const isPatientCalendar = () => isOn('patientFolder_calendar');
export const isCreateNewPatient = () => isOn('patient_createNewPatient');
export const isUserProfile = () => isOn('user_userProfile');
export const isUserAlerts = () => isOn('user_userAlerts');
export const isUserGroups = () => isOn('user_userGroups');
export const isEditUserProfileContact = () => isOn('userProfile_editContact');
export const isAppLanguage = () => isOn('user_applicationLanguage');
export const isDelegants = () => isOn('user_delegants');
export const isFiltresPatients = () => isOn('user_isFiltresPatients');
export const isDisplayStatutPatient = () => isOn('research_displayStatutPatient');
export const isDisplayThemesInResearch = () => isOn('research_displayThemes');
export const isCreationPatientCopyNames = () => isOn('patient_creationPatientCopyNames');
export const _isAdressAndPhoneActivedOnCreatePatient = () => isOn('patient_addressAndPhoneActivedOnCreatePatient');
export const isEditPatientHomeAddress = () => isOn('patientEditInfos_isHomeAddress');
export const isEditPatientDeliveryAddress = () => isOn('patientEditInfos_isDeliveryAddress');
export const isCalendarDocuments = () => isOn('calendar_documents');
export const isAddMedicalTheme = () => isOn('patient_addMedicalTheme');
export const isProfessionnelStructureRelation = () => isOn('patientHabilitations_professionnelStructureRelation');
export const isSetAwayStatus = () => isOn('user_setAwayStatus');
export const isDissociateUserStatus = () => isOn('user_dissociateUserStatus');
export const isProfessionnelEstablishmentPicker = () => isOn('isEstablishmentPsPicker');
export const isExternalStructureInSearch = () => isOn('user_useExternalStructureInSearch');
export const isLocalStructureInSearch = () => isOn('user_useLocalStructureInSearch');
export const isPatientStatus = () => isOn('patientFolder_status');
export const isDisplayGeographicAreas = () => isOn('displayGeographicAreas');
export const isFluxHospitalizationReadOnly = () => isOn('user_fluxHospitalizationReadOnly');

// Switches that the server can't change during a run.
export const isAccueilTab = isOnInBuild('isAccueilTab');
export const isDossiersTab = isOnInBuild('isDossiersTab');
export const isNimbra = isOnInBuild('isNimbra');
export const isGetAllAppliquettes = isOnInBuild('isGetAllAppliquettes');
export const isTypeMimeVignetteCondition = isOnInBuild('isTypeMimeVignetteCondition');
export const isProfessionFieldAvailable = isOnInBuild('isProfessionFieldAvailable');
export const isLongLabelsDestinataires = isOnInBuild('isLongLabelsDestinataires');
export const isShowAnnuairePPDetail = isOnInBuild('isShowAnnuairePPDetail');
export const isShowOneSectionSollicitation = isOnInBuild('isShowOneSectionSollicitation');

export const isVorne = authenticationMode === 'AUTHENTICATION_VORNE';
export const isKestral = authenticationMode === 'AUTHENTICATION_KESTRAL';
export const isMIRVO = authenticationMode === 'AUTHENTICATION_MIRVO';
export const isDANTEL = authenticationMode === 'AUTHENTICATION_DANTEL';
export const isZOLVA = authenticationMode === 'AUTHENTICATION_ZOLVA';

export const featuresVersion = (): number => editionFeatures || 12;

export const labelSearchPlaceholderPS = labels.searchPlaceholderPS;
export const labelSearchPlaceholderProfession = labels.labelSearchPlaceholderProfession;
export const labelSearchPlaceholderLocation = labels.searchPlaceholderLocation;
export const filtreEquipeRessource = labels.filtreEquipeRessource;
export const sollicitationEquipeRessource = labels.sollicitationEquipeRessource;
export const titleSollicitation = labels.titleSollicitation;
export const envoyerCourrier = labels.envoyerCourrier;
export const envoyerMSS = labels.envoyerMSS;
export const mssPopupTitle = labels.mssPopupTitle;
export const mssPopupMessage = labels.mssPopupMessage;
export const annuairePPDetailTitle = labels.annuairePPDetailTitle;
export const annuairePPDetailMessage = labels.annuairePPDetailMessage;
export const annuairePPDetailMSSTitle = labels.annuairePPDetailMSSTitle;
export const annuairePPDetailMSSMessage = labels.annuairePPDetailMSSMessage;
export const libelleBoiteMSS = labels.libelleBoiteMSS;
export const libelleBoiteEchangePatient = labels.libelleBoiteEchangePatient;

// Words of the coordination module, which VORNE doesn't have.
const getLabel = (key: keyof typeof labels): string => labels[key] ?? '';

export const getPatientHabilitationsLabel = () => getLabel('habilitationsTitle');
export const getFilActuLabel = () => getLabel('patientNewsTitle');
export const getAddress1 = () => getLabel('Address1');
export const getAddress2 = () => getLabel('Address2');
export const getAddress3 = () => getLabel('Address3');
export const getOrganisationLabel = () => getLabel('organisationLabel');
export const getFormLabel = () => getLabel('formLabel');
export const getFormLabelPlural = () => getLabel('formLabelPlural');

// Texts of the invitation that the user shares himself, where the server sends none.
export const getInvitationLinkSubject = () => getAppConfig().textConfigurations?.invitationLinkSubject;
export const getInvitationLinkMessage = () => getAppConfig().textConfigurations?.invitationLinkMessage;
