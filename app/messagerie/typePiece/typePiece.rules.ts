import type { TypePieceNode } from '@/annuaire/nomenclature/nomenclature.rules';
import { isSameId } from '@/core/ids';

const fold = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');

export const labelOf = ({ label, libelle, nom }: TypePieceNode): string => label || libelle || nom || '';

/** A type used lately doesn't say its category; unlike a category it has no list of children. */
export const isType = ({ idCategorie, children }: TypePieceNode): boolean => idCategorie !== undefined || !children;

/** The nodes that match, at any depth; one that matches stands for all below it. */
export function filterNodes(nodes: TypePieceNode[], text: string): TypePieceNode[] {
  const wanted = fold(text);
  const walk = (level: TypePieceNode[]): TypePieceNode[] =>
    level.flatMap((node) => (fold(labelOf(node)).includes(wanted) ? node : walk(node.children ?? [])));
  const found = walk(nodes);
  // A type used lately is found twice: the later one, of its category, knows its sub-types.
  const comesAgain = (node: TypePieceNode, index: number) =>
    isType(node) && found.slice(index + 1).some((other) => isType(other) && isSameId(other.id, node.id));
  return found.filter((node, index) => !comesAgain(node, index));
}
