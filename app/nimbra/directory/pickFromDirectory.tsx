import { answered } from '@/core/answers';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import type { SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import type { SelectableElement } from '@/ui/list/selection';
import { structureTypes } from '../patient/constants';
import {
  generateSpecialiteAndLocationPs,
  getSearchStructuresCriterias,
  searchProfessionnelsAsUsersByCriterias,
  SearchStructuresAsUsersByCriterias,
} from '../services/annuaireSearches';
import { AnnuaireService } from '../services/AnnuaireService';
import type { AnnuaireProfessionnel, AnnuaireStructure } from '../services/AnnuaireService.types';
import { UserService } from '../services/UserService';
import type { User } from '../user/user.types';
import { InfosPsComponent } from './InfosPsComponent';

export type DirectoryEntry = AnnuaireProfessionnel & AnnuaireStructure;

interface Source {
  getCriterias: () => SearchCriteria[];
  search: (criterias: readonly SearchCriteria[]) => Promise<DirectoryEntry[] | undefined>;
  describe: (entry: DirectoryEntry) => string | undefined;
  pick: (entry: DirectoryEntry) => Promise<User>;
}

const annuaire = new AnnuaireService();

async function getStructureChoices() {
  const { data } = await new UserService().GetAllActiveUsers();
  return data
    .filter(({ IsPersonneMorale }) => IsPersonneMorale)
    .map(({ FullName, ExternalId, Id }) => ({ Label: FullName, Value: ExternalId || Id }));
}

const CATEGORY_TYPES: Record<string, number | undefined> = { categorieETBS: 1, categorieUO: 2 };

/** The criteria of a search for structures, whose pickers load their categories themselves. */
export const getStructureCriterias = (): SearchCriteria[] =>
  getSearchStructuresCriterias([], []).map((criteria) => {
    const type = CATEGORY_TYPES[criteria.value ?? ''];
    if (!type) return criteria;
    const loadList = async () =>
      (await annuaire.GetAllCategoriesByType(type)).map((Label) => ({ Label, Value: Label }));
    return { ...criteria, loadList };
  });

const SOURCES = {
  professionnels: {
    getCriterias: () => [
      { type: 'input', value: 'nom', placeholder: "Rechercher via l'annuaire" },
      { type: 'input', value: 'villeCp', placeholder: 'Ville/Code postal' },
      { type: 'picker', value: 'structure', placeholder: 'Structure de coordination', loadList: getStructureChoices },
      { type: 'pickerProSpe' },
    ],
    search: searchProfessionnelsAsUsersByCriterias,
    describe: generateSpecialiteAndLocationPs,
    pick: annuaire.PickUser,
  },
  participants: {
    getCriterias: () => [
      { type: 'input', value: 'nom', placeholder: 'Rechercher un nom' },
      { type: 'input', value: 'villeCp', placeholder: 'Ville/Code postal' },
      { type: 'pickerProSpe' },
    ],
    search: searchProfessionnelsAsUsersByCriterias,
    describe: generateSpecialiteAndLocationPs,
    pick: (entry) => annuaire.PickUser({ ...entry, IsFromExternalBase: true } as DirectoryEntry),
  },
  structures: {
    getCriterias: getStructureCriterias,
    search: SearchStructuresAsUsersByCriterias,
    describe: ({ StructureType }) => structureTypes.find(({ key }) => key === StructureType)?.value,
    pick: (entry) => annuaire.PickPersonneMorale(entry, true),
  },
} satisfies Record<string, Source>;

interface DirectoryRequest {
  among: keyof typeof SOURCES;
  title?: string;
  /** Several choices, unless false. */
  multiselect?: boolean;
  /** For those whom the caller has already. */
  isLeftOut?: (entry: DirectoryEntry) => boolean;
  /** Accounts that start as chosen, and come back as they are unless unticked. With them, the choice may be empty. */
  kept?: readonly User[];
  /**
   * An entry of the directory is no account: `pick` asks the platform for the accounts of those chosen, in their
   * order, and fails as a whole. It belongs in the `send` of a submission, which covers the screen and reports.
   */
  onChosen: (pick: () => Promise<User[]>) => unknown;
}

/** Opens the list of choices on the regional directory, at once: its pickers fill afterwards. */
export function pickFromDirectory(request: DirectoryRequest): void {
  const { among, title, multiselect = true, isLeftOut, kept, onChosen } = request;
  const { getCriterias, search, describe, pick }: Source = SOURCES[among];

  const pickAll = async (chosen: { entry: DirectoryEntry }[]) => {
    const users: User[] = [];
    for (const { entry } of chosen) {
      const user = kept?.find((one) => one === entry) ?? (await pick(entry));
      if (!user?.Id) throw new Error('The platform gives no account for this entry.');
      users.push(user);
    }
    return users;
  };

  openSelectableList<SelectableElement & { entry: DirectoryEntry }>({
    title,
    multiselect,
    alreadySelectedList: kept?.map((entry) => ({ ...entry, entry: entry as DirectoryEntry })),
    canSendEmptyList: kept !== undefined,
    search: true,
    searchCriterias: getCriterias(),
    searchFunction: async (criterias: SearchCriteria[]) =>
      answered(await search(criterias))
        .filter((entry) => !isLeftOut?.(entry))
        // The platform wants the entry back as it sent it.
        .map((entry) => ({ ...entry, Details: describe(entry), entry })),
    leftIcon: ({ entry }) => <IconPsActifComponent user={entry} />,
    openedRender: ({ entry }) => <InfosPsComponent dataSearch={entry} />,
    validateFunction: (chosen) => void onChosen(() => pickAll(chosen)),
  });
}
