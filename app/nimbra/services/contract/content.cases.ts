/*
 * Pairs calls on services with the requests they must send, as tuples of method, arguments, verb
 * with address, and body. contract.test.ts collects the exports whose names end in Service and
 * loads the class of the same name, so the two names must agree. It makes the call of each line,
 * compares the request, then checks the resolved value by group: lines under response resolve with
 * an object holding status and data, lines under body with the data itself. The other constants
 * hold inputs and expected parts; where several are spread, later ones override earlier ones.
 */
import { type Contract, lowered, named } from './notation';

/**
 * Matches a time as toISOString writes it, such as 2024-03-05T09:07:30.123Z, where [\d:]{8} covers
 * 09:07:30. The first createStep case gives no date and expects this shape, since the exact moment
 * can't be known beforehand; the second gives 'date' and expects it unchanged.
 */
const AN_INSTANT = expect.stringMatching(/^\d{4}-\d\d-\d\dT[\d:]{8}\.\d{3}Z$/);

// prettier-ignore
export const StepTypeService: Contract = {
  response: [
    ['createStep', [1, 12], 'POST patient/PatientStep/CreatePatientStep', { effectiveDate: AN_INSTANT, organizationId: null, patientId: 1, stepTypeId: 12, affectedUserId: null }],
    ['createStep', [1, 12, 'date', 3, 4], 'POST patient/PatientStep/CreatePatientStep', { effectiveDate: 'date', organizationId: 3, patientId: 1, stepTypeId: 12, affectedUserId: 4 }],
    ['GetUserRightsOnStepTypes', [1], 'GET patient/PatientOrientedRights/GetUserStepTypeRightsOnPatient?idPatient=1'],
  ],
};

// prettier-ignore
export const FormService: Contract = {
  response: [
    ['GetPatientStepWorkflow', [5], 'GET patient/PatientStep/GetPatientStepWorkflow?patientStepId=5'],
    ['GetPatientStepWorkflowList', [12, 40], 'GET patient/PatientStep/GetPatientStepWorkflowList?patientId=40&stepTypeId=12'],
    ['UpdatePatientStep', [5, 6, 'next', 'upgrade', 'close', { poids: '70' }], 'POST patient/PatientStep/UpdatePatientStep', { PatientStepId: 5, WorkflowInstanceVersionId: 6, IncrementStep: 'next', UpgradeWorkflow: 'upgrade', CloseWorkflow: 'close', Data: '{"poids":"70"}' }],
    ['UpdatePatientStepShareMode', [5, 'Partagé', [2]], 'POST patient/PatientStep/UpdatePatientStepStatusAndSharing', { patientStepId: 5, shareStatus: 'Partagé', sharingUsersIdList: [2] }],
    ['GetData', [{ method: 'CIM', text: 'dia' }], 'GET admin/Nomenclature/GetData?key=CIM&text=dia'],
    ['callTreviaPlugin', [{ name: 'poids', param: { id: 1 } }], 'GET vantor/TreviaFormPlugin/CallPlugin?name=poids&param={"id":1}'],
    ['getFormListByKey', [['LIEUX_DECES']], 'POST vantor/FormList/GetFormListByKeys', ['LIEUX_DECES']],
    ['getAllPatientStepTemplateOffline', [], 'GET vantor/offlinemobile/GetAllPatientStepTemplateForOfflineMode'],
  ],
};

/**
 * Its data, name and type are expected as fileAttachedMobile, fileNameMobile and fileTypeMobile in
 * UPLOAD. The uri has no counterpart there, so a CreateAttachment that also sent it would fail the
 * comparison.
 */
const FILE = { type: 'image/png', uri: 'file:///a.png', name: 'a.png', data: 'QUJD' };
/**
 * Common to both CreateAttachment bodies. The values are text, as in a form: category 3 becomes
 * '3', null becomes 'null', [12, 15] becomes '[12,15]'. An empty share status falls back to
 * 'Public' and a missing list to ''. The space that ends the key 'isIdentityCard ' is part of the
 * compared name. UpdateAttachment expects real types instead: 3 stays a number, and a share domain
 * of '' and a share id of 0 become null.
 */
const UPLOAD = {
  label: 'Titre',
  comment: '',
  fileAttachedMobile: 'QUJD',
  fileNameMobile: 'a.png',
  fileTypeMobile: 'image/png',
};

