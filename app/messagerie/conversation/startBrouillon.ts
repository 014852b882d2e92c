import { _isShareDocumentToPatientFolder } from '@/core/config/featureSwitchboard';
import { isSameId, type Id } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { getOpening } from './opening';
import { initBrouillon } from '../brouillon/envoiMessageSlice';

/** The key that links a draft to the open conversation; null for any other conversation. */
function getOwner(idConversation: Id | null): string | null {
  const opening = getOpening();
  if (!opening) return null;
  return opening.idConversation === idConversation || isSameId(opening.idConversation, idConversation)
    ? opening.owner
    : null;
}

/** Starts an empty message. */
export const startBrouillon =
  (idConversation: Id | null): AppThunk =>
  (dispatch) => {
    const estPartage = _isShareDocumentToPatientFolder();
    dispatch(initBrouillon({ idConversation, estPartage, owner: getOwner(idConversation) }));
  };

/**
 * Gives a conversation its draft; without an identifier, the draft belongs to none. When the same conversation is
 * loaded again, its text, files and recipients stay.
 */
export const addEstPartageAndInitBrouillon =
  (idConversation: Id | null = null): AppThunk =>
  (dispatch, getState) => {
    const { owner } = getState().envoiMessage;
    if (owner === null || owner !== getOwner(idConversation)) dispatch(startBrouillon(idConversation));
  };
