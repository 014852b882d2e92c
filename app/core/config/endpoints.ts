/** Paths of the coordination platform: the beginning that several share, then each one's key and end. */
const ENDPOINTS_BY_BEGINNING = {
  // Patients
  'patient/Habilitation/': {
    habilitation_createOrganizationHabilitation: 'CreatePatientOrganizationHabilitation',
    habilitation_createUserHabilitation: 'CreatePatientUserHabilitation',
    habilitation_deletePatientHabilitation: 'DeletePatientHabilitation',
    habilitation_createFreeOrganizationHabilitation: 'CreatePatientFreeOrganizationHabilitation',
    habilitation_createFreeUserHabilitation: 'CreatePatientFreeUserHabilitation',
    habilitation_updatePatientHabilitation: 'PatchPatientUserHabilitation',
    habilitation_createPatientUserHabilitations: 'CreatePatientUserHabilitations',
    habilitations_getSharedBetweenPatients: 'GetSharedHabilitationsBetweenPatients',
    patient_habilitationsForPatient: 'HabilitationsForPatient',
    patient_getPatientHabilitationsForUser: 'GetPatientHabilitationsForUser',
    patient_getDefaultPatientRoleAssociationIdsByUserId: 'GetDefaultPatientRoleAssociationIdsByUserId',
    patient_createBrisDeGlace: 'CreateAccesBrisDeGlace',
    patient_createAutoHabilitation: 'CreateAutoHabilitation',
    patient_getHabilitationRoles: 'HabilitationRoles',
  },
  'patient/FreeOrganization/': {
    organization_createOrUpdateFreeOrganization: 'CreateOrUpdateFreeOrganization',
  },
  'patient/Patient/': {
    patient_searchPatients: 'SearchPatients',
    patient_searchPatientsMobile: 'SearchPatientsMobile',
    patient_searchPatientsByName: 'SearchPatientByDisplayNames',
    patient_searchPatientsById: 'GetPatientSearchByPatientId',
    patient_creation: 'CreatePatient',
    patient_searchPatientVigilance: 'SearchPatientsForVigilance',
    patient_extendedSearchPatients: 'ExtendedSearchPatients',
    patient_synchronizePatientFromId: 'SynchronizePatientFromId',
    patient_updatePatient: 'UpdatePatient',
    patient_reportPatientDeath: 'ReportPatientDeath',
    patient_cancelPatientDeath: 'CancelPatientDeathReport',
  },
  'patient/PatientStepAlert/': {
    patient_getTasks: 'SearchAlerts',
    patient_getAlertForDashboard: 'SearchAlertsForDashboard',
    patient_validateTask: 'ChangeStatusPatientStepAlertByPatientStepAlertId',
    patient_createTask: 'CreatePatientStepAlert',
    patient_updateTask: 'UpdatePatientStepAlert',
    patient_getPatientStepAlertTypeByPatientId: 'GetPatientStepAlertsByPatientId',
    patient_getPatientStepAlertById: 'GetPatientStepAlertById',
  },
  'patient/PatientMedicalTheme/': {
    patient_getMedicalThemes: 'GetMainMedicalThemesForPatient',
    patient_addMedicalTheme: 'AddMedicalThemeToPatient',
    admin_getInactiveMedicalThemes: 'GetInactiveMedicalThemesForPatient',
  },
  'patient/PatientFavori/': {
    patient_addFavorite: 'AddPatientToUserFavorites',
    patient_removeFavorite: 'RemovePatientFromUserFavorites',
  },
  'patient/PatientStepAlertType/': {
    patient_getPatientStepAlertTypeByType: 'GetPatientStepAlertTypeByType',
  },
  'Patient/PatientStepAlertType/': {
    patient_getActionListByKey: 'GetActionListByKey',
  },
  'patient/PatientStep/': {
    patient_getPatientSteps: 'GetPatientSteps',
    patient_getPatientStep: 'GetPatientStep',
    patient_createStep: 'CreatePatientStep',
    patient_getPatientStepWorkflow: 'GetPatientStepWorkflow',
    patient_getPatientStepWorkflowList: 'GetPatientStepWorkflowList',
    patient_updatePatientStep: 'UpdatePatientStep',
    patient_updatePatientStepShareMode: 'UpdatePatientStepStatusAndSharing',
    step_deleteStep: 'DeletePatientStep',
    calendar_getStepsForPatients: 'GetPatientStepsByPatientIdsForEvent',
  },
  'patient/PatientNews/': {
    patient_patientNews: 'GetPatientNewsForPatient',
    patient_loadMoreNews: 'LoadMorePatientNews',
    patient_createNote: 'CreateCustomNote',
    patient_createPatientNewsCahierLiaison: 'CreatePatientNewsCahierLiaison',
  },
  'patient/PatientPhone/': {
    patient_createPhone: 'CreatePatientPhone',
    patient_deletePhone: 'DeletePatientPhone',
    patient_changeMainPhone: 'UpdatePatientPhoneIsMain',
    patient_changePrivatePhone: 'UpdatePatientPhoneIsPrivate',
    patient_editPhone: 'UpdatePatientPhone',
  },
  'patient/PatientAddress/': {
    patient_createAddress: 'CreatePatientAddress',
    patient_getAddresses: 'GetPatientAddressesByPatientId',
    patient_setAdministrative: 'UpdatePatientAddressIsAdministrative',
    patient_setDelivery: 'UpdatePatientAddressIsDelivery',
    patient_setHome: 'UpdatePatientAddressIsHome',
    patient_deleteAddress: 'DeletePatientAddress',
    patient_editAddress: 'UpdatePatientAddress',
  },
  'Patient/PatientStatusType/': {
    patient_getStatusType: 'GetAllPatientStatusType',
  },
  'patient/PatientRelationship/': {
    patientRelationShip_getPatientRelationships: 'GetPatientRelationships',
  },
  'patient/PatientHospitalization/': {
    patient_getHospitalizations: 'GetPatientHospitalizations',
    patient_getHospitalizationById: 'GetPatientHospitalizationById',
    patient_updateHospitalizations: 'UpdatePatientHospitalization',
    patient_createHospitalization: 'CreatePatientHospitalization',
  },
  'patient/PatientOrientedRights/': {
    user_getRightsOnPatient: 'GetUserRightsOnPatient',
    user_getRightsStepType: 'GetUserStepTypeRightsOnPatient',
    user_getRightsAttachmentCategories: 'GetUserFAttachmentRightsOnPatient',
  },
  'patient/PatientStatus/': {
    patient_getPatientStatusesForUser: 'GetPatientStatusesForUser',
    patient_getPatientStatusesForHistoric: 'GetPatientStatusesForHistoric',
    patient_createAndUpdatePatientStatus: 'CreateAndUpdatePatientStatus',
    patient_getStructuresWithoutPatientStatus: 'GetStructuresWithoutPatientStatus',
  },
  '/patient/PatientStatus/': {
    patient_getActivePatientStatusMotifs: 'GetActivePatientStatusMotifs',
    patient_deletePatientStatus: 'DeletePatientStatus',
  },
  '/patient/PatientStatusType/': {
    patient_getAllEnabledPatientStatusTypes: 'GetAllEnabledPatientStatusTypes',
  },
  '/patient/PatientExpertiseType/': {
    patient_getAllPatientExpertiseTypesByStatusIds: 'GetAllEnabledPatientExpertiseTypesByStatusIds',
  },

  // Administration: users, organisations, reference lists
  'admin/Organization/': {
    organization_getAllOrganizations: 'GetAllOrganizations',
  },
  'admin/organization/': {
    organization_getAllEnabledOrganizations: 'GetAllEnabledOrganizations',
    user_getOrganizationsForUser: 'GetUsableOrganizationsByUserId',
  },
  'admin/Nomenclature/': {
    patient_getMatchedCities: 'GetMatchedCities',
    patient_getAllCountries: 'GetAllCountries',
    patient_getCityByInsee: 'GetCityByCodeInsee',
    formAutocomplete_getData: 'GetData',
    userMervil_getAllProfessions: 'GetAllProfessions',
    userMervil_getAllSpecialites: 'GetAllSpecialites',
    admin_getAllCategoriesByType: 'GetAllCategoriesByType',
  },
  'admin/PatientNewsCategory/': {
    patient_getPatientNewsCategories: 'GetUsersCategories',
  },
  'admin/StepType/': {
    stepType_GetAllStepTypesWithMedicalThemes: 'GetAllStepTypesWithMedicalThemes',
    stepType_getAllStepTypes: 'GetAllStepTypes',
  },
  'admin/StepTypeReport/': {
    stepTypeReport_GetStepTypeReportsByIds: 'GetStepTypeReportsByIds',
  },
  'admin/User/': {
    user_getConnectedUser: 'GetConnectedUser',
    user_getUserById: 'GetUserById',
    user_getUserByIds: 'GetLightUsersByIds',
    user_getAdminUserById: 'GetAdminUserById',
    user_getActiveUsers: 'GetActiveUsers',
    user_createUser: 'createUser',
    user_logOff: 'LogOff',
    user_updateUser: 'UpdateUser',
    user_getUserRights: 'GetConnectedUserRights',
    user_getInformations: 'GetConnectedUserInformations',
    user_searchUserByDisplayNames: 'searchUserByDisplayNames',
    admin_getStructuresDelegantes: 'GetStructuresDelegantes',
    admin_getMatchedProfessionalUsersByFullName: 'GetMatchedProfessionalUsersByFullName',
    admin_getAllStructures: 'GetActiveNonPatientUsers',
    internationalization_defineCulture: 'DefinePreferredCulture',
    userMervil_pickUser: 'PickUser',
    user_pickUserByDisplayNames: 'PickUserByDisplayNames',
  },
  'admin/user/': {
    user_resetUserPassword: 'ResetUserPassword',
  },
  'admin/UserRelation/': {
    user_getDelegants: 'GetDelegantsForImpersonation',
    user_getUserRelations: 'GetUserRelations',
    userRelation_getUserRelationsCible: 'GetUserRelationsCible',
    userRelation_createOrUpdateUserRelation: 'CreateOrUpdateUserRelationWeb',
    userRelation_createDelegation: 'CreateDelegation',
    userRelation_requestDelegation: 'RequestDelegation',
    userRelation_acceptDelegation: 'AcceptDelegationRequest',
    userRelation_denyDelegation: 'DenyDelegationRequest',
    userRelation_deleteUserRelation: 'DeleteUserRelation',
    userRelation_getDelegationCount: 'GetDelegationCount',
    userRelation_getDelegants: 'GetDelegants',
  },
  'admin/MedicalTheme/': {
    user_getAllMedicalThemes: 'GetAllMedicalThemes',
    admin_getMedicalThemes: 'GetMainMedicalThemes',
    admin_getMedicalThemeById: 'GetMedicalThemeById',
  },
  'admin/UserProfile/': {
    user_getUserProfile: 'GetUserProfile',
    user_getAlertUserConfigs: 'GetAlertUserConfigs',
    user_updateUserConfigs: 'CreateOrUpdateAlertUserConfig',
    user_changeAllUserNotificationsValues: 'ChangeAllUserNotificationsValues',
    user_updateUserEmail: 'UpdateUserEmail',
  },
  'admin/UserAddress/': {
    user_createUserAddress: 'CreateUserAddress',
    user_updateUserAddress: 'UpdateUserAddress',
    user_deleteUserAddress: 'DeleteUserAddress',
    userAddresses_getUserAddressesByUserId: 'GetUserAddressesByUserId',
  },
  'admin/UserSearchFilters/': {
    user_getSearchFilters: 'GetUserSearchFiltersByUserId',
    user_createUserFilter: 'CreateUserSearchFilter',
    user_updateDefaultFilter: 'UpdateDefaultSearchFilter',
    user_deleteSearchFilter: 'DeleteUserSearchFilter',
  },
  'admin/GeographicArea/': {
    admin_getGeographicArea: 'GetGeographicAreasByConnectedUser',
  },
  'Admin/Organization/': {
    admin_pickOrganization: 'PickOrganization',
  },
  'admin/Notifications/': {
    admin_sendPatientStepAffectationMail: 'SendPatientStepAffectationMail',
  },
  'admin/UserGroup/': {
    userGroup_getUserGroupsById: 'GetUserGroupsByUserId',
    userGroup_getValidatedUserGroupsByUserId: 'GetValidatedUserGroupsByUserId',
    userGroup_searchUserGroupsByName: 'SearchUserGroupsByName',
    userGroup_createUserGroup: 'CreateUserGroup',
    userGroup_updateUserGroup: 'UpdateUserGroup',
    userGroup_updateUserGroupSharingStatus: 'UpdateUserGroupSharingStatus',
    userGroup_deleteUserGroup: 'DeleteUserGroup',
  },
  'admin/Parameter/': {
    parameter_getGlobalAlertMessage: 'GetGlobalAlertMessage',
  },

  // Phones of users
  'user/UserPhone/': {
    userPhone_getUserPhonesByUserId: 'GetUserPhonesByUserId',
    userPhone_createUserPhone: 'CreateUserPhone',
    userPhone_updateUserPhone: 'UpdateUserPhone',
    userPhone_updateUserPhoneIsMain: 'UpdateUserPhoneIsMain',
    userPhone_updateUserPhoneIsPrivate: 'UpdateUserPhoneIsPrivate',
    userPhone_updateUserPhoneIsNotified: 'UpdateUserPhoneIsNotified',
    userPhone_deleteUserPhone: 'DeleteUserPhone',
  },

  // Agenda
  'evenement/EvenementDescription/': {
    calendar_getEventsByPersonIds: 'GetEvenementsByUserAndPatientIds',
    calendar_getEventById: 'GetEvenementById',
    calendar_createEvent: 'CreateEvent',
    calendar_deleteEvent: 'DeleteEvenement',
    calendar_disableEvent: 'DisableEvenement',
    calendar_updateEvent: 'UpdateEvent',
    calendar_getPatientAnnexData: 'GetPatientEventAnnexData',
    calendar_closeOrOpenEvenement: 'CloseOrOpenEvenement',
    calendar_enableEvenement: 'enableEvenement',
    calendar_getEventPatientNotificationAlertConfig: 'GetEventPatientNotificationALertConfig',
  },
  'evenement/EvenementType/': {
    calendar_getEventTypes: 'GetAllEvenementTypes',
    calendar_getActiveEventTypes: 'GetAllActiveEvenementTypes',
  },
  'evenement/EvenementRecurrent/': {
    calendar_getOccurencesNumber: 'GetOccurrencesNumber',
    calendar_createEventRecurrent: 'CreateEvenementRecurrent',
  },

  // Forms, documents, translations
  'vantor/TreviaFormPlugin/': {
    form_callTreviaPlugin: 'CallPlugin',
  },
  'vantor/FormTemplate/': {
    workflow_getAllWorkflowTemplates: 'GetAllOnline',
    form_getById: 'GetById',
  },
  'vantor/WorkflowTemplate/': {
    workflow_getById: 'GetById',
  },
  'vantor/Attachment/': {
    patient_getAttachments: 'GetAttachmentLightByPatientId',
    patient_getAttachmentLightByPatientIdAndFileKey: 'GetAttachmentLightByPatientIdAndFileKey',
    patient_getAttachmentLightInfosByPatientIdAndFileKey: 'GetAttachmentLightInfosByPatientIdAndFileKey',
    patient_downloadAttachment: 'DownloadAttachment',
    patient_createAttachment: 'CreateAttachment',
    patient_getCategories: 'GetAllCategories',
    patient_getCategoriesForId: 'GetFAttachmentCategoryForIdentityCardDocument',
    patient_updateAttachment: 'UpdateAttachement',
    calendar_getAttachment: 'GetAttachmentsLightByIds',
    calendar_getCategoriesAttachment: 'GetCategoriesForUser',
  },
  'Vantor/Attachment/': {
    patient_deleteAttachment: 'DeleteAttachment',
  },
  'vantor/FormList/': {
    calendar_getFormList: 'GetFormListDataById',
    calendar_getDisableEventReasons: 'GetDisableEventsFormList',
    generic_getFormListByKey: 'GetFormListByKeys',
  },
  'vantor/Internationalization/': {
    internationalization_getCultures: 'getAuthorizedCultures',
    internationalization_getTranslationForLang: 'GetTranslationsForLang',
  },
  'vantor/offlinemobile/': {
    offline_getAllPatientStepTemplate: 'GetAllPatientStepTemplateForOfflineMode',
  },

  // Directory and shared medical record
  'Mervil/MervilInterop/': {
    patient_sendDocToDMP: 'SendDMPMessage',
  },
  'Mervil/MervilAnnuaire/': {
    annuaireMervil_searchProfessionnelsByCriteria: 'SearchProfessionnelsByCriterias',
    annuaireMervil_searchProfessionnelsAsUsersByCriteria: 'SearchProfessionnelsAsUsersByCriterias',
    annuaireMervil_searchStructuresAsOragnization: 'SearchStructuresAsOrganizationsByCriterias',
    annuaireMervil_searchStructuresAsUsersByCriterias: 'SearchStructuresAsUsersByCriterias',
    annuaireMervil_pickPersonneMorale: 'PickPersonneMorale',
  },
  'Mervil/MervilUser/': {
    user_getStructuresForUser: 'GetStructuresByUserId',
    user_getProfessionnelHabilitationForUser: 'GetProfessionnelHabilitationByUserId',
  },

  // Work lists
  'WorkList/': {
    worklist_create: 'CreateWorkList',
    worklist_getAll: 'GetAllWorkList',
    worklist_getByProfessionnalId: 'GetAllWorkListByProfessionalId',
    worklist_getByPatientIdAndProfessionnalId: 'GetAllWorkListByPatientIdAndProfessionalId',
    worklist_addPatient: 'AddPatientToWorkList',
    worklist_removePatientById: 'RemovePatientFromWorkList',
    worklist_update: 'UpdateWorkList',
    worklist_remove: 'RemoveWorklist',
    worklist_getPatients: 'GetPatienstByWorkListId',
    worklist_removeProfessional: 'RemoveProfessionalFromWorkList',
  },

  // Signing in
  'Auth/Unsecured/': {
    user_login: 'Login',
  },

  // Static documents
  'Content/static/': {
    document_consentement: 'consentement.pdf',
  },

  // Chat
  'conversation/ChatConversation/': {
    conversation_getListConversations: 'GetListConversations',
    conversation_getConversationsNotReadNumber: 'GetConversationsNotReadNumber',
    conversation_getListConversationMembers: 'GetListConversationMembers',
    conversation_getConversationMember: 'GetConversationMember',
    conversation_getConvById: 'GetConvById',
    conversation_createConversation: 'CreateConversation',
    conversation_archiveUnarchiveConversation: 'ArchiveUnarchiveConversation',
    conversation_addConversationPatient: 'AddConversationPatient',
    conversation_updateConversationPriority: 'UpdateConversationPriority',
  },
  'conversation/ChatMessage/': {
    message_getListMessagesConv: 'GetListMessagesConv',
    message_createMessage: 'CreateMessage',
    message_getAllMessageCategories: 'GetAllMessageCategories',
    message_createSynthesisMessage: 'CreateSynthesisMessage',
    message_getAllMessagesConv: 'GetAllMessagesConv',
  },
};

type ByBeginning = typeof ENDPOINTS_BY_BEGINNING;

export type EndpointKey = { [Beginning in keyof ByBeginning]: keyof ByBeginning[Beginning] }[keyof ByBeginning];

/** Key to path. The platform is asked for these paths as they stand, odd capitals and leading slashes included. */
export const ENDPOINTS = Object.fromEntries(
  Object.entries(ENDPOINTS_BY_BEGINNING).flatMap(([beginning, ends]) =>
    Object.entries(ends).map(([key, end]) => [key, beginning + end]),
  ),
) as Record<EndpointKey, string>;