// prettier-ignore
export const AttachmentService: Contract = {
  response: [
    ['DownloadAttachment', ['k'], 'GET vantor/Attachment/DownloadAttachment?fileKey=k&patientStepId='],
    ['DownloadConsent', [], 'GET Content/static/consentement.pdf'],
    ['CreateAttachment', ['Titre', '', 3, 1, FILE, false, true, 'Privé', [12, 15], '05/03/2024', true, false], 'POST vantor/Attachment/CreateAttachment', { ...UPLOAD, categoryId: '3', patientId: '1', isPrivate: 'true', isFavorite: 'true', shareStatus: 'Privé', sharingUserIdList: '[12,15]', isDefinitive: 'true', emissionDate: '05/03/2024', 'isIdentityCard ': 'false' }],
    ['CreateAttachment', ['Titre', '', null, '', FILE, true, undefined, '', undefined, undefined, false, true], 'POST vantor/Attachment/CreateAttachment', { ...UPLOAD, categoryId: 'null', patientId: 'null', isPrivate: 'false', isFavorite: 'false', shareStatus: 'Public', sharingUserIdList: '', isDefinitive: 'false', emissionDate: expect.stringMatching(/\d{4}/), 'isIdentityCard ': 'true' }],
    ['UpdateAttachment', ['k', 'Titre', 'Note', 3, 'private', 'favourite', 'Partagé', [2], 'Agenda', 9, 'date'], 'POST vantor/Attachment/UpdateAttachement', { FileKey: 'k', Label: 'Titre', Comment: 'Note', IsFavorite: 'favourite', IsPrivate: 'private', CategoryId: 3, IsDefinitive: true, ShareStatus: 'Partagé', SharingUserIdList: [2], ShareDomain: 'Agenda', ShareId: 9, EmissionDate: 'date' }],
    ['UpdateAttachment', ['k', 'Titre', null, null, null, null, 'Public', undefined, '', 0, 'date'], 'POST vantor/Attachment/UpdateAttachement', { FileKey: 'k', Label: 'Titre', Comment: '', IsFavorite: false, IsPrivate: false, CategoryId: '', IsDefinitive: true, ShareStatus: 'Public', SharingUserIdList: null, ShareDomain: null, ShareId: null, EmissionDate: 'date' }],
    ['DeleteAttachment', ['k'], 'POST Vantor/Attachment/DeleteAttachment', { fileKey: 'k' }],
    ['GetCategories', [], 'GET vantor/Attachment/GetAllCategories'],
    ['getCategoriesAttachment', [], 'GET vantor/Attachment/GetCategoriesForUser'],
    ['getCategoriesAttachmentForIdCard', [], 'GET vantor/Attachment/GetFAttachmentCategoryForIdentityCardDocument'],
    ['GetAttachments', [[5, 9]], 'GET vantor/Attachment/GetAttachmentsLightByIds?attachmentIds=5&attachmentIds=9'],
    ['GetUserRightsOnAttachmentCategories', [1], 'GET patient/PatientOrientedRights/GetUserFAttachmentRightsOnPatient?idPatient=1'],
    ['SendDocumentToDMP', [1, 5], 'POST Mervil/MervilInterop/SendDMPMessage', { DocumentId: 5, PatientId: 1 }],
  ],
};

/**
 * Input for the CreateTask and UpdateTask cases. The two entries of destPro take different paths:
 * { UserId: 2, Id: 20 } must yield 2, so UserId goes before Id, and { Id: 3 } yields 3, which
 * gives ReceiverDoctors [2, 3]. Each case adds a level: 'INFO', 'LOW' and 'HIGH' are expected as
 * 0, 1 and 2, and the number 3 stays 3.
 */
const TASK = {
  ...named('activationDate dueDate commentTitle currentUserId type'),
  actions: [8],
  isTimelineDisplay: true,
  destPro: [{ UserId: 2, Id: 20 }, { Id: 3 }],
  destStruc: [{ Id: 4 }],
};
/**
 * What creating and updating both send for TASK, with the fallbacks for fields it leaves out: ''
 * for the two labels, null for the step, [] for the related patients. It has to come first in a
 * spread, because SENT_MORE replaces these fallbacks and the reverse order would put them back.
 */
const SENT_TASK = {
  Actions: [8],
  ActivationDate: 'activationDate',
  CommentTitle: 'commentTitle',
  DueDate: 'dueDate',
  FieldLabel: '',
  FormLabel: '',
  PatientStepId: null,
  ReceiverDoctors: [2, 3],
  ReceiverStructures: [4],
  ReminderDate: 'Invalid date',
  StepAlertTypeId: 'type',
  relatedPatients: [],
};
/**
 * Added for CreateTask alone. CreatorId comes from the task's currentUserId, and an update that
 * sent it would fail, as its expected body has no such key. The timeline flag differs in case as
 * well: isTimelineDisplay here, IsTimelineDisplay in an update.
 */
