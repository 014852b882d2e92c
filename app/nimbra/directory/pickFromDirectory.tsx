import type { ReactElement } from 'react';
import { Text } from 'react-native';

import { answered } from '@/core/answers';
import { getOrganisationLabel } from '@/core/config/featureSwitchboard';
import type { Id } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import type { FabEntry } from '@/ui/fab/DialEntry';
import type { GlyphName } from '@/ui/icons/Glyph';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { getElementLabel, type SelectableElement } from '@/ui/list/selection';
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
  icon: GlyphName;
  getCriterias: () => SearchCriteria[];
  search: (criterias: readonly SearchCriteria[]) => Promise<DirectoryEntry[] | undefined>;
  describe?: (entry: DirectoryEntry) => string | undefined;
  pick: (entry: DirectoryEntry, account: Id | null) => Promise<User>;
}

const annuaire = new AnnuaireService();

async function getStructureChoices() {
  const { data } = await new UserService().GetAllActiveUsers();
  return data
    .filter(({ IsPersonneMorale }) => IsPersonneMorale)
    .map(({ FullName, ExternalId, Id }) => ({ Label: FullName, Value: ExternalId || Id }));
}

const CATEGORY_TYPES: Record<string, number | undefined> = { categorieETBS: 1, categorieUO: 2 };

/** The criteria of a search for structures. Their pickers load the categories by themselves. */
export const getStructureCriterias = (): SearchCriteria[] =>
  getSearchStructuresCriterias([], []).map((criteria) => {
    const type = CATEGORY_TYPES[criteria.value ?? ''];
    if (!type) return criteria;
    const loadList = async () =>
      (await annuaire.GetAllCategoriesByType(type)).map((Label) => ({ Label, Value: Label }));
    return { ...criteria, loadList };
  });

/** Makes a search by name among the platform's accounts. */
const amongAccounts = (isPersonneMorale: boolean, getPlaceholder: () => string) => ({
  getCriterias: () => [{ type: 'input', value: 'nom', placeholder: getPlaceholder() }],
  search: async ([name]: readonly SearchCriteria[]) =>
    (await annuaire.PickUserByDisplayNames({ query: readText(name), isPersonneMorale })) as DirectoryEntry[],
  pick: async (entry: DirectoryEntry) => entry as User,
});

const SOURCES = {
  professionnels: {
    icon: 'user-md',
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
    icon: 'user-md',
    getCriterias: () => [
      { type: 'input', value: 'nom', placeholder: 'Rechercher un nom' },
      { type: 'input', value: 'villeCp', placeholder: 'Ville/Code postal' },
      { type: 'pickerProSpe' },
    ],
    search: searchProfessionnelsAsUsersByCriterias,
    describe: generateSpecialiteAndLocationPs,
    pick: (entry, account) => annuaire.PickUser({ ...entry, IsFromExternalBase: true } as DirectoryEntry, account),
  },
  structures: {
    icon: 'hospital',
    getCriterias: getStructureCriterias,
    search: SearchStructuresAsUsersByCriterias,
    describe: ({ StructureType }) => structureTypes.find(({ key }) => key === StructureType)?.value,
    pick: (entry, account) => annuaire.PickPersonneMorale(entry, true, account),
  },
  structuresLocales: {
    icon: 'hospital',
    ...amongAccounts(true, () => `Nom de la ${getOrganisationLabel()}`),
    pick: annuaire.PickUser,
  },
  comptesProfessionnels: { icon: 'user-md', ...amongAccounts(false, () => 'Rechercher un professionnel') },
  comptesStructures: { icon: 'users', ...amongAccounts(true, () => 'Nom de la structure') },
} satisfies Record<string, Source>;

/** One chosen entry, for a caller that handles them one by one. */
export interface DirectoryChoice {
  name: string;
  /** Gets the account on the platform, in the name of `account`. */
  pick: (account: Id | null) => Promise<User>;
}

interface DirectoryRequest {
  among: keyof typeof SOURCES;
  title?: string;
  /** Whether several entries can be chosen; true by default. */
  multiselect?: boolean;
  /** Tells which entries not to offer, for instance those that the caller already has. */
  isLeftOut?: (entry: DirectoryEntry) => boolean;
  /** Draws the details of an opened line, in place of the usual card. */
  renderDetails?: (entry: DirectoryEntry) => ReactElement;
  /**
   * Accounts that are selected at the start. They are given back unchanged unless they are deselected. With them, the
   * choice may also end up empty.
   */
  kept?: readonly User[];
  /**
   * Called with the choice. A directory entry isn't an account yet: `pick` gets the accounts from the platform, in
   * order, and rejects if one of them fails. Call it in the `send` of a submission.
   */
  onChosen: (pick: () => Promise<User[]>, choices: DirectoryChoice[]) => unknown;
}

const renderCard = (entry: DirectoryEntry) =>
  entry.Adresses?.length || entry.UserAddresses?.length || entry.HasRelations ? (
    <InfosPsComponent dataSearch={entry} />
  ) : (
    <Text>Aucune information à afficher</Text>
  );

/**
 * Opens the selectable list with a search in the regional directory. It opens at once and loads the
 * choices of its pickers later.
 */
export function pickFromDirectory(request: DirectoryRequest): void {
  const { among, title, multiselect = true, isLeftOut, renderDetails = renderCard, kept, onChosen } = request;
  const { getCriterias, search, describe, pick }: Source = SOURCES[among];

  const toChoice = ({ entry }: { entry: DirectoryEntry }): DirectoryChoice => ({
    name: getElementLabel(entry),
    async pick(account) {
      const user = kept?.find((one) => one === entry) ?? (await pick(entry, account));
      if (!user?.Id) throw new Error('The platform gives no account for this entry.');
      return user;
    },
  });

  openSelectableList<SelectableElement & { entry: DirectoryEntry }>({
    title,
    multiselect,
    alreadySelectedList: kept?.map((entry) => ({ ...entry, entry: entry as DirectoryEntry })),
    canSendEmptyList: kept !== undefined,
    search: true,
    searchCriterias: getCriterias(),
    searchFunction: async (criterias: SearchCriteria | SearchCriteria[]) =>
      answered(await search([criterias].flat()))
        .filter((entry) => !isLeftOut?.(entry))
        // The untouched entry is kept beside the shown one: the platform wants it back exactly as it sent it.
        .map((entry) => ({ ...entry, Details: describe?.(entry), entry })),
    leftIcon: ({ entry }) => <IconPsActifComponent user={entry} />,
    openedRender: ({ entry }) => renderDetails(entry),
    validateFunction: (chosen) => {
      const choices = chosen.map(toChoice);
      onChosen(() => pickAll(choices), choices);
    },
  });
}

async function pickAll(choices: readonly DirectoryChoice[]): Promise<User[]> {
  const { idTechPsIdentifie: account } = store.getState().userConnectionInfos;
  const users: User[] = [];
  for (const choice of choices) users.push(await choice.pick(account));
  return users;
}

/** The searches of a menu for adding somebody. An entry that is false is left out. */
export type DirectoryMenu = ((Omit<DirectoryRequest, 'onChosen'> & { text: string }) | false)[];

export const toDirectoryMenu = (menu: DirectoryMenu, onChosen: DirectoryRequest['onChosen']): FabEntry[] =>
  menu
    .filter((search) => search !== false)
    .map(({ text, ...request }) => ({
      text,
      iconName: SOURCES[request.among].icon,
      onPressFunction: () => pickFromDirectory({ ...request, onChosen }),
    }));
