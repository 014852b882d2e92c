import type { Id, OwnId } from '@/core/ids';
import { type Load, useLoad } from '@/ui/load/useLoad';
import type { PickerItem } from '@/ui/pickers/entries';
import { HabilitationService } from '../services/HabilitationService';
import { MedicalThemesService } from '../services/MedicalThemesService';
import { SearchService } from '../services/SearchService';

interface Entry {
  Id?: Id | null;
  DisplayName?: string | null;
  Label?: string | null;
  Libelle?: string | null;
}

const IDENTITY_STATUSES: PickerItem[] = [
  { Label: 'Provisoire', Value: 'PROV' },
  { Label: 'Valide', Value: 'VALIDE' },
  { Label: 'Homonyme', Value: 'HOMONYME' },
  { Label: 'Douteux', Value: 'DOUTEUX' },
];

const toItem = ({ Id, DisplayName, Label, Libelle }: Entry): PickerItem => ({
  Label: DisplayName || Label || Libelle || '',
  Value: Id ?? '',
});

/** Loads a list of choices. If that fails it stays empty, and the other criteria can still be used. */
const useOptions = (name: string, ask: () => Promise<readonly Entry[] | null | undefined>): Load<PickerItem[]> =>
  useLoad({ name, ask: async () => ((await ask()) ?? []).map(toItem), isQuiet: true });

/** The choices of the filter dialog, by field. `retry` is missing unless some couldn't be loaded. */
export function useFilterOptions(userId: OwnId) {
  const search = new SearchService();
  const loads = {
    medicalThemeId: useOptions(
      'getMedicalThemes',
      async () => (await new MedicalThemesService().getMainMedicalThemes()).data,
    ),
    centerId: useOptions(
      'getOrganizations',
      async () => (await search.GetUserInformations(userId)).data.UserOrganizations,
    ),
    centreSoinsUserId: useOptions('getStructuresDelegantes', async () => (await search.GetStructuresDelegantes()).data),
    statusTypeId: useOptions('getStatusDossier', async () => (await search.GetStatusDossier()).data),
    patientHabilitationRoleId: useOptions(
      'getHabilitationRoles',
      async () => (await new HabilitationService().GetHabilitationRoles()).data,
    ),
  };
  const failed = Object.values(loads).filter(({ status }) => status === 'failed');
  return {
    options: { ...loads, identityStatus: { value: IDENTITY_STATUSES } },
    retry: failed.length > 0 ? () => failed.forEach(({ reload }) => reload()) : undefined,
  };
}

export type FilterOptions = ReturnType<typeof useFilterOptions>['options'];
