import type { ConversationLight } from '@/api/conversation.types';
import { showToast } from '@/core/GenericFunctions';
import type { AppThunk } from '@/core/store/storeReference';
import type { GlyphName } from '@/ui/icons/Glyph';
import { changeStatutArchiverConversation, marquerCommeLuNonLu } from '../../boites/statutActions';
import type { Direction } from './useSwipe';

export interface RowGesture {
  icon: GlyphName;
  /** The words on the panel beside the row, one line each. */
  lines: string[];
  run: () => AppThunk;
}

/** The action of a swipe on a row. The list changes at once, before the server has answered. */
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