const CREATED = {
  CreatorId: 'currentUserId',
  IncludeCreator: true,
  ReceiverOrganizations: [],
  isTimelineDisplay: true,
};
/**
 * Optional input that TASK lacks. Without it a creation expects '' for Comment, FileKeys and
 * PatientId, while an update expects null for PatientId. The single fileKey becomes the list
 * ['fileKey'] in a creation; the update expects no FileKeys, even though the key is given.
 */
const MORE = {
  ...named('reminderDate comment fieldLabel fileKey formLabel patientId patientStepId'),
  statusLevel: 1,
  relatedPatients: [9],
};
/**
 * The expected counterpart of MORE, in which statusLevel 1 becomes AlertStatus 1. The file key
 * isn't here because the two requests differ on it, so the CreateTask case adds FileKeys itself.
 */
const SENT_MORE = {
  ReminderDate: 'reminderDate',
  Comment: 'comment',
  FieldLabel: 'fieldLabel',
  FormLabel: 'formLabel',
  PatientId: 'patientId',
  PatientStepId: 'patientStepId',
  AlertStatus: 1,
  relatedPatients: [9],
};

// prettier-ignore
export const TaskService: Contract = {
  response: [
    ['ValidateTask', [5, true, 2, 1, 3], 'GET patient/PatientStepAlert/ChangeStatusPatientStepAlertByPatientStepAlertId?patientStepAlertId=5&receiverId=2&patientId=1&newStatus=3&isPatientCentered=true'],
    ['CreateTask', [{ ...TASK, level: 'HIGH', statusLevel: 0 }], 'POST patient/PatientStepAlert/CreatePatientStepAlert', { ...SENT_TASK, ...CREATED, AlertLevel: 2, AlertStatus: 0, Comment: '', FileKeys: '', PatientId: '' }],
    ['CreateTask', [{ ...TASK, ...MORE, level: 'INFO' }], 'POST patient/PatientStepAlert/CreatePatientStepAlert', { ...SENT_TASK, ...CREATED, ...SENT_MORE, AlertLevel: 0, FileKeys: ['fileKey'] }],
    ['UpdateTask', [{ ...TASK, level: 3, receiverId: 2 }], 'POST patient/PatientStepAlert/UpdatePatientStepAlert', { ...SENT_TASK, AlertId: null, ReceiverId: 2, AlertLevel: 3, AlertStatus: 0, PatientId: null, IsTimelineDisplay: true }],
    ['UpdateTask', [{ ...TASK, ...MORE, level: 'LOW', alertId: 5, receiverId: 2 }], 'POST patient/PatientStepAlert/UpdatePatientStepAlert', { ...SENT_TASK, ...SENT_MORE, AlertId: 5, ReceiverId: 2, AlertLevel: 1, IsTimelineDisplay: true }],
    ['GetPatientStepAlertTypesByType', [1], 'GET patient/PatientStepAlertType/GetPatientStepAlertTypeByType?type=1'],
    ['GetPatientActionListByKey', [], 'GET Patient/PatientStepAlertType/GetActionListByKey?key=TASK_TAGS'],
  ],
  body: [
    ['GetTasksForDashboard', ['code', [0, 1], null, 'from', 'to', 2], 'GET patient/PatientStepAlert/SearchAlertsForDashboard?alertCode=code&alertStatusesFilter[]=0&alertStatusesFilter[]=1&alertContextFilter=0&alertBeginDate=from&alertEndDate=to&page=2&limit=25&ascending=0&orderBy=Alert.DueDate'],
    ['GetTasksForDashboard', ['', [], [7], '', '', 1, 5, 1, 'Id'], 'GET patient/PatientStepAlert/SearchAlertsForDashboard?alertCode=&alertPatientIds[]=7&alertContextFilter=0&alertBeginDate=&alertEndDate=&page=1&limit=5&ascending=1&orderBy=Id'],
    ['GetPatientAlertByPatientId', [1], 'GET patient/PatientStepAlert/GetPatientStepAlertsByPatientId?PatientId=1'],
    ['GetPatientStepAlertById', [5], 'GET patient/PatientStepAlert/GetPatientStepAlertById?alertId=5'],
  ],
};

/**
 * Keys that UpdateEvenement receives with a capital and must send with a small first letter, the
 * value untouched: City: 'City' becomes city: 'City'. Both sides of the case are built from this
 * string, so a name added here is given and expected at once. Closed is added to the input alone,
 * so sending it fails the case. Separate the names by single spaces: an empty name would make
 * lowered throw while the module loads.
 */
const EVENT =
  'City Comment DateDebut DateFin Description FormListDataId Id IdEvenementRecurrent InseeCode IsDone IsPrivate Label Lieu LocationType PostalCode ToNotify';
/**
 * These keys are already in lower case and pass through as they are. The case also expects
 * attachmentIds [] and isCreatedFromWorkflow false, which its input doesn't give.
 */
