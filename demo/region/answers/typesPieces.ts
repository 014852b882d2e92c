/*
 * Answers requests for an edition's document types and for the types that an account used last.
 * The lists come from the seed at each request, while the recent types stand in the region's state
 * under the account's idTechPs. Until noteTypesUsed has stored some, readers get RECENTS_AT_START.
 */
import { NomenclatureClient } from '@/api/v1/NomenclatureClient';
import { ProfessionnelClient } from '@/api/v1/ProfessionnelClient';
import type { Region } from '../region';
import { categoriesOf, RECENTS_AT_START, typesPiecesOf } from '../seed/typesPieces';
import { type Answer, answer, readActing, type RegionRequest } from './types';

const MOST_RECENTS = 5;

const recentsOf = ({ state }: Region, idTechPs: string) => state.typesRecents.get(idTechPs) ?? RECENTS_AT_START;

export function noteTypesUsed(region: Region, idTechPs: string, ids: number[]): void {
  // The Set keeps the first place of an id, so a type used again moves to the front: 7 and 3 noted
  // over 3, 5, 8, 9, 2 give 7, 3, 5, 8, 9, and 2 drops out.
  const recents = new Set([...ids, ...recentsOf(region, idTechPs)]);
  region.state.typesRecents.set(idTechPs, [...recents].slice(0, MOST_RECENTS));
}

function listTypes({ edition }: RegionRequest) {
  const categories = categoriesOf(edition);
  return typesPiecesOf(edition).map(({ id, nom, categorie, idPere = null }) => ({
    id,
    nom,
    idPere,
    idCategorie: categories.find(({ libelle }) => libelle === categorie)?.id,
  }));
}

function listRecents(request: RegionRequest) {
  const types = typesPiecesOf(request.edition);
  // The outer loop runs over the recent ids to keep their order. An id that the edition doesn't
  // have adds nothing.
  return recentsOf(request.region, readActing(request).idTechPs).flatMap((recent) =>
    types.filter(({ id }) => id === recent).map(({ id, nom }) => ({ id, nom })),
  );
}

export const typesPiecesAnswers: Answer[] = [
  answer('securedServices', NomenclatureClient.operations.getAllCategoriesPiece, ({ edition }) =>
    categoriesOf(edition),
  ),
  answer('securedServices', NomenclatureClient.operations.getAllTypesPiece, listTypes),
  answer('securedServices', ProfessionnelClient.operations.getListeTypesPiecesRecents, listRecents),
];
