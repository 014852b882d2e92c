import { type Contract, named } from './notation';

const RULE = {
  Type: 1,
  CycleNumber: '',
  DayWeekDays: 'Monday|Thursday',
  MonthDayNumber: 15,
  MonthWeekNumber: '2',
  MonthWeekDay: 'Tuesday',
  DateDebut: '2025-03-02T23:00:00.000Z',
  DateFin: '2025-06-29T22:00:00.000Z',
};
const RULE_QUERY =
  '?Type=1&CycleNumber=&DayWeekDays=Monday|Thursday&MonthDayNumber=15&MonthWeekNumber=2&MonthWeekDay=Tuesday&DateDebut=2025-03-02T23:00:00.000Z&DateFin=2025-06-29T22:00:00.000Z';

// prettier-ignore
export const CalendarService: Contract = {
  room: 'agenda',
  response: [
    ['GetEventsByID', [[1], []], 'POST evenement/EvenementDescription/GetEvenementsByUserAndPatientIds', { IsMergeAvailabilityRange: false, PatientIds: [1], UserIds: [] }],
    ['GetEventsByID', [undefined, [2]], 'POST evenement/EvenementDescription/GetEvenementsByUserAndPatientIds', { IsMergeAvailabilityRange: false, PatientIds: [], UserIds: [2] }],
    ['GetEventsTypes', [], 'GET evenement/EvenementType/GetAllEvenementTypes'],
    ['GetActiveEventsTypes', [], 'GET evenement/EvenementType/GetAllActiveEvenementTypes'],
    ['GetFormList', [12], 'GET vantor/FormList/GetFormListDataById/12'],
    ['GetStepsForPatients', [[10], [1]], 'POST patient/PatientStep/GetPatientStepsByPatientIdsForEvent', { linkedStepTypeIds: [10], patientIds: [1] }],
    ['getOccurences', [RULE], `GET evenement/EvenementRecurrent/GetOccurrencesNumber${RULE_QUERY}`],
    ['getPatientAnnexData', [4], 'GET evenement/EvenementDescription/GetPatientEventAnnexData?eventId=4'],
  ],
};

// prettier-ignore
export const PatientRelationshipService: Contract = {
  room: 'tasks',
  response: [['getRelationshipsByPatientId', [1], 'GET patient/PatientRelationship/GetPatientRelationships?patientId=1']],
};

const GROUP = named('Name IsActive Description IsPublic MemberIds SharingIds');

// prettier-ignore
export const UserGroupService: Contract = {
  room: 'userGroups',
  response: [
    ['GetUserGroupsByUserId', [2], 'GET admin/UserGroup/GetUserGroupsByUserId?userId=2'],
    ['GetValidatedUserGroupsByUserId', [2], 'GET admin/UserGroup/GetValidatedUserGroupsByUserId?userId=2'],
    ['SearchUserGroupsByName', ['A & B'], 'GET admin/UserGroup/SearchUserGroupsByName?name=A %26 B'],
    ['CreateUserGroup', Object.keys(GROUP), 'POST admin/UserGroup/CreateUserGroup', GROUP],
    ['UpdateUserGroup', [5, ...Object.keys(GROUP)], 'POST admin/UserGroup/UpdateUserGroup', { UserGroupId: 5, ...GROUP }],
    ['UpdateUserGroupSharingStatus', [5, 2, 'VALIDE'], 'POST admin/UserGroup/UpdateUserGroupSharingStatus', { UserGroupId: 5, SharingUserId: 2, Status: 'VALIDE' }],
    ['DeleteUserGroup', [5], 'POST admin/UserGroup/DeleteUserGroup', { UserGroupId: 5 }],
  ],
};
