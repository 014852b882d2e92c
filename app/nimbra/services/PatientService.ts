/*
 * Searches for patients, and reads or changes what hangs on their records, such as forms,
 * documents and favourites. Both paged searches go through one helper, which passes the answer to
 * requireLists before handing it on; the search by name and the other lists use listCall. Search
 * defaults are filled in here, so callers needn't give a page or a limit.
 */
import { requireLists } from '@/core/answers';
import type { EndpointKey } from '@/core/config/endpoints';
import { readName } from '@/core/helpers/typed';
import type { AccountId, Id } from '@/core/ids';
import type { Attachment } from './AttachmentService.types';
import { coordinationCall, listCall } from './coordinationClient';
import type { PatientStep } from './FormService.types';
import type { Habilitation } from './HabilitationService.types';
import type { MedicalTheme } from './MedicalThemesService.types';
import type { GeographicArea, Patient, PatientSearchAnswer, PatientSearchCriteria } from './PatientService.types';

/**
 * Awaits the answer instead of returning the promise at once, because the data must go through
 * requireLists first. If that throws, the caller's promise is rejected and no response reaches it.
 */
async function search(key: EndpointKey, criteria: object) {
  const response = await coordinationCall<PatientSearchAnswer | null>('GET', key, criteria);
  requireLists(response.data, 'Patients');
  return response;
}

/** Searches for patients and loads the data of their records. */
export class PatientService {
  /**
   * The defaults use ||, so empty text and 0 are replaced as well as missing values: page 0
   * becomes 1 and limit 0 becomes 10. With { name: 'Martin', lastName: '' }, Martin is taken as
   * the last name. A missing parcoursTypeId or geographicAreaListId is sent as null, the other ids
   * as empty text.
   */
  searchPatients = (criteria: PatientSearchCriteria) =>
    search('patient_searchPatients', {
      firstName: readName(criteria.firstName),
      lastName: readName(criteria.lastName || criteria.name),
      birthDate: criteria.birthDay || '',
      sex: criteria.sex || '',
      patientId: criteria.patientId || '',
      showOnlyAlerts: criteria.showOnlyAlerts || false,
      regionalId: criteria.regionalId || '',
      externalId: criteria.externalId || '',
      centerId: criteria.centerId || '',
      page: criteria.page || 1,
      limit: criteria.limit || 10,
      ascending: criteria.ascending || 0,
      orderBy: criteria.orderBy || 'LastUpdateDate',
      medicalThemeId: criteria.medicalThemeId || '',
      showOnlyArchivedPatients: criteria.showOnlyArchivedPatients || false,
      statusTypeId: criteria.statusTypeId || '',
      identityStatus: criteria.identityStatus || '',
      patientHabilitationRoleId: criteria.patientHabilitationRoleId || '',
      professionalName: readName(criteria.professionalName),
      centreSoinsUserId: criteria.centreSoinsUserId || '',
      centerZipCode: criteria.centerZipCode || '',
      showOnlyFavorites: criteria.showOnlyFavorites || false,
      showOnlyDeceased: criteria.showOnlyDeceased || false,
      parcoursTypeId: criteria.parcoursTypeId || null,
      geographicAreaListId: criteria.geographicAreaListId || null,
    });

  /**
   * Reads only name, birthDay, sex, page and limit; other criteria have no effect. The order is
   * fixed to LastUpdateDate with ascending 0, whatever the caller gives.
   */
  searchPatientsMobile = (criteria: PatientSearchCriteria) =>
    search('patient_searchPatientsMobile', {
      name: readName(criteria.name),
      birthDate: criteria.birthDay || '',
      sex: criteria.sex || '',
      page: criteria.page || 1,
      limit: criteria.limit || 10,
      ascending: 0,
      orderBy: 'LastUpdateDate',
    });

  /** Loads a patient. An answer without `Id` means that there is none to show. */
  searchPatientById = (patientId: Id, connectedUserId: Id | null | undefined) =>
    coordinationCall<Patient | null>('GET', 'patient_searchPatientsById', { patientId, connectedUserId });

  /**
   * Unlike the two paged searches, this takes no page or limit.
   */
  searchPatientByName = (query: string, isWorkListSearch = false) =>
    listCall<Patient>('GET', 'patient_searchPatientsByName', { query: readName(query), isWorkListSearch });

  GetHabilitationsForPatient = (patientId: Id) =>
    listCall<Habilitation>('GET', 'patient_habilitationsForPatient', { patientId });

  GetMedicalThemesForPatient = (patientId: Id) =>
    listCall<MedicalTheme>('GET', 'patient_getMedicalThemes', { patientId });

  /**
   * The optional account is handed on to listCall; the other methods of this class take none.
   */
  GetPatientSteps = (patientId: Id, account?: AccountId | null) =>
    listCall<PatientStep>('GET', 'patient_getPatientSteps', { patientId }, account);

  GetPatientStep = (patientStepId: Id) =>
    coordinationCall<PatientStep>('GET', 'patient_getPatientStep', { patientStepId });

  /**
   * Takes the id of a single form, despite the plural.
   */
  DeletePatientSteps = (patientStepId: Id) => coordinationCall('GET', 'step_deleteStep', { patientStepId });

  /**
   * If includeMetadata is left out, it is undefined in the parameters, not false.
   */
  GetPatientDocuments = (patientId: Id, includeMetadata?: boolean) =>
    listCall<Attachment>('GET', 'patient_getAttachments', { patientId, includeMetadata });

  GetAttachmentLightByPatientIdAndFileKey = (patientId: Id, fileKey: string) =>
    coordinationCall<Attachment>('GET', 'patient_getAttachmentLightByPatientIdAndFileKey', { patientId, fileKey });

  GetAttachmentLightInfosByPatientIdAndFileKey = (patientId: Id, fileKey: string) =>
    coordinationCall<Attachment>('GET', 'patient_getAttachmentLightInfosByPatientIdAndFileKey', { patientId, fileKey });

  /**
   * The capitals in PatientId and UserId are those of the request's fields, since shorthand takes
   * the names over.
   */
  addPatientToFavorites = (PatientId: Id, UserId: Id) =>
    coordinationCall('POST', 'patient_addFavorite', { PatientId, UserId });

  removePatientFromFavorites = (PatientId: Id, UserId: Id) =>
    coordinationCall('POST', 'patient_removeFavorite', { PatientId, UserId });

  GetGeographicAreasByConnectedUser = () => listCall<GeographicArea>('GET', 'admin_getGeographicArea');
}
