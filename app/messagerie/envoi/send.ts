import { getIdTechPs } from '@/annuaire/presence/presence.rules';
import { isNimbra } from '@/core/config/featureSwitchboard';
import { getTypeByWorkflow } from '@/core/conversationTypes';
import { OFFLINE } from '@/core/doubts';
import { isSameId, type Id } from '@/core/ids';
import { fetchFailureAction } from '@/core/store/failureActions';
import type { AppThunk } from '@/core/store/storeReference';
import { ENVOI_DOCUMENT, EQUIPE_RESSOURCE, isSollicitation, NOUVEAU_MSS } from '@/core/workflowTypes';
import type { RootState } from '@/shell/store/RootState';
import { PROVISIONAL } from '../boites/conversation.rules';
import type { EntreeConversation } from '../boites/conversation.types';
import { wordsOf } from '../conversation/echanges.rules';
import { openForm } from '../conversation/openForm';
import { loadConversations } from '../boites/inboxActions';
import { WebSocketService } from '../live/WebSocketService';
import { enterConversation } from '../conversation/enterConversation';
import {
  loadConversationDetail,
  loadCurrentConversationDetail,
  setConversationDetail,
} from '../conversation/loadConversation';
import { getOpening } from '../conversation/opening';
import { startBrouillon } from '../conversation/startBrouillon';
import { describeContenu, NOT_SENT, PERHAPS_SENT } from '../brouillon/brouillon.rules';
import type { EnvoiEchoue } from '../brouillon/brouillon.types';
import { getCreationType, isLocalConversation } from '../brouillon/documentTravail.rules';
import { DocumentTravailService, type ConversationReached } from '../brouillon/DocumentTravailService';
import {
  dropNonEnvoye,
  giveUpDocument,
  setDernierEchange,
  setEnvoiEchoue,
  setIdDocumentTravail,
  setStatutEnvoiMessage,
} from '../brouillon/envoiMessageSlice';
import { followFichiers } from '../brouillon/fichiersActions';
import { type HeldBrouillon, holdBrouillon } from '../brouillon/holdBrouillon';
import { chooseDocument, isForgotten, mayHaveArrived } from '../piecesJointes/dernierEnvoi.rules';
import { ATTACHMENTS_TOO_LARGE } from '../piecesJointes/piecesJointes.rules';
import { saveDocumentTravail, TooLargeError } from '../brouillon/saveDocumentTravail';
import { resetWorkflow } from '../workflow/workflowSlice';
import { offerNonEnvoye } from './offerNonEnvoye';

/** Whether the draft can be sent: it belongs to the shown conversation, and all its files are uploaded. */
function isReady({ envoiMessage, messagerie }: RootState): boolean {
  const { idConversation, docIsFetching } = envoiMessage;
  const { selectedConversation: open } = messagerie;
  const isOfOpenConversation = isLocalConversation(idConversation)
    ? !open || open.fictive || isLocalConversation(open.idConversation)
    : isSameId(idConversation, open?.idConversation);
  return !docIsFetching && isOfOpenConversation;
}

/**
 * Sends the message with the request for its type. The author stays the same even if the user opens another account's
 * inbox at that moment. Screens send only answers like this, with the last of these requests: for the others they use
 * `sendCreation.ts` and `sendMessageSollicitation`.
 */
function sendDocument(state: RootState, idDocument: Id): Promise<ConversationReached | undefined> {
  const { envoiMessage: brouillon, formulaireExpert, userConnectionInfos } = state;
  const { typeMessagerie, piecesJointesTransfertList: pieces } = brouillon;
  const { idTechPsIdentifie: account } = userConnectionInfos;
  const type = getCreationType(state);
  if (isSollicitation(type)) {
    const expert = getIdTechPs(brouillon.destinataires[0]);
    const { numeroSecuriteSocialePatient: numero } = formulaireExpert;
    const isEquipe = type === EQUIPE_RESSOURCE;
    return DocumentTravailService.sendDemandeAvis(idDocument, expert, isEquipe, typeMessagerie, numero, account);
  }
  if (type === ENVOI_DOCUMENT) {
    const { idLocalDocTransfert, idEtsTransfert } = brouillon;
    return DocumentTravailService.transfererDocument(
      idDocument,
      idLocalDocTransfert,
      idEtsTransfert,
      typeMessagerie,
      account,
    );
  }
  if (type === NOUVEAU_MSS && pieces?.length) {
    const documents = pieces.map((piece) => ({
      IdLocalDocument: piece.IdLocalDoc,
      IdEtablissement: piece.EtablissementId,
    }));
    return DocumentTravailService.transfererDocuments(idDocument, documents, account, typeMessagerie);
  }
  return DocumentTravailService.send(idDocument, typeMessagerie, account);
}

