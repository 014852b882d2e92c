import type { Stored } from './sparse.types';
import type { StepType } from './StepTypeService.types';

/** A theme that groups kinds of forms. Where two fields mean the same, some answers use the second name. */
export interface MedicalTheme extends Stored<{ Label: string; Color: string; StepTypes: StepType[] }> {
  /** The name of an icon, with "fa-" before it. */
  Icon?: string | null;
  IconLabel?: string | null;
  ChildThemes?: MedicalTheme[] | null;
  ChildMedicalThemes?: MedicalTheme[] | null;
}
