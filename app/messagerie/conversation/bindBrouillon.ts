import { _isShareDocumentToPatientFolder } from '@/core/config/featureSwitchboard';
import { isSameId, type Id } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { getOpening } from './opening';
import { initBrouillon } from '../brouillon/envoiMessageSlice';

/** Only the conversation that is being visited can own a draft. */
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
 * Gives a conversation its draft, or with nothing unbinds it. A reload of the same conversation changes nothing:
 * what was typed and attached stays, and so do the recipients.
 */
export const addEstPartageAndInitBrouillon =
  (idConversation: Id | null = null): AppThunk =>
  (dispatch, getState) => {
    const { owner } = getState().envoiMessage;
    if (owner === null || owner !== getOwner(idConversation)) dispatch(startBrouillon(idConversation));
  };
