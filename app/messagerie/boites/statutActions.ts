import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import { WebSocketService } from '../live/WebSocketService';
import { type AnyConversation, getConversationKey } from './inbox.rules';
import { getCountConversationNonLusByMenu, loadConversations, outdateConversations } from './inboxActions';
import { getInfoPs } from './infoPs';
import { isMSS } from './inboxTypes';
import { MessagerieService, type Statuts } from './MessagerieService';
import { conversationSelector } from './messagerieSelectors';
import {
  restoreStatuts,
  setLuStatutConversation,
  setStatutArchiveConversation,
  setStatutATraiterConversation,
  setStatutFavoriConversation,
  setStatutMutedConversation,
} from './messagerieSlice';

const FAILURE =
  'Une erreur est survenue lors du changement de statut de la conversation. Veuillez réessayer plus tard.';

interface StatutChange {
  conversation: AnyConversation;
  statuts: Statuts;
  /** The action that shows the change before the server has answered. */
  local?: { type: string };
}

/**
 * Changes a conversation's status: on the screen at once, then on the server; then it tells the user's other devices
 * and loads the rows again.
 */
const changeStatut = createAsyncActionGenerator('messagerie')<StatutChange>(
  'change-statut',
  async ({ conversation, statuts, local }, { dispatch, getState }) => {
    const { messagerie } = getState();
    const { idConversation, idTechPsDelegant } = conversation;
    const infoPs = getInfoPs(getState(), idTechPsDelegant);
    // The server wants the muted state with every change, and the read state when that one changes. Another device may
    // have changed them: live events keep the row up to date.
    const { mutee = null, estLue = null } =
      conversationSelector(getState(), getConversationKey(conversation)) ?? conversation;
    const isMuting = typeof statuts.estMutee === 'boolean';
    const sent = { estMutee: mutee, ...(isMuting && { estLue }), ...statuts };
    outdateConversations();
    if (local) dispatch(local);
    const send = async () => {
      await MessagerieService.updateStatutConversation(infoPs, conversation, sent);
      const scope = typeof sent.estLue === 'boolean' ? 'TOUS' : 'AUTRE';
      WebSocketService.conversationStatusChange(idConversation, messagerie.idTechPsCible, scope);
    };
    const outcome = await dispatch(plainAction({ name: 'changeStatut', failure: FAILURE }, send));
    if (!outcome.ok && messagerie.selectedConversation) dispatch(restoreStatuts(messagerie.selectedConversation));
    outdateConversations();
    void dispatch(loadConversations());
    void dispatch(getCountConversationNonLusByMenu());
    valueOrThrow(outcome);
  },
);

export const marquerCommeLuNonLu = (conversation: AnyConversation, estLue: boolean) =>
  changeStatut({
    conversation,
    statuts: { estLue },
    local: setLuStatutConversation({ conversation, estLue, isMSS }),
  });

export const changeStatutArchiverConversation = (conversation: AnyConversation, archivee: boolean) =>
  changeStatut({
    conversation,
    statuts: { archivee },
    local: setStatutArchiveConversation({ conversation, archivee }),
  });

export const changeStatutFavorisConversation = (conversation: AnyConversation, favorite: boolean) =>
  changeStatut({
    conversation,
    statuts: { estFavorie: favorite },
    local: setStatutFavoriConversation({ conversation, favorite, isMSS }),
  });

export const changeStatutATraiterConversation = (conversation: AnyConversation, aTraiter: boolean) =>
  changeStatut({
    conversation,
    statuts: { aTraiter },
    local: setStatutATraiterConversation({ conversation, aTraiter, isMSS }),
  });

export const changeStatutMutedConversation = (conversation: AnyConversation, mutee: boolean) =>
  changeStatut({
    conversation,
    statuts: { estMutee: mutee },
    local: setStatutMutedConversation({ idConversation: conversation.idConversation, mutee }),
  });

export const changeStatutImportantConversation = (conversation: AnyConversation) =>
  changeStatut({ conversation, statuts: { estImportant: false } });

export const changeStatutQuestionConversation = (conversation: AnyConversation) =>
  changeStatut({ conversation, statuts: { estQuestion: false } });
