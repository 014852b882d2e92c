import type { Id } from '@/core/ids';
import type { ShareStatus } from '../services/AttachmentService.types';
import { coordinationCall } from '../services/coordinationClient';
import type { PatientNews, PatientNewsCategory } from '../services/NewsService.types';
import { type FilterGroup, getObjectFromFilter } from './newsFilters.rules';

/** The journal of a record and its liaison notebook. */
export class NewsService {
  /** The first page, or the one that follows the item of this date. */
  getNewsForPatient = (patientId: Id, startDate: string | null, filters: readonly FilterGroup[], isNotebook: boolean) =>
    coordinationCall<PatientNews[]>('GET', startDate ? 'patient_loadMoreNews' : 'patient_patientNews', {
      patientId,
      ...getObjectFromFilter(filters, isNotebook),
      startDate: startDate ?? '',
      filterOnlyCahierLiaison: isNotebook,
    });

  getPatientNewsCategories = () => coordinationCall<PatientNewsCategory[]>('GET', 'patient_getPatientNewsCategories');

  /** A plain note has a text and nothing else. */
  createPatientNewsCahierLiaison = (
    patientId: Id,
    content: string,
    alertLevelValue?: number,
    categoryId?: Id,
    shareStatus?: ShareStatus,
    title?: string,
    sharingUsersIdList?: readonly Id[],
  ) =>
    coordinationCall('POST', 'patient_createPatientNewsCahierLiaison', {
      patientId,
      content,
      alertLevelValue,
      categoryId,
      shareStatus,
      title,
      sharingUsersIdList,
    });
}
