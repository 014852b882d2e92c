import type { Echange } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';

/** A synthesis takes neither deleted messages nor earlier syntheses. */
export const isSelectable = ({ isDeleted, listeDocuments }: Echange, typePieceSynthese: Id[]): boolean =>
  !isDeleted && !typePieceSynthese.some((id) => isSameId(id, listeDocuments?.[0]?.idTypePiece));

/** The messages that a synthesis may take, ticked. */
export function getSelectableSyntheseMessages(echanges: Echange[], typePieceSynthese: Id[]): Record<string, true> {
  const selectable = echanges.filter((echange) => isSelectable(echange, typePieceSynthese));
  return Object.fromEntries(selectable.map(({ idEchange }) => [idEchange, true]));
}