/** Shows the conversation with its new message, and an empty draft. */
const showSent =
  (before: RootState, { idConversation, source }: ConversationReached): AppThunk =>
  (dispatch, getState) => {
    const { selectedConversation: open } = getState().messagerie;
    if (!idConversation) return;
    dispatch(setStatutEnvoiMessage('envoye'));
    dispatch(startBrouillon(idConversation));
    if (isSameId(getOpening()?.idConversation, idConversation)) {
      WebSocketService.openConversation(idConversation);
      void dispatch(open ? loadConversationDetail(open) : loadCurrentConversationDetail());
    } else {
      const isAnswer = !isLocalConversation(before.envoiMessage.idConversation);
      const type = (isAnswer && open?.type) || getTypeByWorkflow(getCreationType(before) ?? '');
      if (!isAnswer) dispatch(resetWorkflow());
      void dispatch(enterConversation({ idConversation, source: source ?? '', type }));
    }
  };

/**
 * Removes the message from the thread after a failure, and loads the conversation again: perhaps the message has
 * arrived and only the answer was lost.
 */
const withdrawProvisional = (): AppThunk => (dispatch, getState) => {
  const { selectedConversation: open } = getState().messagerie;
  if (!open) return;
  const entries = open.echangesAndEvenements?.filter(({ _id }) => _id !== PROVISIONAL);
  if (entries?.length !== open.echangesAndEvenements?.length) {
    dispatch(setConversationDetail({ ...open, echangesAndEvenements: entries }));
  }
  void dispatch(loadConversationDetail(open, { isQuiet: true }));
};

/**
 * The newest message of the open thread, null in an empty one. It isn't known while only older pages are loaded, nor
 * while an earlier message with the same words is still on its way into the thread.
 */
function findNewest({ envoiMessage, messagerie }: RootState): Id | null | undefined {
  const { pageIndexEchangeLoaded, selectedConversation: open } = messagerie;
  const words = wordsOf(envoiMessage.commentaire);
  const isAlike = (entry: EntreeConversation) =>
    entry._id === PROVISIONAL && entry._type === 'ech' && wordsOf(entry.commentaire) === words;
  const sending = open?.echangesAndEvenements?.filter(isAlike) ?? [];
  if (!pageIndexEchangeLoaded.includes(0) || sending.length > 1) return undefined;
  return open?.listeEchanges.at(-1)?.idEchange ?? null;
}

/** What is needed to offer an answer again. The first message of a request is offered with its request instead. */
function describeEchec({ envoiMessage, messagerie }: RootState, isPerhapsSent: boolean): EnvoiEchoue | null {
  const { selectedConversation: open } = messagerie;
  if (!open || !isSameId(open.idConversation, envoiMessage.idConversation)) return null;
  const { idConversation, idTechPsDelegant, source, type, sujet } = open;
  const conversation = { idConversation, idTechPsDelegant, source, type, sujet: sujet ?? undefined };
  return { ...conversation, isPerhapsSent };
}

/** The failure of a sending, of which the user has been told. */
export class SendingError extends Error {
  constructor(
    readonly isPerhapsSent = false,
    options?: ErrorOptions,
  ) {
    super('Envoi échoué', options);
  }
}

/** The two steps that send a message. */
interface SendingSteps {
  /** Makes sure that the server has the working document, and returns its identifier. */
  prepare: (message: HeldBrouillon) => Promise<Id>;
  post: (idDocument: Id) => Promise<ConversationReached | null | undefined>;
}

