import type { Id, OwnId } from '@/core/ids';
import { useLoad } from '@/ui/load/useLoad';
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
function useOptions(name: string, ask: () => Promise<readonly Entry[] | null | undefined>): PickerItem[] {
  return useLoad({ name, ask: async () => (await ask())?.map(toItem), isQuiet: true }).value ?? [];
}

/** The choices of the filter dialog, by field. */
export function useFilterOptions(userId: OwnId) {
  const search = new SearchService();
  return {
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
    identityStatus: IDENTITY_STATUSES,
    patientHabilitationRoleId: useOptions(
      'getHabilitationRoles',
      async () => (await new HabilitationService().GetHabilitationRoles()).data,
    ),
  };
}

export type FilterOptions = ReturnType<typeof useFilterOptions>;
