import { createAsyncActionGenerator } from '@/core/store/actionGenerators';
import { isSameId } from '@/core/ids';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import { WebSocketService } from '../live/WebSocketService';
import type { AnyConversation } from './inbox.rules';
import { loadConversations, outdateConversations } from './inboxActions';
import { isMSS } from './inboxTypes';
import { MessagerieService, type Statuts } from './MessagerieService';
import {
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
  /** Shows the change at once. */
  local?: { type: string };
}

/** Shown at once, then sent, announced to the other windows, and seen again through the server's eyes. */
const changeStatut = createAsyncActionGenerator('messagerie')<StatutChange>(
  'change-statut',
  async ({ conversation, statuts, local }, { dispatch, getState }) => {
    const { messagerie, userConnectionInfos } = getState();
    const { idConversation, idTechPsDelegant, mutee = null } = conversation;
    const delegant = userConnectionInfos.listeDelegants.find(({ idTechPs }) => isSameId(idTechPs, idTechPsDelegant));
    const infoPs = { idTechPs: idTechPsDelegant, emailMSS: delegant?.emailMSS ?? undefined };
    outdateConversations();
    if (local) dispatch(local);
    const send = async () => {
      await MessagerieService.updateStatutConversation(infoPs, conversation, { estMutee: mutee, ...statuts });
      const scope = typeof statuts.estLue === 'boolean' ? 'TOUS' : 'AUTRE';
      WebSocketService.conversationStatusChange(idConversation, messagerie.idTechPsCible, scope);
    };
    const outcome = await dispatch(plainAction({ name: 'changeStatut', failure: FAILURE }, send));
    outdateConversations();
    void dispatch(loadConversations());
    valueOrThrow(outcome);
  },
);

/** Older callers give a third value, which says nothing more. */
export const marquerCommeLuNonLu = (conversation: AnyConversation, estLue: boolean, _isMSS?: boolean) =>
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

/** The server wants to hear the read state along with it. */
export const changeStatutMutedConversation = (conversation: AnyConversation, mutee: boolean) =>
  changeStatut({
    conversation,
    statuts: { estMutee: mutee, estLue: conversation.estLue ?? null },
    local: setStatutMutedConversation({ idConversation: conversation.idConversation, mutee }),
  });

export const changeStatutImportantConversation = (conversation: AnyConversation) =>
  changeStatut({ conversation, statuts: { estImportant: false } });

export const changeStatutQuestionConversation = (conversation: AnyConversation) =>
  changeStatut({ conversation, statuts: { estQuestion: false } });
