import type { PsGroupeSuggestion } from '@/api/professionnel.types';
import type { ListesPs, Personne } from '../lists/listes.rules';
import { getIdTechPs } from '../presence/presence.rules';

export const MAX_RESULTS_RECHERCHE_PS = 20;
const FOLDED_ROWS = 3;

export type Section = 'professionnels' | 'services' | 'groupes';

export type Row =
  { kind: 'entry'; key: string; ps: Personne } | { kind: 'groupe'; key: string; groupe: PsGroupeSuggestion };

export type Item =
  | Row
  | { kind: 'header'; key: string; section: Section; isAtLimit: boolean }
  | { kind: 'footer'; key: string; section: Section; isEmpty: boolean; canFold: boolean };

/**
 * The sections to show. A section is left out only if the server has sent an empty list for it; a missing list doesn't
 * count as empty.
 */
export function getFilledSections(listes: ListesPs, hasGroupes: boolean): Section[] {
  const lists = {
    professionnels: listes.personnePhysiqueSuggestions,
    services: listes.serviceSuggestions,
    groupes: hasGroupes ? listes.groupeSuggestions : [],
  };
  return (Object.keys(lists) as Section[]).filter((section) => lists[section]?.length !== 0);
}

function getRows(listes: ListesPs, section: Section): Row[] {
  if (section === 'groupes') {
    return (listes.groupeSuggestions ?? []).map((groupe, index) => ({
      kind: 'groupe',
      key: `groupe ${index} ${groupe.nom}`,
      groupe,
    }));
  }
  const entries: Personne[] =
    (section === 'services' ? listes.serviceSuggestions : listes.personnePhysiqueSuggestions) ?? [];
  const keys = new Set<string>();
  return entries.map((ps, index) => {
    // A person is listed once for each place of work. Some answers don't name the place: the keys
    // must differ all the same.
    const own = [section, getIdTechPs(ps), ps.idExercice, ps.identifiant].join(' ');
    const key = keys.has(own) ? `${own} ${index}` : own;
    keys.add(key);
    return { kind: 'entry', key, ps };
  });
}

interface Layout {
  sections: Section[];
  /** The section that is shown without title and footer. */
  bare?: Section;
  filled: Section[];
  unfolded: Record<Section, boolean>;
}

/** The items of the list, from top to bottom. */
export function getItems(listes: ListesPs, { sections, bare, filled, unfolded }: Layout): Item[] {
  return sections.flatMap((section): Item[] => {
    const rows = getRows(listes, section);
    const shown = unfolded[section] ? rows : rows.slice(0, FOLDED_ROWS);
    if (section === bare) return shown;
    const canFold = rows.length > FOLDED_ROWS && filled.length > 1;
    const isAtLimit = listes.isCut || rows.length >= MAX_RESULTS_RECHERCHE_PS;
    return [
      { kind: 'header', key: `header ${section}`, section, isAtLimit },
      ...shown,
      { kind: 'footer', key: `footer ${section}`, section, isEmpty: !filled.includes(section), canFold },
    ];
  });
}
