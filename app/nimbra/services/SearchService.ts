/*
 * Saves, lists and deletes patient search filters, and loads user details, structures and status
 * types. Criteria are first mapped to the web application's field names, then stored as JSON text.
 * Requests about the user's filters and details use ownCall or ownListCall; the two general lists
 * use listCall.
 */
import { readName } from '@/core/helpers/typed';
import type { Id, OwnId } from '@/core/ids';
import { listCall, ownCall, ownListCall } from './coordinationClient';
import type { PatientStatusType } from './PatientStatusService.types';
import type {
  FilterCriteria,
  StructureDelegante,
  UserInformations,
  UserSearchFilter,
  WebFilter,
} from './SearchService.types';

// The platform's web application searches with these texts as they are stored.
const toWebFilter = (criteria: FilterCriteria): WebFilter => ({
  LastName: readName(criteria.lastName),
  FirstName: readName(criteria.firstName),
  BirthDate: criteria.birthdate || null,
  Sexe: criteria.sex || '',
  PatientThemeSelected: criteria.medicalThemeId || null,
  CenterId: criteria.centerId || null,
  CentreSoinsPersMoraleId: criteria.centreSoinsUserId || null,
  StatusTypeId: criteria.statusTypeId || null,
  IdentityStatus: criteria.identityStatus || null,
  PatientHabilitationRoleId: criteria.patientHabilitationRoleId || null,
  ProfessionalName: readName(criteria.professionalName),
  ShowOnlyAlerts: criteria.showOnlyAlerts || false,
  ShowOnlyFavorites: criteria.showOnlyFavorites || false,
  ShowArchivedOnly: criteria.showOnlyArchivedPatients || false,
  RegionalId: '',
  ExternalId: '',
});

/** The connected professional's saved filters of the patient search, and the choices that its dialog offers. */
export class SearchService {
  GetUserSearchFilters = (userId: OwnId) => ownListCall<UserSearchFilter>('GET', 'user_getSearchFilters', { userId });

  /**
   * The filter is stored as text, including the empty values that toWebFilter writes: a missing
   * sex becomes '', a missing centerId null. Without a user id 0 is sent, and without a name an
   * empty text.
   */
  CreateFilter = (userId: OwnId | null | undefined, criteria: FilterCriteria, isDefault?: boolean, name?: string) =>
    ownCall('POST', 'user_createUserFilter', {
      content: JSON.stringify(toWebFilter(criteria)),
      isDefault: isDefault || false,
      name: name || '',
      userId: userId || 0,
    });

  DeleteSearchFilter = (filterId: Id) => ownCall('POST', 'user_deleteSearchFilter', { filterId });

  /**
   * Sends only the two ids and none of the filter's content, so the filter must already have been
   * created.
   */
  UpdateDefaultFilter = (userId: OwnId, filterId: Id) =>
    ownCall('POST', 'user_updateDefaultFilter', { userId, filterId });

  GetUserInformations = (userId: OwnId) => ownCall<UserInformations>('GET', 'user_getInformations', { userId });

  GetStructuresDelegantes = () => listCall<StructureDelegante>('GET', 'admin_getStructuresDelegantes');

  /**
   * Gives the same type of item as getAllEnabledPatientStatusTypes in PatientStatusService, but
   * from another endpoint.
   */
  GetStatusDossier = () => listCall<PatientStatusType>('GET', 'patient_getStatusType');
}
