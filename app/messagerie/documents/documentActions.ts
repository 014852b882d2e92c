import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import type { FormatDocument, MultiDocPart } from '@/api/v1/DocumentClient.types';
import { isVorne } from '@/core/config/featureSwitchboard';
import { OPEN_FAILURE, showFile, writeCopy } from '@/core/files/temporaryCopies';
import type { AccountId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { runOnce } from '@/core/runOnce';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import { type AnyConversation, getDocumentsKey } from '../boites/inbox.rules';
import { getInfoPs } from '../boites/infoPs';
import { MessagerieService } from '../boites/MessagerieService';
import { setMultipleDocumentsConversation } from '../boites/messagerieSlice';
import { marquerCommeLuNonLu } from '../boites/statutActions';
import { setMenuOpened } from '../conversation/conversationSlice';
import { enterConversation } from '../conversation/enterConversation';
import { mayEnterConversation } from '../conversation/mayEnterConversation';
import { visitPlace } from '../conversation/opening';
import { getEtablissement, getOpeningKey, getSearchKey } from './document.rules';
import { DocumentDownloadService } from './DocumentDownloadService';

/** What the download of a document needs to know of its conversation; the open one tells what is missing. */
interface Holder {
  type?: string;
  idTechPsDelegant?: AccountId;
}

/** Loads a document in one format, in the name of the account that holds its conversation. */
export const askRendition =
  (doc: ConversationDocument, format: FormatDocument, conversation?: Holder): AppThunk<Promise<MultiDocPart[]>> =>
  (_dispatch, getState) => {
    const { messagerie, userConnectionInfos } = getState();
    const { selectedConversation: open } = messagerie;
    const account = conversation?.idTechPsDelegant ?? userConnectionInfos.idTechPsIdentifie ?? '';
    return DocumentDownloadService.getMultiDoc(
      doc.idLocalDoc,
      [format],
      getEtablissement(doc),
      conversation?.type ?? open?.type ?? 'Courrier',
      account,
      format === 'IMAGES' ? getInfoPs(getState(), account).emailMSS : undefined,
    );
  };

const showOriginal = (doc: ConversationDocument, conversation: Holder | undefined, visit: Visit) =>
  plainAction({ name: 'openDocKestral', failure: OPEN_FAILURE }, async (dispatch) => {
    const answer = await visit.ask('original', dispatch(askRendition(doc, 'ORIGINAL', conversation)));
    if (!answer) return false;
    const [part] = answer.value;
    if (!part?.contenu) throw new Error('The server gives no file.');
    const libelle = part.libelle ?? '';
    const copy = await writeCopy({ name: libelle + (part.extension ?? ''), base64: part.contenu }).catch((cause) => {
      throw new ShownError(`${OPEN_FAILURE} ${libelle}`, { cause });
    });
    return dispatch(showFile(copy, { isTemporary: true }));
  });

/**
 * Downloads a document and shows it in the device's viewer; a second press meanwhile is ignored. Once it is shown, the
 * conversation `unread` counts as read.
 */
export const openDocKestral =
  (doc: ConversationDocument, conversation?: Holder, unread?: AnyConversation): AppThunk<Promise<void>> =>
  (dispatch) =>
    runOnce(getOpeningKey(doc), async () => {
      const shown = await dispatch(showOriginal(doc, conversation, visitPlace()));
      if (unread && shown.ok && shown.value) void dispatch(marquerCommeLuNonLu(unread, true));
    });

/**
 * Opens a document of a conversation; without `conversation`, of the open one. Every place of
 * the app uses this function.
 */
export const openConversationDocument =
  (doc: ConversationDocument, conversation?: Holder, unread?: AnyConversation): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // A message's menu shows a copy of it with the same links: the menu closes first.
    if (getState().conversation.menuOpened) dispatch(setMenuOpened(false));
    if (isVorne) {
      const holder = conversation && { type: conversation.type, idTechPsDelegant: conversation.idTechPsDelegant };
      NavigationService.navigate({ name: 'VisionneuseDocument', params: { doc, conversation: holder, unread } });
    } else await dispatch(openDocKestral(doc, conversation, unread));
  };

/** Opens a document. Its conversation counts as read once the document is shown. */
export const readDocument =
  (doc: ConversationDocument, row?: ConversationLight): AppThunk =>
  (dispatch, getState) => {
    const conversation = row ?? getState().messagerie.selectedConversation;
    const unread = conversation && !conversation.estLue ? conversation : undefined;
    void dispatch(openConversationDocument(doc, row, unread));
  };

const readMissingDocument = (row: ConversationLight) =>
  plainAction({ name: 'getDocumentsConversation', failure: OPEN_FAILURE }, async (dispatch, getState) => {
    const infoPs = getInfoPs(getState(), row.idTechPsDelegant);
    const answer = await visitPlace().ask('documents', MessagerieService.getDocumentsConversation(infoPs, row));
    if (!answer) return;
    if (!answer.value?.length) throw new Error('The conversation holds no document.');
    dispatch(setMultipleDocumentsConversation({ [getDocumentsKey(row)]: answer.value }));
    dispatch(readDocument(answer.value[0], row));
  });

/** Opens a row: for a result, an appointment or a letter its document, if it has one, otherwise its thread. */
export const openRow =
  (row: ConversationLight): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { listeDocumentsConversations, selectedBoite } = getState().messagerie;
    const documents = listeDocumentsConversations[getDocumentsKey(row)] ?? [];
    const isDocument = row.type === 'Courrier' ? documents.length === 1 : ['Resultat', 'RendezVous'].includes(row.type);
    if (!isDocument && !(await dispatch(mayEnterConversation(row)))) return;
    if (!isDocument) await dispatch(enterConversation(row, selectedBoite.options?.recherche || null));
    else if (documents.length > 0) dispatch(readDocument(documents[0], row));
    else await runOnce(getSearchKey(row), () => dispatch(readMissingDocument(row)));
  };
