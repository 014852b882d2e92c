import { newsFilterWithCahierLiaison, newsFilterWithoutCahierLiaison } from '../patient/constants';

export interface FilterGroup {
  Title: string;
  Filters: readonly { label: string; id: number; selected: boolean; icon: FilterIcon; color: string }[];
}

type FilterIcon = (typeof newsFilterWithCahierLiaison)[number]['Filters'][number]['icon'];

/** The table of filters, for the notebook or for the news, with the selected ones marked. */
export function getFilterTable(isNotebook: boolean, selectedIds: readonly number[]): FilterGroup[] {
  const table: readonly FilterGroup[] = isNotebook ? newsFilterWithCahierLiaison : newsFilterWithoutCahierLiaison;
  return table.map(({ Title, Filters }) => ({
    Title,
    Filters: Filters.map((entry) => ({ ...entry, selected: selectedIds.includes(entry.id) })),
  }));
}

const selectedOf = (group?: FilterGroup) => group?.Filters.filter(({ selected }) => selected) ?? [];

/** The selected filters as the platform's search expects them. An empty list filters nothing. */
export const getObjectFromFilter = ([importance, sharing]: readonly FilterGroup[], isNotebook: boolean) => ({
  alertFilter: selectedOf(importance).map(({ id }) => id),
  shareStatusFilter: isNotebook ? selectedOf(sharing).map(({ label }) => label) : [],
  startDate: '',
  categoryId: '',
});
