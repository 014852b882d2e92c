import { canReadFiles } from '@/core/files/pickers';
import type { AppThunk } from '@/core/store/storeReference';
import { isSollicitation } from '@/core/workflowTypes';
import { logError } from '@/platform/log';
import { getCreationType } from '../brouillon/documentTravail.rules';
import { setCommentaire, setMentionsEnvoiMessage } from '../brouillon/envoiMessageSlice';
import { addPJToMessage } from '../brouillon/fichiersActions';
import type { Texte } from '../composer/useTexteMessage';
import { addEchangeToConv } from '../conversation/echangeActions';
import { send } from '../envoi/send';
import { sendMessageSollicitation } from '../envoi/sendMessageSollicitation';

/** Stores the typed text in its draft. A text for another conversation is dropped. */
export const setCommentaireMessage =
  (idBrouillon: string, { commentaire, mentions }: Texte): AppThunk =>
  (dispatch, getState) => {
    if (getState().envoiMessage.idBrouillon !== idBrouillon) return;
    dispatch(setCommentaire(commentaire));
    dispatch(setMentionsEnvoiMessage(mentions));
  };

/** Sends the draft, and already shows its message in the thread. Failures have been shown when it settles. */
export const sendCommentaire = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { commentaire, repondreAEchange, mentions, envoiEnCours, docIsFetching } = getState().envoiMessage;
  if (envoiEnCours === 'en cours' || docIsFetching) return;
  if (isSollicitation(getCreationType(getState()))) {
    await dispatch(sendMessageSollicitation(commentaire));
    return;
  }
  dispatch(addEchangeToConv(commentaire, repondreAEchange, mentions));
  try {
    await dispatch(send());
  } catch (error) {
    logError('sendCommentaire', error);
  }
};

export const addFiles = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (await canReadFiles()) await dispatch(addPJToMessage());
};
