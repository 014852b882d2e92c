/*
 * Lists the requests expected when patients are searched, created and updated, and for their
 * addresses, saved filters, habilitations and themes. Most inputs hold their own field names as
 * values, so the expected body shows where each value went and under which key. Other cases fix
 * conversions: the ids '42' and '7' given as text are expected as numbers, and createPatient
 * renumbers phones and addresses from 1 whatever Id they had. ADDRESS and SENT_ADDRESS are
 * exported because the user addresses in people.cases.ts reuse them.
 */
import { type Contract, lowered, named } from './notation';

/**
 * Months count from zero, so this is 5 March 1980, at midnight local time. The cases expect the
 * local day '1980-03-05' in birthDateStr and in queries, but birthDate as the UTC instant. One
 * hour east of UTC that instant reads 1980-03-04T23:00:00.000Z, so a day cut from it would be
 * wrong by one. Computing it with BORN.toISOString() lets the case hold in any time zone.
 */
const BORN = new Date(1980, 2, 5);
/**
 * Listed in the order in which the query carries them, because addresses are compared as text. The
 * first searchPatients case shows the fallbacks: page 0 becomes 1, limit 10, ascending 0, flags
 * false and the rest empty, while the last two names, parcoursTypeId and geographicAreaListId, are
 * expected to be left out altogether. It also gives name alone and expects it as lastName; in the
 * second case a given lastName wins over name.
 */
const CRITERIA =
  'regionalId externalId centerId page limit ascending orderBy medicalThemeId showOnlyArchivedPatients statusTypeId identityStatus patientHabilitationRoleId professionalName centreSoinsUserId centerZipCode showOnlyFavorites showOnlyDeceased parcoursTypeId geographicAreaListId';
/**
 * Turns 'sex patientId' into 'sex=sex&patientId=patientId', keeping the order. The names are plain
 * letters, so nothing gets encoded and the result can be compared with a decoded address. birthDay
 * isn't passed through here, since it is sent under another name, birthDate.
 */
const asQuery = (names: string) => new URLSearchParams(named(names)).toString();

// prettier-ignore
export const PatientService: Contract = {
  response: [
    ['searchPatients', [{ name: 'Brume', page: 0, sex: null }], 'GET patient/Patient/SearchPatients?firstName=&lastName=Brume&birthDate=&sex=&patientId=&showOnlyAlerts=false&regionalId=&externalId=&centerId=&page=1&limit=10&ascending=0&orderBy=LastUpdateDate&medicalThemeId=&showOnlyArchivedPatients=false&statusTypeId=&identityStatus=&patientHabilitationRoleId=&professionalName=&centreSoinsUserId=&centerZipCode=&showOnlyFavorites=false&showOnlyDeceased=false'],
    ['searchPatients', [named(`name firstName lastName birthDay sex patientId showOnlyAlerts ${CRITERIA}`)], `GET patient/Patient/SearchPatients?firstName=firstName&lastName=lastName&birthDate=birthDay&${asQuery(`sex patientId showOnlyAlerts ${CRITERIA}`)}`],
    ['searchPatientsMobile', [{}], 'GET patient/Patient/SearchPatientsMobile?name=&birthDate=&sex=&page=1&limit=10&ascending=0&orderBy=LastUpdateDate'],
    ['searchPatientsMobile', [named('name birthDay sex page limit ascending orderBy')], 'GET patient/Patient/SearchPatientsMobile?name=name&birthDate=birthDay&sex=sex&page=page&limit=limit&ascending=0&orderBy=LastUpdateDate'],
    ['searchPatientById', [1, 2], 'GET patient/Patient/GetPatientSearchByPatientId?patientId=1&connectedUserId=2'],
    ['searchPatientByName', ['bru'], 'GET patient/Patient/SearchPatientByDisplayNames?query=bru&isWorkListSearch=false'],
    ['GetHabilitationsForPatient', [1], 'GET patient/Habilitation/HabilitationsForPatient?patientId=1'],
    ['GetMedicalThemesForPatient', [1], 'GET patient/PatientMedicalTheme/GetMainMedicalThemesForPatient?patientId=1'],
    ['GetPatientSteps', [1], 'GET patient/PatientStep/GetPatientSteps?patientId=1'],
    ['GetPatientStep', [1], 'GET patient/PatientStep/GetPatientStep?patientStepId=1'],
    ['DeletePatientSteps', [1], 'GET patient/PatientStep/DeletePatientStep?patientStepId=1'],
    ['GetPatientDocuments', [1, true], 'GET vantor/Attachment/GetAttachmentLightByPatientId?patientId=1&includeMetadata=true'],
    ['GetAttachmentLightByPatientIdAndFileKey', [1, 'k'], 'GET vantor/Attachment/GetAttachmentLightByPatientIdAndFileKey?patientId=1&fileKey=k'],
    ['GetAttachmentLightInfosByPatientIdAndFileKey', [1, 'k'], 'GET vantor/Attachment/GetAttachmentLightInfosByPatientIdAndFileKey?patientId=1&fileKey=k'],
    ['addPatientToFavorites', [1, 2], 'POST patient/PatientFavori/AddPatientToUserFavorites', { PatientId: 1, UserId: 2 }],
    ['removePatientFromFavorites', [1, 2], 'POST patient/PatientFavori/RemovePatientFromUserFavorites', { PatientId: 1, UserId: 2 }],
    ['GetGeographicAreasByConnectedUser', [], 'GET admin/GeographicArea/GetGeographicAreasByConnectedUser'],
  ],
};

