import type { Id } from '@/core/ids';
import type { ShareStatus } from '../services/AttachmentService.types';
import { coordinationCall, listCall } from '../services/coordinationClient';
import type { PatientNews, PatientNewsCategory } from '../services/NewsService.types';
import { type FilterGroup, getObjectFromFilter } from './newsFilters.rules';

/** The news of a record, and its liaison notebook. */
export class NewsService {
  /** Gives the first page or, with the date of an item, the page after it. */
  getNewsForPatient = (patientId: Id, startDate: string | null, filters: readonly FilterGroup[], isNotebook: boolean) =>
    listCall<PatientNews>('GET', startDate ? 'patient_loadMoreNews' : 'patient_patientNews', {
      patientId,
      ...getObjectFromFilter(filters, isNotebook),
      startDate: startDate ?? '',
      filterOnlyCahierLiaison: isNotebook,
    });

  getPatientNewsCategories = () => listCall<PatientNewsCategory>('GET', 'patient_getPatientNewsCategories');

  /** Creates a note that has only a text. */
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
