import type { Stored } from './sparse.types';
import type { StepType } from './StepTypeService.types';

/** Groups kinds of forms. Some answers use the second name of each pair. */
export interface MedicalTheme extends Stored<{ Label: string; Color: string; StepTypes: StepType[] }> {
  /** "fa-" and the name of an icon. */
  Icon?: string | null;
  IconLabel?: string | null;
  ChildThemes?: MedicalTheme[] | null;
  ChildMedicalThemes?: MedicalTheme[] | null;
}
