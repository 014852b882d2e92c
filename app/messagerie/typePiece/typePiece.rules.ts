import type { TypePieceNode } from '@/annuaire/nomenclature/nomenclature.rules';
import { textMatch } from '@/core/helpers/textMatch';
import { isSameId } from '@/core/ids';

export const labelOf = ({ label, libelle, nom }: TypePieceNode): string => label || libelle || nom || '';

/**
 * Whether a node is a type and not a category. Types used lately name no category, but only
 * categories have a list of children.
 */
export const isType = ({ idCategorie, children }: TypePieceNode): boolean => idCategorie !== undefined || !children;

/** All nodes whose name matches. Below a matching node the search stops. */
export function filterNodes(nodes: TypePieceNode[], text: string): TypePieceNode[] {
  const walk = (level: TypePieceNode[]): TypePieceNode[] =>
    level.flatMap((node) => (textMatch({ label: labelOf(node) }, text, 'label') ? node : walk(node.children ?? [])));
  const found = walk(nodes);
  // A type used lately is found twice. The later one, inside its category, is kept because it has sub-types.
  const comesAgain = (node: TypePieceNode, index: number) =>
    isType(node) && found.slice(index + 1).some((other) => isType(other) && isSameId(other.id, node.id));
  return found.filter((node, index) => !comesAgain(node, index));
}
