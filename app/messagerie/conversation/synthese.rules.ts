import type { Echange } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';

/** The messages that a synthesis may take, ticked: neither deleted ones nor earlier syntheses. */
export function getSelectableSyntheseMessages(echanges: Echange[], typePieceSynthese: Id[]): Record<string, true> {
  const selectable = echanges.filter(({ isDeleted, listeDocuments }) => {
    const typePiece = listeDocuments?.[0]?.idTypePiece;
    return !isDeleted && !typePieceSynthese.some((id) => isSameId(id, typePiece));
  });
  return Object.fromEntries(selectable.map(({ idEchange }) => [idEchange, true]));
}
