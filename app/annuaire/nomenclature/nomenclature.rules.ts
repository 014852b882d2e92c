import type { TypePieceRecent } from '@/api/v1/ProfessionnelClient.types';
import { treeify } from '@/core/helpers/treeify';
import { type Id, isSameId } from '@/core/ids';

export interface CategoriePiece {
  id: Id;
  libelle: string;
}

export interface TypePiece {
  id: Id;
  idPere?: Id | null;
  idCategorie: Id;
  nom: string;
}

/** A category, a type, or the group of types used lately. A type without sub-types has no children. */
export interface TypePieceNode extends Partial<CategoriePiece & TypePiece> {
  label: string;
  children?: TypePieceNode[];
}

export interface Profession {
  IdProfession: Id;
  Nom: string;
  /** Whether this profession is one of organisations. */
  EstMorale?: boolean;
}

export interface Specialite {
  IdSpecialite: Id;
  IdProfession: Id;
  Nom: string;
}

interface ProfessionHeading {
  IdProfession: -1;
  Nom: string;
  filterMorales: boolean;
}

export type ProfessionEntry = ProfessionHeading | Profession | Specialite;

const withLabel = <Type extends { nom: string }>(type: Type) => ({ ...type, label: type.nom });

/** The tree of types: those used lately by the account, then all by category. */
export function buildTypesPiecesTree(
  categories: CategoriePiece[],
  types: TypePiece[],
  recents: TypePieceRecent[],
): TypePieceNode[] {
  const roots = treeify(types.map(withLabel));
  const tree: TypePieceNode[] = categories.map((categorie) => ({
    ...categorie,
    label: categorie.libelle,
    children: roots.filter(({ idCategorie }) => isSameId(idCategorie, categorie.id)),
  }));
  if (recents.length === 0) return tree;
  // The server doesn't tell the category of a type used lately, but the patient's record needs it.
  const withCategorie = (recent: TypePieceRecent) => ({
    idCategorie: types.find(({ id }) => isSameId(id, recent.id))?.idCategorie,
    ...withLabel(recent),
  });
  return [{ label: 'Derniers types utilisés', children: recents.map(withCategorie) }, ...tree];
}

function buildSection(professions: Profession[], specialites: Specialite[], filterMorales: boolean): ProfessionEntry[] {
  const Nom = filterMorales ? 'Personnes morales' : 'Personnes physiques';
  const entries = professions
    .filter(({ EstMorale }) => EstMorale === filterMorales)
    .flatMap((profession) => [
      profession,
      ...specialites.filter(({ IdProfession }) => isSameId(IdProfession, profession.IdProfession)),
    ]);
  return [{ Nom, filterMorales, IdProfession: -1 }, ...entries];
}

/** Lists each profession before its specialities: for persons, for organisations, or for both in this order. */
export function buildProfessions(
  professions: Profession[],
  specialites: Specialite[],
  filterMorales?: boolean | null,
): ProfessionEntry[] {
  const sections = typeof filterMorales === 'boolean' ? [filterMorales] : [false, true];
  return sections.flatMap((isMorale) => buildSection(professions, specialites, isMorale));
}
