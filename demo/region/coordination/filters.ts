/*
 * Seeds the saved patient searches of each place, owned by its 'medecin' account, with the
 * criteria kept as text.
 */
import type { WebFilter } from '@/nimbra/services/SearchService.types';
import { nextId, recordsOf } from './records';
import { knownUser } from './users';

export interface SavedFilter {
  Id: number;
  Name: string;
  IsDefault: boolean;
  /**
   * This is JSON text that may fail to parse, as with the third seeded filter, so a reader has to
   * handle that.
   */
  Content: string;
  owner: string;
}

const write = (filter: WebFilter) => JSON.stringify(filter);

/** The saved filters of the patient search. At first none of them is the default. */
export const filtersOf = recordsOf((place): SavedFilter[] =>
  [
    { Name: 'Mes favoris', Content: write({ ShowOnlyFavorites: true }) },
    { Name: 'Patientes diabétiques', Content: write({ Sexe: 'F', PatientThemeSelected: 3 }) },
    { Name: 'Ancien filtre', Content: '{"LastName":' },
  ].map((filter) => ({ ...filter, Id: nextId(place), IsDefault: false, owner: knownUser(place, 'medecin').idTechPs })),
);
