/*
 * Lists the requests expected for user accounts, their phones, relations and work lists, and for
 * looking up professionals and structures. Where a method takes many positional arguments, the
 * keys of a record supply them and the record itself is the expected body, which ties the order of
 * its names to the parameters. Methods named under own must carry the connected account in the
 * claims header instead of the one acted for. User addresses reuse the constants of
 * patient.cases.ts, so a change there reaches these cases too.
 */
import { type Contract, named } from './notation';
import { ADDRESS, SENT_ADDRESS } from './patient.cases';

/**
 * UpdateUserConfigs takes these as positional arguments in this order. AcceptMssAlert is the last
 * parameter, after the two ids, so it can't be moved up beside the other Accept names without
 * failing the case.
 */
const ALERT = named(
  'AcceptApplicationAlert AcceptMailAlert AcceptPushAlert AcceptSMSAlert AlertCategoryId AlertId AcceptMssAlert',
);

// prettier-ignore
export const UserService: Contract = {
  own: ['GetConnectedUser', 'GetAlertUserConfigs', 'ChangeAllUserNotificationsValues', 'UpdateUserConfigs'],
  response: [
    ['GetConnectedUser', [], 'GET admin/User/GetConnectedUser'],
    ['GetUserProfile', [], 'GET admin/UserProfile/GetUserProfile'],
    ['GetAlertUserConfigs', [2, false], 'GET admin/UserProfile/GetAlertUserConfigs?userId=2&isPersonneMoral=false'],
    ['ChangeAllUserNotificationsValues', [2, false, true], 'GET admin/UserProfile/ChangeAllUserNotificationsValues?userId=2&value=false&isPersonneMoral=true'],
    ['UpdateUserConfigs', Object.keys(ALERT), 'POST admin/UserProfile/CreateOrUpdateAlertUserConfig', ALERT],
    ['GetUserById', [2], 'GET admin/User/GetUserById?idUser=2'],
    ['GetUserByIds', [[2, 3]], 'GET admin/User/GetLightUsersByIds?userIds[]=2&userIds[]=3'],
    ['GetAllActiveUsers', [], 'GET admin/User/GetActiveUsers'],
    ['GetUserRights', [], 'GET admin/User/GetConnectedUserRights'],
    ['GetUserRightsOnPatient', [1], 'GET patient/PatientOrientedRights/GetUserRightsOnPatient?idPatient=1'],
    ['GetPatientHabilitationsForUser', [2], 'GET patient/Habilitation/GetPatientHabilitationsForUser?userId=2'],
    ['GetDefaultPatientRoleAssociationIdsByUserId', [2], 'GET patient/Habilitation/GetDefaultPatientRoleAssociationIdsByUserId?userId=2'],
    ['UpdateUserEmail', ['a@b.fr'], 'POST admin/UserProfile/UpdateUserEmail', { email: 'a@b.fr' }],
    ['GetUserAdressesByUserId', [2], 'POST admin/UserAddress/GetUserAddressesByUserId', { userId: 2 }],
    ['createUserAddress', [2, ADDRESS], 'POST admin/UserAddress/CreateUserAddress', { userId: 2, codeInsee: 'CodeInsee', ...SENT_ADDRESS }],
    ['updateUserAddress', [ADDRESS], 'POST admin/UserAddress/UpdateUserAddress', { addressId: 3, ...SENT_ADDRESS }],
    ['deleteUserAddress', [3], 'POST admin/UserAddress/DeleteUserAddress', { addressId: 3 }],
  ],
};

/**
 * The arguments of CreateUserPhone in order; a new phone has no Id yet. The contract below sets
 * room because this service lives in account/contacts, and the test would otherwise look for it in
 * services.
 */
const NEW_PHONE = named('UserId Type Number Commentaire');
/**
 * Here Id is the second parameter, between UserId and Type, so this list can't be made by
 * appending Id to NEW_PHONE.
 */
const PHONE = named('UserId Id Type Number Commentaire');

