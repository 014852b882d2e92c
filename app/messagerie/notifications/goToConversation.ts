import { redirect } from '@/auth/notifications/redirect';
import type { Id } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import { getInfoPs } from '../boites/infoPs';
import { MessagerieService } from '../boites/MessagerieService';
import { enterConversation } from '../conversation/enterConversation';
import { DETAIL_FAILURE } from '../conversation/loadConversation';
import { mayEnterConversation } from '../conversation/mayEnterConversation';
import { visitPlace } from '../conversation/opening';
import { openConversationDocument } from '../documents/documentActions';
import { WebSocketService } from '../live/WebSocketService';

const FAILURE = "Une erreur s'est produite lors du chargement de la conversation.";
const DOCUMENT_TYPES = ['Courrier', 'Resultat', 'RendezVous'];

interface Target {
  idConversation: Id;
  type: string;
  source: string;
}

/** Opens the thread, which loads in its own screen and also shows a failure there. */
const showThread =
  (target: Target, visit: Visit): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if ((await dispatch(mayEnterConversation(target))) && visit.isCurrent()) void dispatch(enterConversation(target));
  };

/**
 * Shows the document of a conversation without opening it: another one that is open stays, with the message being
 * written in it. A letter with several documents or an answer opens as a thread, where all of them are seen.
 */
const showDocument =
  (target: Target, visit: Visit): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { idConversation, type } = target;
    const { idTechPsIdentifie: idTechPs } = getState().userConnectionInfos;
    if (!idTechPs) return;
    const place = visitPlace();
    const infoPs = getInfoPs(getState(), idTechPs);
    const loaded = await dispatch(
      plainAction({ name: 'getDetailConversation', failure: DETAIL_FAILURE }, async () => {
        const answer = await visit.ask('detail', MessagerieService.getDetailConversation(infoPs, target, false, 0));
        if (answer && !answer.value) throw new Error('The server knows no such conversation.');
        return answer?.value;
      }),
    );
    const detail = loaded.ok && loaded.value;
    if (!detail) return;

    const documents = await visit.ask('documents', MessagerieService.getDocumentsConversation(infoPs, target));
    if (!documents || !place.isCurrent()) return;
    const isThread = [detail.listeEchanges, documents.value].some((all) => all && all.length > 1);
    if (type === 'Courrier' && isThread) return dispatch(showThread(target, visit));
    const doc = documents.value?.[0];
    if (!doc) throw new Error('The conversation holds no document.');
    const unread = detail.estLue ? undefined : { ...detail, idTechPsDelegant: idTechPs };
    void dispatch(openConversationDocument(doc, target, unread));
    WebSocketService.openConversation(idConversation);
  };

/** Opens a conversation of the account acted for. For a letter, a result or an appointment it opens the document. */
export const goToConversation = (idConversation: Id, type: string, source: string) =>
  redirect({ name: 'goToConversation', failure: FAILURE }, (visit) => async (dispatch) => {
    const target = { idConversation, type, source };
    await dispatch(DOCUMENT_TYPES.includes(type) ? showDocument(target, visit) : showThread(target, visit));
  });
