import type { Echange, MentionEchange } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { PROVISIONAL } from '../boites/conversation.rules';
import type { EntreeConversation } from '../boites/conversation.types';
import { MessagerieService } from '../boites/MessagerieService';
import { deleteEchangeAction } from '../boites/messagerieSlice';
import { takeBackKeptQuotes } from '../brouillon/envoiMessageSlice';
import { loadConversationDetail, loadCurrentConversationDetail, setConversationDetail } from './loadConversation';

const DELETION_FAILURE = 'Une erreur est survenue lors de la suppression de ce message.';

/** Deletes a message for all members. */
export const deleteEchange =
  (idConversation: Id, idEchange: Id): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { idTechPsIdentifie } = getState().userConnectionInfos;
    if (!idTechPsIdentifie) return;
    const remove = () => MessagerieService.deleteEchange(idConversation, idEchange, idTechPsIdentifie);
    const { ok } = await dispatch(plainAction({ name: 'deleteEchange', failure: DELETION_FAILURE }, remove));
    const { selectedConversation: open } = getState().messagerie;
    if (!open || !isSameId(open.idConversation, idConversation)) return;
    if (ok) dispatch(deleteEchangeAction(idEchange));
    // The conversation is loaded again: the answer to an earlier request would bring the message back. After a failure
    // too, because perhaps only the answer was lost.
    await dispatch(loadConversationDetail(open, { isQuiet: !ok }));
  };

/** Reacts to a message that somebody has deleted. */
export const onEchangeDeleted =
  (idConversation: Id, idEchange: Id): AppThunk =>
  (dispatch, getState) => {
    dispatch(takeBackKeptQuotes({ idConversation, idEchange }));
    if (!isSameId(getState().messagerie.selectedConversation?.idConversation, idConversation)) return;
    dispatch(deleteEchangeAction(idEchange));
    void dispatch(loadCurrentConversationDetail());
  };

/** Adds a message to the thread while it is being sent. It stays until an answer holds the server's own. */
export const addEchangeToConv =
  (commentaire: string, answered: Echange | null, mentions: MentionEchange[]): AppThunk =>
  (dispatch, getState) => {
    const { messagerie, userConnectionInfos } = getState();
    const { selectedConversation: open } = messagerie;
    if (!open || open.fictive) return;
    const auteur = { idTechPs: userConnectionInfos.idTechPsIdentifie ?? undefined };
    const provisional: EntreeConversation = {
      _id: PROVISIONAL,
      _type: 'ech',
      idEchange: PROVISIONAL,
      commentaire,
      auteur,
      expediteur: auteur,
      dateHeure: new Date().toISOString(),
      premierNonLu: false,
      destinataireLu: [],
      listeDocuments: [],
      mentions,
      replyToEchange: answered && {
        ...answered,
        id: answered.idEchange,
        commentaire: answered.commentaire ?? undefined,
      },
    };
    const echangesAndEvenements = [...(open.echangesAndEvenements ?? []), provisional];
    dispatch(setConversationDetail({ ...open, echangesAndEvenements }));
  };
