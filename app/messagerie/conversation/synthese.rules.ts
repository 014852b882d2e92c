import type { Echange } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';

export const isSynthese = ({ listeDocuments }: Echange, typePieceSynthese: Id[]): boolean =>
  typePieceSynthese.some((id) => isSameId(id, listeDocuments?.[0]?.idTypePiece));

/** Whether a message can be part of a synthesis: deleted ones and earlier syntheses can't. */
export const isSelectable = (echange: Echange, typePieceSynthese: Id[]): boolean =>
  !echange.isDeleted && !isSynthese(echange, typePieceSynthese);

/** All messages that can be part of a synthesis, ticked. */
export function getSelectableSyntheseMessages(echanges: Echange[], typePieceSynthese: Id[]): Record<string, true> {
  const selectable = echanges.filter((echange) => isSelectable(echange, typePieceSynthese));
  return Object.fromEntries(selectable.map(({ idEchange }) => [idEchange, true]));
}
