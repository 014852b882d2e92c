import { Dimensions } from 'react-native';

import { getOrganisationLabel } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { readName } from '@/core/helpers/typed';
import type { Id } from '@/core/ids';
import { describeError, logWarning } from '@/platform/log';
import type { SearchCriteria } from '@/ui/list/criterias';
import type { PickerItem } from '@/ui/pickers/entries';
import { AnnuaireService } from './AnnuaireService';
import type { AnnuaireProfessionnel, AnnuaireStructure, StructureCriteria } from './AnnuaireService.types';

const NO_CRITERION = 'Veuillez entrer au moins un critère pour lancer la recherche';
const NO_TYPE = 'Veuillez sélectionner au moins un type de structure';
const FAILED =
  "Une erreur a été détectée, la recherche n'a pas pu aboutir. Veuillez réessayer ultérieurement ou avec des paramètres différents.";

const SHORTEST_NAME = 3;
/** The assumed width of a letter, in points: the line is cut to the width of the window. */
const POINTS_A_LETTER = 11;

type Criterias = readonly SearchCriteria[];

/** The value of the search criterion "pickerProSpe". */
export interface MetierCriteria {
  professionId?: Id | null;
  specialityId?: Id | null;
}

const dataOf = (criterias: Criterias, name: string) => criterias.find(({ value }) => value === name)?.data;
const textOf = (criterias: Criterias, name: string) => readName(String(dataOf(criterias, name) ?? ''));

function refuse(message: string): never[] {
  showToast(message);
  return [];
}

/**
 * Searches for professionals, for the selectable list. It tells the person itself why nobody was found, and gives
 * undefined after a failure.
 */
export async function searchProfessionnelsAsUsersByCriterias(
  criterias: Criterias,
): Promise<AnnuaireProfessionnel[] | undefined> {
  const metier = criterias.find(({ type }) => type === 'pickerProSpe')?.data as MetierCriteria | undefined;
  const asked = {
    villeOuCP: textOf(criterias, 'villeCp'),
    nomPrenom: textOf(criterias, 'nom'),
    siteIdNat: textOf(criterias, 'structure'),
    professionId: metier?.professionId ?? '',
    specialiteId: metier?.specialityId ?? '',
  };
  if (Object.values(asked).every((value) => value === '')) return refuse(NO_CRITERION);
  return new AnnuaireService().SearchProfessionnelsAsUsersByCriterias(asked).catch(() => {
    showToast(FAILED);
    return undefined;
  });
}

/**
 * Reads the criteria of a search for structures. If they aren't sufficient, it tells the person and gives undefined.
 */
export function readStructureCriterias(criterias: Criterias): StructureCriteria | undefined {
  const asked = {
    villeOuCP: textOf(criterias, 'villeCp'),
    nom: textOf(criterias, 'nom'),
    categorieETBS: textOf(criterias, 'categorieETBS'),
    categorieUO: textOf(criterias, 'categorieUO'),
    annuaire: '0',
    includeEstablishment: Boolean(dataOf(criterias, 'includeEstablishment')),
    includeUnitsAndServices: Boolean(dataOf(criterias, 'includeUnitsAndServices')),
  };
  const hasCriterion = asked.villeOuCP || asked.nom.length >= SHORTEST_NAME || asked.categorieETBS || asked.categorieUO;
  if (hasCriterion && (asked.includeEstablishment || asked.includeUnitsAndServices)) return asked;
  showToast(hasCriterion ? NO_TYPE : NO_CRITERION);
  return undefined;
}

/** Searches for organisations, for the selectable list. Gives undefined after a failure. */
export async function SearchStructuresAsUsersByCriterias(
  criterias: Criterias,
): Promise<AnnuaireStructure[] | undefined> {
  const asked = readStructureCriterias(criterias);
  if (!asked) return [];
  try {
    return await new AnnuaireService().SearchStructuresAsUsersByCriterias(asked);
  } catch (error) {
    logWarning('SearchStructuresAsUsersByCriterias', describeError(error));
    return undefined;
  }
}

export const getSearchStructuresCriterias = (
  categoriesETBS: readonly PickerItem[],
  categoriesUO: readonly PickerItem[],
): SearchCriteria[] => [
  { type: 'input', value: 'nom', placeholder: `Nom de la ${getOrganisationLabel()}` },
  { type: 'input', value: 'villeCp', placeholder: 'Ville/Code postal' },
  {
    type: 'switch',
    value: 'includeEstablishment',
    label: 'Inclure les établissements',
    defaultIsChecked: true,
    data: true,
  },
  {
    type: 'picker',
    value: 'categorieETBS',
    placeholder: "Catégories d'établissement",
    list: categoriesETBS,
    show: 'includeEstablishment',
  },
  { type: 'switch', value: 'includeUnitsAndServices', label: 'Inclure les unités/services', defaultIsChecked: false },
  {
    type: 'picker',
    value: 'categorieUO',
    placeholder: 'Unité / Service de prise en charge',
    list: categoriesUO,
    show: 'includeUnitsAndServices',
  },
];

const join = (separator: string, ...parts: (string | null | undefined)[]) =>
  parts.filter((part) => part?.trim()).join(separator);

/** Writes the second line of a professional: "Médecin - Cardiologie - Clinique du Port - Valbrume... + 2". */
export function generateSpecialiteAndLocationPs(entry: Partial<AnnuaireProfessionnel>): string {
  const metier = entry.ProfessionLabel && join(' - ', entry.ProfessionLabel, entry.SpecialityLabels);
  const [first, ...others] = entry.Adresses ?? [];
  if (!first) return join(' - ', metier, join(' ', entry.City, entry.Zip));
  const line = join(' - ', metier, first.NomSite, first.City);
  if (others.length === 0) return line;
  return `${line.slice(0, Math.floor(Dimensions.get('window').width / POINTS_A_LETTER))}... + ${others.length}`;
}