// prettier-ignore
export const CreatePatientService: Contract = {
  response: [
    ['createPatient', [{ BirthCP: '75001', IDCardType: 'CN', BirthDate: BORN }], 'POST patient/Patient/CreatePatient', { birthCP: '75001', iDCardType: 'CN', birthDate: BORN.toISOString(), birthDateStr: '1980-03-05' }],
    ['createPatient', [{ Id: 4, BirthDate: BORN }, [{ Id: 8, Number: 'a' }, { Number: 'b' }], [{ Id: 9, City: 'c' }]], 'POST patient/Patient/CreatePatient', { patientId: 4, id: 4, birthDate: BORN.toISOString(), birthDateStr: '1980-03-05', phones: [{ Id: 1, Number: 'a' }, { Id: 2, Number: 'b' }], addresses: [{ Id: 1, City: 'c' }] }],
    ['SearchPatientsForVigilance', ['Anne', 'Brume', BORN, 'F', ''], 'GET patient/Patient/SearchPatientsForVigilance?birthFirstName=Anne&birthLastName=Brume&birthDate=1980-03-05&sex=F&birthCity='],
    ['SearchExtendedSearchPatients', [{ YearOfBirth: '1980' }, false, '1980-01-01'], 'GET patient/Patient/ExtendedSearchPatients?birthFirstName=&birthLastName=&exactSearch=false&birthDate=1980-01-01&exactDate=false&sex=&birthCountry=&birthCity=&lifeCity='],
    ['SearchExtendedSearchPatients', [{ ...named('BirthFirstName BirthLastName Sexe BirthCountry BirthCity CityOfResidence'), BirthDate: BORN }, true, '1980-03-05'], 'GET patient/Patient/ExtendedSearchPatients?birthFirstName=BirthFirstName&birthLastName=BirthLastName&exactSearch=true&birthDate=1980-03-05&exactDate=true&sex=Sexe&birthCountry=BirthCountry&birthCity=BirthCity&lifeCity=CityOfResidence'],
    ['SynchronizePatientFromId', [1, 'r', 'c', true, 'Patient'], 'POST patient/Patient/SynchronizePatientFromId', { id: 1, regionalId: 'r', regionalCentralId: 'c', isConsenting: true, consentRepresentative: 'Patient' }],
    ['CreateAutoHabilitation', [1, null, 'CN'], 'POST patient/Habilitation/CreateAutoHabilitation', { PatientId: 1, IDCardDocumentId: null, IDCardType: 'CN' }],
    ['CreateAccesBrisDeGlace', [1], 'POST patient/Habilitation/CreateAccesBrisDeGlace', { PatientId: 1 }],
    ['GetAllCountries', [], 'GET admin/Nomenclature/GetAllCountries'],
    ['GetMatchedCities', ['750', null, false], 'GET admin/Nomenclature/GetMatchedCities?labelOrCP=750&withBirthDate=false'],
    ['GetMatchedCities', ['750', BORN, true], 'GET admin/Nomenclature/GetMatchedCities?labelOrCP=750&withBirthDate=true&birthDate=1980-03-05'],
    ['GetCityByCodeInsee', ['75056'], 'GET admin/Nomenclature/GetCityByCodeInsee?codeInsee=75056'],
  ],
};

