import { type Id, isSameId } from '@/core/ids';
import type { FormRecord } from '../services/FormService.types';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import type { StepType } from '../services/StepTypeService.types';
import type { StepTypeRight } from '../user/rights';
import { isEditable } from './form.rules';

/** Whether a theme holds a type of form. The types of its sub-themes count only if it has none of its own. */
function holdsType({ StepTypes, ChildThemes, ChildMedicalThemes }: MedicalTheme, id: Id | null | undefined): boolean {
  if (StepTypes?.length) return StepTypes.some((type) => isSameId(type.Id, id));
  return (ChildThemes ?? ChildMedicalThemes ?? []).some((child) => holdsType(child, id));
}

/** Groups forms by the label of their top-level theme. A form without a theme is in no group. */
export function groupByTheme(forms: readonly FormRecord[], themes: readonly MedicalTheme[]): Map<string, FormRecord[]> {
  const groups = new Map(themes.map(({ Label }) => [Label ?? '', [] as FormRecord[]]));
  for (const form of forms) {
    const theme = themes.find((one) => holdsType(one, form.StepTypeId));
    if (theme) groups.get(theme.Label ?? '')?.push(form);
  }
  return groups;
}

export const canWriteType = (rights: readonly StepTypeRight[], id: Id | null | undefined): boolean =>
  rights.find(({ StepTypeId }) => isSameId(StepTypeId, id))?.CanWrite === true;

const ofType = (forms: readonly FormRecord[], { Id }: StepType) =>
  forms.filter(({ StepTypeId }) => isSameId(StepTypeId, Id));

/** The types of form that can be created for a theme. If it has sub-themes, only theirs are offered. */
export function getCreatableTypes(
  theme: MedicalTheme,
  rights: readonly StepTypeRight[],
  existing: readonly FormRecord[],
): StepType[] {
  return (theme.ChildThemes?.length ? theme.ChildThemes : [theme])
    .flatMap(({ StepTypes }) => StepTypes ?? [])
    .filter((type) => type.IsMobile && canWriteType(rights, type.Id))
    .filter((type) => !type.IsUnique || ofType(existing, type).length === 0);
}

export const isAlreadyRunning = (type: StepType, existing: readonly FormRecord[]): boolean =>
  Boolean(type.HasUniqueWorkflowInstance) && ofType(existing, type).some(isEditable);