/**
 * Sends the draft in these two steps. After a failure the user is told, and the action rejects with "Envoi échoué". The
 * draft then stays as it was; if its conversation was left, it is kept for the next visit.
 */
export const deliver =
  ({ prepare, post }: SendingSteps): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const before = getState();
    const { envoiEnCours, idBrouillon, owner, patientIppr } = before.envoiMessage;
    const { hasInternetConnection: isOnline } = before.globalStatus;
    // A second press on the button must not send the message twice.
    if (envoiEnCours === 'en cours') throw new SendingError();

    const message = dispatch(holdBrouillon());
    let { idDocumentTravail } = before.envoiMessage;
    let reached: ConversationReached | null | undefined;
    let isPosted = false;
    try {
      if (!isOnline) throw new Error('There is no network.');
      if (!isReady(before)) throw new Error('The draft is not ready for the open conversation.');
      dispatch(setDernierEchange(findNewest(before)));
      dispatch(setStatutEnvoiMessage('en cours'));
      // In another working document, the files would arrive in another order than the one that the user sees.
      const isWhole = before.envoiMessage.fichiersTravail.every((one) =>
        isSameId(one.IdDocumentTravail, idDocumentTravail),
      );
      const present = isWhole ? { id: idDocumentTravail } : undefined;
      idDocumentTravail = chooseDocument(before.envoiMessage, describeContenu(before.envoiMessage), present)?.id ?? 0;
      dispatch(setIdDocumentTravail(idDocumentTravail));
      const prepared = await prepare(message);
      // If one of the uploads fails now, the next attempt starts with a new document, because this one may contain some
      // of the files.
      idDocumentTravail = 0;
      await followFichiers(message, prepared);
      idDocumentTravail = prepared;
      isPosted = true;
      reached = await post(idDocumentTravail);
      if (!reached?.idConversation) throw new Error('The server does not say where the message went.');
    } catch (error) {
      message.change(setIdDocumentTravail(idDocumentTravail));
      // The document of an answer was saved just before. If it is refused then, a phone has perhaps repeated the request
      // by itself: the message has arrived, and the thread shows it.
      const isAnswer = !isLocalConversation(before.envoiMessage.idConversation);
      if (!isAnswer && isForgotten(before.envoiMessage, idDocumentTravail, error)) {
        message.change(giveUpDocument(idDocumentTravail));
      }
      message.change(setStatutEnvoiMessage('echec'));
      const isPerhapsSent =
        Boolean(before.envoiMessage.envoiEchoue?.isPerhapsSent) ||
        (isPosted && mayHaveArrived(before.envoiMessage, idDocumentTravail, error));
      message.change(setEnvoiEchoue(describeEchec(before, isPerhapsSent)));
      dispatch(message.isShown() ? withdrawProvisional() : offerNonEnvoye());
      const failure = isPerhapsSent ? PERHAPS_SENT : NOT_SENT;
      const text = error instanceof TooLargeError ? ATTACHMENTS_TOO_LARGE : isOnline ? failure : OFFLINE;
      void dispatch(fetchFailureAction({ message: text, error }));
      throw new SendingError(isPerhapsSent, { cause: error });
    }

    // The message has been sent: an error from here on must not make the person send it again.
    if (message.isShown()) {
      dispatch(showSent(before, reached));
      const [idFormulaire] = reached.idFormulaires ?? [];
      const idPatient = patientIppr ?? before.messagerie.selectedConversation?.patientIppr;
      if (isNimbra && idFormulaire) openForm(idFormulaire, idPatient);
    }
    // If an earlier attempt failed, a copy of the message is kept for the next visit: that copy is removed.
    dispatch(dropNonEnvoye({ owner, idBrouillon }));
    void dispatch(loadConversations());
  };

/** Sends the draft into the open conversation. */
export const send = (): AppThunk<Promise<void>> => (dispatch, getState) => {
  const before = getState();
  return dispatch(
    deliver({
      prepare: async (message) => (await dispatch(saveDocumentTravail(message))).Id,
      post: (idDocument) => sendDocument(before, idDocument),
    }),
  );
};
