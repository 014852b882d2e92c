import type { Id } from '@/core/ids';
import { coordinationCall, listCall, withQuery } from './coordinationClient';
import type { MedicalTheme } from './MedicalThemesService.types';

/** The themes of the platform and those of a patient. */
export class MedicalThemesService {
  /** Turns "fa-heart-o" into "heart". The result may be empty, or a name that the icon font doesn't have. */
  getIconName = (icon: string | null | undefined): string => /fa-(.*?)(?:-o|$)/.exec(icon ?? '')?.[1] ?? '';

  getMainMedicalThemes = () => listCall<MedicalTheme>('GET', 'admin_getMedicalThemes');

  getMedicalThemeById = (themeId: Id) =>
    coordinationCall<MedicalTheme>('GET', withQuery('admin_getMedicalThemeById', { themeId }));

  getInactiveMedicalThemes = (patientId: Id) =>
    listCall<MedicalTheme>('GET', 'admin_getInactiveMedicalThemes', { patientId });

  addMedicalTheme = (patientId: Id, medicalThemeId: Id) =>
    coordinationCall('POST', 'patient_addMedicalTheme', { medicalThemeId, patientId });
}
