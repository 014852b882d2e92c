import { type Id, isSameId } from '@/core/ids';
import { isDenied } from '@/core/answers';
import { markReadOnly } from '../answers/answers.rules';
import { FormService } from '../services/FormService';
import type { OfflineFormTemplate } from '../services/FormService.types';
import { MedicalThemesService } from '../services/MedicalThemesService';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import { KEYS, readEntry, writeEntry } from './offlineEntries';

/** Asks for all themes but those that the platform lists and then refuses. */
async function askThemes(): Promise<MedicalTheme[]> {
  const service = new MedicalThemesService();
  const { data } = await service.getMainMedicalThemes();
  const askTheme = ({ Id }: MedicalTheme) =>
    service.getMedicalThemeById(Id).then(
      (answer) => [answer.data],
      (error: unknown) => {
        if (isDenied(error)) return [];
        throw error;
      },
    );
  return (await Promise.all(data.map(askTheme))).flat();
}

/** Saves the platform's blank forms on the device. The platform marks them as read-only, the device as writable. */
export async function saveFormTemplatesForOfflineMode(): Promise<void> {
  const [{ data }, themes] = await Promise.all([new FormService().getAllPatientStepTemplateOffline(), askThemes()]);
  const templates = data.map((template) => ({
    ...template,
    WorkflowInstance: template.WorkflowInstance && markReadOnly(template.WorkflowInstance, false),
  }));
  await writeEntry(KEYS.templates, templates);
  await writeEntry(KEYS.themes, themes);
}

export const readSavedThemes = async () => (await readEntry<MedicalTheme[]>(KEYS.themes)) ?? [];

export async function findSavedTemplate(stepTypeId: Id | null | undefined): Promise<OfflineFormTemplate | undefined> {
  const templates = await readEntry<OfflineFormTemplate[]>(KEYS.templates);
  return templates?.find(({ AppStepType }) => isSameId(AppStepType?.Id, stepTypeId));
}