const EVENT_LISTS = named('patientEventAnnexDatas patientStepIds recipientIds stepTypeIds');

// prettier-ignore
export const EventService: Contract = {
  response: [
    ['GetEventById', [5], 'GET evenement/EvenementDescription/GetEvenementById?evenementId=5'],
    ['CreateEvenement', [{ label: 'Visite' }], 'POST evenement/EvenementDescription/CreateEvent', { label: 'Visite' }],
    ['UpdateEvenement', [{ ...named(`${EVENT} Closed`), ...EVENT_LISTS }], 'POST evenement/EvenementDescription/UpdateEvent', { ...lowered(EVENT), ...EVENT_LISTS, attachmentIds: [], isCreatedFromWorkflow: false }],
    ['CreateEvenementRecurrent', [{ label: 'Visite' }], 'POST evenement/EvenementRecurrent/CreateEvenementRecurrent', { label: 'Visite' }],
    ['DeleteEvenement', [5, true], 'POST evenement/EvenementDescription/DeleteEvenement', { evenementId: 5, removeRecurrence: true }],
    ['DisableEvenement', [5, 'Malade', 'ABS'], 'POST evenement/EvenementDescription/DisableEvenement', { evenementId: 5, cancelComment: 'Malade', cancelReasonKey: 'ABS' }],
    ['GetDisableEventReasons', [], 'POST vantor/FormList/GetDisableEventsFormList'],
    ['CloseOrOpenEvenement', [5, true], 'POST evenement/EvenementDescription/CloseOrOpenEvenement', { evenementId: 5, closed: true }],
    ['enableEvenement', [5], 'POST evenement/EvenementDescription/enableEvenement', { evenementId: 5 }],
  ],
  body: [['getEventPatientNotificationAlertConfig', [], 'GET evenement/EvenementDescription/GetEventPatientNotificationALertConfig']],
};

// prettier-ignore
export const HospitalizationsService: Contract = {
  response: [
    ['GetHospitalizations', [1], 'GET patient/PatientHospitalization/GetPatientHospitalizations?patientId=1'],
    ['GetPatientHospitalizationById', [5], 'GET patient/PatientHospitalization/GetPatientHospitalizationById?hospitalizationId=5'],
    ['CreateHospitalizations', [1, 'from', null, 6, 'Chute'], 'POST patient/PatientHospitalization/CreatePatientHospitalization', { patientId: 1, startDate: 'from', endDate: null, freeOrgId: 6, commentaire: 'Chute' }],
    ['UpdateHospitalizations', [1, 5, 'from', 'to', 6, 'Chute'], 'POST patient/PatientHospitalization/UpdatePatientHospitalization', { patientId: 1, hospitalizationId: 5, startDate: 'from', endDate: 'to', freeOrgId: 6, commentaire: 'Chute' }],
  ],
};

/**
 * The order of these names matters. Object.keys(STATUS) supplies the positional arguments of
 * createAndUpdatePatientStatus, so the first name goes in as the first parameter and must come out
 * in the field patientId. Moving a name here without moving the parameter puts a value such as
 * 'startDate' under another key, and the case fails. Some addresses below begin with a slash; it
 * isn't stripped before the comparison, so it has to match too.
 */
const STATUS = named(
  'patientId affectedUserId startDate statusCode motifId autreMotif commentaire expertiseTypeIds isOnlyUpdate patientStatusId endDate',
);

// prettier-ignore
export const PatientStatusService: Contract = {
  response: [
    ['getPatientStatusesForUser', [1], 'GET patient/PatientStatus/GetPatientStatusesForUser?patientId=1'],
    ['getStructuresWithoutPatientStatus', [1], 'GET patient/PatientStatus/GetStructuresWithoutPatientStatus?patientId=1'],
    ['getAllEnabledPatientStatusTypes', [], 'GET /patient/PatientStatusType/GetAllEnabledPatientStatusTypes'],
    ['getPatientExpertiseTypesByStatusIds', [[3]], 'POST /patient/PatientExpertiseType/GetAllEnabledPatientExpertiseTypesByStatusIds', { StatusTypesIds: [3] }],
    ['getActivePatientStatusMotifs', [], 'GET /patient/PatientStatus/GetActivePatientStatusMotifs'],
    ['getPatientStatusesForHistoric', [1], 'GET patient/PatientStatus/GetPatientStatusesForHistoric?patientId=1'],
    ['createAndUpdatePatientStatus', Object.keys(STATUS), 'POST patient/PatientStatus/CreateAndUpdatePatientStatus', STATUS],
    ['deletePatientStatus', [1, 5, 2], 'POST /patient/PatientStatus/DeletePatientStatus', { patientId: 1, patientStatusId: 5, affectedUserId: 2 }],
  ],
};
