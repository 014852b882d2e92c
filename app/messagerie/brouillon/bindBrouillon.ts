import { _isShareDocumentToPatientFolder } from '../../core/config/featureSwitchboard';
import { isSameId, type Id } from '../../core/ids';
import type { AppThunk } from '../../core/store/storeReference';
import { initBrouillon } from './envoiMessageSlice';

/** Starts an empty message. */
export const startBrouillon =
  (idConversation: Id | null): AppThunk =>
  (dispatch) => {
    dispatch(initBrouillon({ idConversation, estPartage: _isShareDocumentToPatientFolder() }));
  };

/**
 * Gives a conversation its draft, or with nothing unbinds it. A reload of the same conversation changes nothing:
 * what was typed and attached stays, and so do the recipients.
 */
export const addEstPartageAndInitBrouillon =
  (idConversation: Id | null = null): AppThunk =>
  (dispatch, getState) => {
    if (!isSameId(getState().envoiMessage.idConversation, idConversation)) dispatch(startBrouillon(idConversation));
  };