/**
 * Keys for which updatePatient just lowers the first letter: IsIDCardValidated becomes
 * isIDCardValidated. The exceptions are written out in the case: Id becomes patientId, Sex becomes
 * sexe, BirthDate is cut to its day as birthDateStr, and IDCardType keeps its capitals, whereas
 * createPatient sends iDCardType. Mobile is given but not expected, so sending it fails the case.
 */
const IDENTITY =
  'FirstName LastName BirthLastName BirthFirstName BirthFirstNameList Email BirthCity BirthCP BirthCodeInsee BirthCountry IsArchived ArchivedCommentaire Title IsConsenting ConsentRepresentative RegionalId ExternalId ConsentDeletionReason IsIDCardValidated IsDoubtful IsHomonym IsFictive TwinRank ResponsiblePersonNIR IdentityCardFileKey';
/**
 * Goes into the body key by key beside patientId, not as a nested object.
 */
const DEATH = named('deathCity deathCountry deathDate deathDeclarationDate deathPlace');

// prettier-ignore
export const UpdatePatientService: Contract = {
  response: [
    ['updatePatient', [{ ...named(`${IDENTITY} IDCardType Mobile`), Id: 1, Sex: 'F', BirthDate: '1980-03-05T00:00:00' }], 'POST patient/Patient/UpdatePatient', { ...lowered(IDENTITY), patientId: 1, sexe: 'F', birthDateStr: '1980-03-05', IDCardType: 'IDCardType' }],
    ['reportPatientDeath', [1, DEATH], 'POST patient/Patient/ReportPatientDeath', { patientId: 1, ...DEATH }],
    ['cancelPatientDeath', [1], 'GET patient/Patient/CancelPatientDeathReport?patientId=1'],
    ['createPhone', [1, '06', 2], 'POST patient/PatientPhone/CreatePatientPhone', { patientId: 1, number: '06', indicatif: null, type: 2 }],
    ['deletePhone', [1], 'POST patient/PatientPhone/DeletePatientPhone', { phoneId: 1 }],
    ['changeMainPhone', [1], 'POST patient/PatientPhone/UpdatePatientPhoneIsMain', { phoneId: 1 }],
    ['changePrivatePhone', [1, true], 'POST patient/PatientPhone/UpdatePatientPhoneIsPrivate', { PatientPhoneId: 1, IsPrivate: true }],
    ['editPhone', [{ Id: 1, Number: '06', Indicatif: '33', Type: 2 }], 'POST patient/PatientPhone/UpdatePatientPhone', { phoneId: 1, number: '06', indicatif: '33', type: 2 }],
  ],
};

/**
 * The address keys that follow the plain rule of a lowered first letter. ZipCode is kept out
 * because it is sent as zipcode, where lowered would give zipCode.
 */
const ADDRESS_FIELDS = 'Address1 Address2 Address3 City Country Complement Comment';
/**
 * The Id is sent under different names: addId by editAddress, addressId by updateUserAddress. The
 * two methods that create an address receive it too, but their expected bodies have no id.
 */
export const ADDRESS = { ...named(`${ADDRESS_FIELDS} ZipCode CodeInsee`), Id: 3 };
/**
 * The part that the create and edit bodies share, for patients and users alike. codeInsee isn't in
 * it, because editAddress and createUserAddress expect it while createAddress and
 * updateUserAddress don't; those that do add it themselves.
 */
export const SENT_ADDRESS = { ...lowered(ADDRESS_FIELDS), zipcode: 'ZipCode' };

// prettier-ignore
export const AddressService: Contract = {
  response: [
    ['getAddresses', [1], 'POST patient/PatientAddress/GetPatientAddressesByPatientId', { patientId: 1 }],
    ['createAddress', [ADDRESS, 1], 'POST patient/PatientAddress/CreatePatientAddress', { patientId: 1, ...SENT_ADDRESS }],
    ['editAddress', [ADDRESS], 'POST patient/PatientAddress/UpdatePatientAddress', { addId: 3, codeInsee: 'CodeInsee', ...SENT_ADDRESS }],
    ['deleteAddress', [3], 'POST patient/PatientAddress/DeletePatientAddress', { addressId: 3 }],
    ['setAdministrative', [3], 'POST patient/PatientAddress/UpdatePatientAddressIsAdministrative', { addressId: 3 }],
    ['setDelivery', [3], 'POST patient/PatientAddress/UpdatePatientAddressIsDelivery', { addressId: 3 }],
    ['setHome', [3], 'POST patient/PatientAddress/UpdatePatientAddressIsHome', { addressId: 3 }],
  ],
};