// prettier-ignore
export const UserPhoneService: Contract = {
  room: 'account/contacts',
  response: [
    ['GetUserPhonesByUserId', [2], 'GET user/UserPhone/GetUserPhonesByUserId?userId=2'],
    ['CreateUserPhone', Object.keys(NEW_PHONE), 'POST user/UserPhone/CreateUserPhone', NEW_PHONE],
    ['UpdateUserPhone', Object.keys(PHONE), 'POST user/UserPhone/UpdateUserPhone', PHONE],
    ['UpdateUserPhoneIsMain', [5, true], 'POST user/UserPhone/UpdateUserPhoneIsMain', { PhoneId: 5, IsMain: true }],
    ['UpdateUserPhoneIsPrivate', [5, true], 'POST user/UserPhone/UpdateUserPhoneIsPrivate', { PhoneId: 5, IsPrivate: true }],
    ['UpdateUserPhoneIsNotified', [5, true], 'POST user/UserPhone/UpdateUserPhoneIsNotified', { PhoneId: 5, IsNotified: true }],
    ['DeleteUserPhone', [5], 'POST user/UserPhone/DeleteUserPhone', { PhoneId: 5 }],
  ],
};

/**
 * Source and target have different numbers, so swapping them is noticed. DeleteUserRelation
 * doesn't use this constant, as it expects the same ids under keys with a small first letter.
 * acceptDelegation and denyDelegation are given domain 0, which must be sent as 0 and not dropped
 * as an empty value.
 */
const RELATION = { UserIdSource: 2, UserIdTarget: 3 };

// prettier-ignore
export const UserRelationService: Contract = {
  response: [
    ['GetUserRelations', [2], 'GET admin/UserRelation/GetUserRelations?userId=2'],
    ['GetUserRelationsCible', [2], 'GET admin/UserRelation/GetUserRelationsCible?userId=2'],
    ['DeleteUserRelation', [2, 3], 'POST admin/UserRelation/DeleteUserRelation', { userIdSource: 2, userIdTarget: 3 }],
  ],
  body: [
    ['createDelegation', [2, 3], 'POST admin/UserRelation/CreateDelegation', RELATION],
    ['createOrUpdateUserRelation', [{ ...RELATION, EstFavori: true }], 'POST admin/UserRelation/CreateOrUpdateUserRelationWeb', { ...RELATION, EstFavori: true }],
    ['requestDelegation', [2, 3, 1], 'POST admin/UserRelation/RequestDelegation', { ...RELATION, DelegationDomain: 1 }],
    ['acceptDelegation', [2, 3, 0], 'POST admin/UserRelation/AcceptDelegationRequest', { ...RELATION, DelegationDomain: 0 }],
    ['denyDelegation', [2, 3, 0], 'POST admin/UserRelation/DenyDelegationRequest', { ...RELATION, DelegationDomain: 0 }],
    ['getDelegationCount', [2], 'GET admin/UserRelation/GetDelegationCount?userId=2'],
  ],
};

// prettier-ignore
export const AdminService: Contract = {
  response: [['getProfessionnelHabilitationForUser', [], 'GET Mervil/MervilUser/GetProfessionnelHabilitationByUserId?userId=0']],
  body: [
    ['getGlobalAlertMessage', [], 'GET admin/Parameter/GetGlobalAlertMessage'],
    ['sendPatientStepAffectationMail', [[{ Id: 2 }], 1, 5], 'POST admin/Notifications/SendPatientStepAffectationMail', { patientId: 1, patientStepId: 5, userSollicitationMailList: [{ Id: 2 }] }],
  ],
};

/**
 * Sent unchanged under workList, with the professionals beside it and not inside it. An update
 * also carries the professionals to remove in a list of their own, so [2] and [3] must not be
 * merged.
 */
const LIST = { Title: 'Tournée' };

