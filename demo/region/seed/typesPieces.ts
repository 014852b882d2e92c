import type { TypePiece } from '@/api/v2/ConfigClient';
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { EditionCode } from '@/core/config/types';
import { EDITIONS } from './seed';

interface KnownType extends TypePiece {
  id: number;
  /** The identifier of the parent type, for a sub-type. */
  idPere?: number;
}

const COMMON: KnownType[] = [
  { id: 1, nom: 'Compte rendu de consultation', categorie: 'Comptes rendus' },
  { id: 2, nom: 'Compte rendu d’hospitalisation', categorie: 'Comptes rendus' },
  { id: 3, nom: 'Résultat de biologie', categorie: 'Résultats' },
  { id: 4, nom: 'Compte rendu d’imagerie', categorie: 'Résultats' },
  { id: 5, nom: 'Ordonnance', categorie: 'Prescriptions' },
  { id: 6, nom: 'Convocation', categorie: 'Administratif' },
  { id: 7, nom: 'Lettre de liaison', categorie: 'Courriers' },
  { id: 8, nom: 'Courrier au patient', categorie: 'Courriers' },
  { id: 9, nom: 'Échographie', categorie: 'Résultats', idPere: 4 },
  { id: 10, nom: 'Radiographie', categorie: 'Résultats', idPere: 4 },
];

/** The types that every account has used lately. */
export const RECENTS_AT_START = [7, 5];

/** The types of documents. Three of them have other numbers in each edition. */
export function typesPiecesOf(edition: EditionCode): KnownType[] {
  const ids = ENVIRONMENTS[edition].INT().envConstant;
  return [
    ...COMMON,
    { id: ids.ID_TYPE_PIECE_IMAGE, nom: 'Photographie', categorie: 'Autres' },
    { id: ids.ID_TYPE_PIECE_AUTRE_DOCUMENT, nom: 'Autre document', categorie: 'Autres' },
    { id: ids.ID_TYPE_PIECE_SYNTHESE, nom: 'Synthèse de conversation', categorie: 'Comptes rendus' },
  ];
}

export const categoriesOf = (edition: EditionCode) =>
  [...new Set(typesPiecesOf(edition).map(({ categorie }) => categorie))].map((libelle, index) => ({
    id: index + 1,
    libelle,
  }));

const NAMES = new Map(EDITIONS.flatMap(typesPiecesOf).map(({ id, nom }) => [id, nom]));

/** The name of a type. No number stands for different types in two editions. */
export const nameTypePiece = (id: number): string | undefined => NAMES.get(id);