/**
 * What CreateFilter stores when a criterion isn't set. It is compared as JSON text, so the order
 * of the keys counts, and so does the difference between '', null and false. The first case gives
 * centerId 0 and expects null, and its showOnlyDeceased must not appear in the text.
 */
const NO_FILTER = {
  LastName: '',
  FirstName: '',
  BirthDate: null,
  Sexe: '',
  PatientThemeSelected: null,
  CenterId: null,
  CentreSoinsPersMoraleId: null,
  StatusTypeId: null,
  IdentityStatus: null,
  PatientHabilitationRoleId: null,
  ProfessionalName: '',
  ShowOnlyAlerts: false,
  ShowOnlyFavorites: false,
  ShowArchivedOnly: false,
  RegionalId: '',
  ExternalId: '',
};
/**
 * Maps each stored key to the criterion it is read from, and serves both sides of the second
 * CreateFilter case. The values become the input, such as medicalThemeId: 'medicalThemeId', and
 * the table itself is expected, with PatientThemeSelected: 'medicalThemeId'. Spread over
 * NO_FILTER, it keeps that constant's key order and leaves RegionalId and ExternalId at ''. A key
 * missing from NO_FILTER would land at the end of the text.
 */
const FILTER = {
  LastName: 'lastName',
  FirstName: 'firstName',
  BirthDate: 'birthdate',
  Sexe: 'sex',
  PatientThemeSelected: 'medicalThemeId',
  CenterId: 'centerId',
  CentreSoinsPersMoraleId: 'centreSoinsUserId',
  StatusTypeId: 'statusTypeId',
  IdentityStatus: 'identityStatus',
  PatientHabilitationRoleId: 'patientHabilitationRoleId',
  ProfessionalName: 'professionalName',
  ShowOnlyAlerts: 'showOnlyAlerts',
  ShowOnlyFavorites: 'showOnlyFavorites',
  ShowArchivedOnly: 'showOnlyArchivedPatients',
};

// prettier-ignore
export const SearchService: Contract = {
  own: ['GetUserSearchFilters', 'CreateFilter', 'UpdateDefaultFilter', 'DeleteSearchFilter', 'GetUserInformations'],
  response: [
    ['GetUserSearchFilters', [2], 'GET admin/UserSearchFilters/GetUserSearchFiltersByUserId?userId=2'],
    ['CreateFilter', [undefined, { centerId: 0, showOnlyDeceased: true }], 'POST admin/UserSearchFilters/CreateUserSearchFilter', { content: JSON.stringify(NO_FILTER), isDefault: false, name: '', userId: 0 }],
    ['CreateFilter', [2, named(Object.values(FILTER).join(' ')), true, 'Mes suivis'], 'POST admin/UserSearchFilters/CreateUserSearchFilter', { content: JSON.stringify({ ...NO_FILTER, ...FILTER }), isDefault: true, name: 'Mes suivis', userId: 2 }],
    ['UpdateDefaultFilter', [2, 5], 'POST admin/UserSearchFilters/UpdateDefaultSearchFilter', { userId: 2, filterId: 5 }],
    ['DeleteSearchFilter', [5], 'POST admin/UserSearchFilters/DeleteUserSearchFilter', { filterId: 5 }],
    ['GetUserInformations', [2], 'GET admin/User/GetConnectedUserInformations?userId=2'],
    ['GetStructuresDelegantes', [], 'GET admin/User/GetStructuresDelegantes'],
    ['GetStatusDossier', [], 'GET Patient/PatientStatusType/GetAllPatientStatusType'],
  ],
};

/**
 * Fields that a free organization keeps under the same key. The cases add what changes: Adresse
 * becomes Address, and a ShortLabel that is empty or missing becomes null. On update the Id of the
 * entry, 1, is the habilitation, while the nested FreeOrganization supplies the organization's own
 * Id, 6.
 */
const ORGANIZATION = named('City Finess FunctionalId Label Email Phone Responsable Siren Siret ZipCode');
/**
 * Sent whole on creation. On update these fields lie flat on the entry, and freeUser is built from
 * them with just the Id taken from the nested FreeUser: the expected City is 'City', not the
 * nested 'old'. Phone and Mobile don't fill userPhoneNumber, which stays null.
 */
const FREE_USER = named(
  'Address City Email FirstName IsProfessionnel LastName LienPatient ListeRouge Mobile Phone ZipCode ProfessionId ProfessionLabel SpecialityId SpecialityLabel IsInformed CanAccessPatientFile Registration Establishment Unit RPPS',
);
/**
 * One request serves three kinds of entry: a user, a free user and a free organization. The cases
 * differ in the body.
 */
