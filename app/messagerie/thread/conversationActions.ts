import { kalyraApis_V2 } from '../../api/ApiFactory';
import { getTypeMessagerieFromSource } from '../../core/conversationTypes';
import { createAsyncActionGenerator } from '../../core/store/actionGenerators';
import { logError } from '../../platform/log';
import type { TypePiece } from '../conversation/conversationSlice';
import { loadConversations } from '../inbox/inboxActions';
import { MessagerieService } from '../inbox/MessagerieService';
import { setShowPopupLeave } from '../inbox/messagerieSlice';
import { marquerCommeLuNonLu } from '../inbox/statutActions';
import { loadConversationDetail } from './loadConversation';

const RECENTS = 'Recents';

const generate = createAsyncActionGenerator('conversation');

/** Gives the open conversation another subject. */
export const renameConversation = generate<string>('renameConversation', async (sujet, { dispatch, getState }) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open || open.sujet === sujet) return;
  const { idConversation, idTechPsDelegant, source } = open;
  const typeMessagerie = getTypeMessagerieFromSource(source);
  await MessagerieService.updateConversationContenu(idTechPsDelegant, idConversation, sujet, typeMessagerie);
  void dispatch(loadConversations());
  await dispatch(loadConversationDetail({ ...open, marquerCommeLu: true }));
});

/** Takes the account out of the members of the open conversation, once the person has confirmed it. */
export const leaveConversation = generate<boolean>('leave-conv', async (isConfirmed, { dispatch, getState }) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open) return;
  dispatch(setShowPopupLeave(!isConfirmed));
  if (!isConfirmed) return;
  await MessagerieService.leaveConversation(open.idConversation, open.idTechPsDelegant);
  void dispatch(marquerCommeLuNonLu(open, true));
  await dispatch(loadConversationDetail({ ...open, marquerCommeLu: true }));
});

/** The kinds of document, by category and name; those used lately come first. */
export const getTypesPiece = generate<void, { types: TypePiece[] }>('get-types-piece', async () => {
  try {
    const types = (await kalyraApis_V2.config.getAllTypesPieces()) ?? [];
    const sorted = [...types]
      .sort((one, other) => one.categorie.localeCompare(other.categorie) || one.nom.localeCompare(other.nom))
      .map(({ id, nom, categorie }) => ({ id, libelle: nom, categorie }));
    const isRecent = ({ categorie }: TypePiece) => categorie === RECENTS;
    return { types: [...sorted.filter(isRecent), ...sorted.filter((type) => !isRecent(type))] };
  } catch (error) {
    logError('Erreur getTypesPiece', error);
    throw error;
  }
});
