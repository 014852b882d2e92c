import type { ConversationLight } from '@/api/conversation.types';
import { showToast } from '@/core/GenericFunctions';
import type { AppThunk } from '@/core/store/storeReference';
import type { GlyphName } from '@/ui/icons/Glyph';
import { changeStatutArchiverConversation, marquerCommeLuNonLu } from '../../boites/statutActions';
import type { Direction } from './useSwipe';

export interface RowGesture {
  icon: GlyphName;
  /** On the panel, one below the other. */
  lines: string[];
  run: () => AppThunk;
}

/** What drawing a row aside does. The list changes at once; whether the server agrees is told later. */
export function getRowGesture(row: ConversationLight, direction: Direction): RowGesture {
  const { archivee, estLue } = row;
  if (direction === 'right') {
    return {
      icon: archivee ? 'inbox' : 'archive',
      lines: archivee ? ['Replacer dans la', 'boîte de réception'] : ['Archiver'],
      run: () => (dispatch) => {
        void dispatch(changeStatutArchiverConversation(row, !archivee));
        showToast(archivee ? 'Replacée dans la boîte de réception' : 'Archivée');
      },
    };
  }
  return {
    icon: estLue ? 'envelope' : 'envelope-open',
    lines: ['Marquer comme', estLue ? 'non lu' : 'lu'],
    run: () => (dispatch) => {
      void dispatch(marquerCommeLuNonLu(row, !estLue));
      showToast(estLue ? 'Marquée comme non lue' : 'Marquée comme lue');
    },
  };
}