const PATCH = 'PATCH patient/Habilitation/PatchPatientUserHabilitation';
/**
 * The body of an update whose entry has no roles, email, phone or free user. Spread it first so
 * that a case can override it. It has no freeOrganization, so an update that sent null there for
 * the first two kinds would fail: toEqual lets undefined pass for a missing key, but not null.
 */
const PLAIN_ENTRY = { habilitationId: 1, freeUser: null, roleIds: [], userEmail: null, userPhoneNumber: null };
/**
 * Keys sent with a lowered first letter, so IsHabilite becomes isHabilite. Roles, Email and
 * PhoneNumbers are added apart because they are also renamed or reshaped: [{ Id: 4 }] becomes
 * roleIds [4].
 */
const ENTRY = 'Description IsHabilite IsRejected Etablissement Unite Fonction';

// prettier-ignore
export const HabilitationService: Contract = {
  response: [
    ['GetHabilitationRoles', [], 'GET patient/Habilitation/HabilitationRoles'],
    ['CreatePatientUserHabilitation', ['42'], 'POST patient/Habilitation/CreatePatientUserHabilitation', { patientId: 42, userId: 0 }],
    ['CreatePatientUserHabilitations', [1, [2], [3]], 'POST patient/Habilitation/CreatePatientUserHabilitations', { patientId: 1, userToAddIds: [2], userToHabilitateIds: [3] }],
    ['CreatePatientFreeUserHabilitation', [1, FREE_USER], 'POST patient/Habilitation/CreatePatientFreeUserHabilitation', { description: '', freeUser: FREE_USER, patientId: 1, roleIds: [] }],
    ['CreatePatientFreeUserHabilitation', [1, FREE_USER, 'Voisine', [4]], 'POST patient/Habilitation/CreatePatientFreeUserHabilitation', { description: 'Voisine', freeUser: FREE_USER, patientId: 1, roleIds: [4] }],
    ['CreatePatientFreeOrganizationHabilitation', [undefined, { ...ORGANIZATION, Id: 6, Adresse: 'rue', ShortLabel: '' }], 'POST patient/Habilitation/CreatePatientFreeOrganizationHabilitation', { patientId: 0, freeOrganization: { ...ORGANIZATION, Id: 6, Address: 'rue', ShortLabel: null }, description: null }],
    ['UpdatePatientHabilitation', [{ ...named(`${ENTRY} Email PhoneNumbers`), Id: 1, Roles: [{ Id: 4 }] }], PATCH, { ...PLAIN_ENTRY, ...lowered(ENTRY), roleIds: [4], userEmail: 'Email', userPhoneNumber: 'PhoneNumbers' }],
    ['UpdatePatientHabilitation', [{ ...FREE_USER, Id: 1, FreeUser: { Id: 6, City: 'old' } }], PATCH, { ...PLAIN_ENTRY, freeUser: { ...FREE_USER, Id: 6 }, userEmail: 'Email' }],
    ['UpdatePatientHabilitation', [{ ...ORGANIZATION, Id: 1, Adresse: 'rue', FreeOrganization: { Id: 6 } }], PATCH, { ...PLAIN_ENTRY, freeOrganization: { ...ORGANIZATION, Id: 6, Address: 'rue', ShortLabel: null }, userEmail: 'Email' }],
    ['DeletePatientHabilitation', ['7'], 'POST patient/Habilitation/DeletePatientHabilitation', { HabilitationId: 7 }],
  ],
  body: [
    ['getSharedHabilitationsBetweenPatients', [1, [2, 3]], 'GET patient/Habilitation/GetSharedHabilitationsBetweenPatients?mainPatientId=1&patientIds[]=2&patientIds[]=3'],
  ],
};

// prettier-ignore
export const MedicalThemesService: Contract = {
  response: [
    ['getMainMedicalThemes', [], 'GET admin/MedicalTheme/GetMainMedicalThemes'],
    ['getMedicalThemeById', [7], 'GET admin/MedicalTheme/GetMedicalThemeById?themeId=7'],
    ['getInactiveMedicalThemes', [1], 'GET patient/PatientMedicalTheme/GetInactiveMedicalThemesForPatient?patientId=1'],
    ['addMedicalTheme', [1, 7], 'POST patient/PatientMedicalTheme/AddMedicalThemeToPatient', { medicalThemeId: 7, patientId: 1 }],
  ],
};