// prettier-ignore
export const WorklistService: Contract = {
  body: [
    ['createWorklist', [LIST, [2]], 'POST WorkList/CreateWorkList', { workList: LIST, professionals: [2] }],
    ['getMyWorklists', [2], 'GET WorkList/GetAllWorkListByProfessionalId?professionalId=2'],
    ['getAllByPatientId', [1, 2], 'GET WorkList/GetAllWorkListByPatientIdAndProfessionalId?patientId=1&professionalId=2'],
    ['getPatients', [5], 'GET WorkList/GetPatienstByWorkListId?workListId=5'],
    ['updateWorklist', [LIST, [2], [3]], 'POST WorkList/UpdateWorkList', { workList: LIST, professionals: [2], professionalsToBeDeleted: [3] }],
    ['addPatientToWorkList', [5, [{ Id: 1 }]], 'POST WorkList/AddPatientToWorkList', { workListId: 5, patients: [{ Id: 1 }] }],
    ['removeWorklist', [5], 'POST WorkList/RemoveWorklist', { workListId: 5 }],
    ['removePatientFromWorklist', [5, 1], 'POST WorkList/RemovePatientFromWorkList', { workListId: 5, patientId: 1 }],
    ['removeProfessional', [5, 2], 'POST WorkList/RemoveProfessionalFromWorkList', { workListId: 5, professionalId: 2 }],
  ],
};

// The ampersand in this value must not start another parameter.
const WHO = { villeOuCP: '', nomPrenom: 'A & B', siteIdNat: 's', professionId: 1, specialiteId: 2 };
/**
 * Written as readAddress returns it: the spaces are decoded and the ampersand is still %26. The
 * empty villeOuCP is expected as a parameter without a value, so it must not be left out.
 */
const WHO_QUERY = '?villeOuCP=&nomPrenom=A %26 B&siteIdNat=s&professionId=1&specialiteId=2';
/**
 * The two flags have opposite values, so exchanging them changes the query and is noticed.
 */
const WHERE = {
  ...named('villeOuCP nom categorieETBS categorieUO annuaire'),
  includeEstablishment: true,
  includeUnitsAndServices: false,
};
/**
 * Has the same order as WHERE, since the query is compared as text. The flag that is false must be
 * sent as 'false', not omitted. Both structure searches expect this query and differ in the path.
 */
const WHERE_QUERY =
  '?villeOuCP=villeOuCP&nom=nom&categorieETBS=categorieETBS&categorieUO=categorieUO&annuaire=annuaire&includeEstablishment=true&includeUnitsAndServices=false';
/**
 * PickUser and PickOrganization send this object as the whole body. PickPersonneMorale wraps it in
 * personneMoralePicked, next to createAsDisabled, which comes from its second argument.
 */
const PICKED = { FunctionalId: 'QORB:9' };

// prettier-ignore
export const AnnuaireService: Contract = {
  body: [
    ['SearchProfessionnelsAsUsersByCriterias', [WHO], `GET Mervil/MervilAnnuaire/SearchProfessionnelsAsUsersByCriterias${WHO_QUERY}`],
    ['SearchProfessionnelsByCriterias', [WHO], `GET Mervil/MervilAnnuaire/SearchProfessionnelsByCriterias${WHO_QUERY}`],
    ['PickUser', [PICKED], 'POST admin/User/PickUser', PICKED],
    ['GetAllProfessions', [], 'GET admin/Nomenclature/GetAllProfessions'],
    ['GetAllSpecialites', [], 'GET admin/Nomenclature/GetAllSpecialites'],
    ['GetAllCategoriesByType', [2], 'GET admin/Nomenclature/GetAllCategoriesByType?type=2'],
    ['SearchStructuresAsOrganizationsByCriterias', [WHERE], `GET Mervil/MervilAnnuaire/SearchStructuresAsOrganizationsByCriterias${WHERE_QUERY}`],
    ['SearchStructuresAsUsersByCriterias', [WHERE], `GET Mervil/MervilAnnuaire/SearchStructuresAsUsersByCriterias${WHERE_QUERY}`],
    ['PickOrganization', [PICKED], 'POST Admin/Organization/PickOrganization', PICKED],
    ['PickPersonneMorale', [PICKED, true], 'POST Mervil/MervilAnnuaire/PickPersonneMorale', { personneMoralePicked: PICKED, createAsDisabled: true }],
    ['PickUserByDisplayNames', [{ query: 'cli', isPersonneMorale: true }], 'GET admin/User/PickUserByDisplayNames?query=cli&isPersonneMorale=true'],
  ],
};

// prettier-ignore
export const OrganizationService: Contract = {
  response: [['CreateOrUpdateFreeOrganization', [{ Label: 'SSIAD' }], 'POST patient/FreeOrganization/CreateOrUpdateFreeOrganization', { freeOrganization: { Label: 'SSIAD' } }]],
};
