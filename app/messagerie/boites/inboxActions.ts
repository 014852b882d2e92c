import type { ConversationLight, InfoPs } from '@/api/conversation.types';
import { getConfigurationFront } from '@/auth/connection/getFeatureConfiguration';
import { renewIdentity } from '@/auth/connection/getInformationsPsConnecte';
import { isDenied } from '@/core/answers';
import { getTypesOfBoite, type TypeConv } from '@/core/conversationTypes';
import { type AccountId, asAccount, isSameId } from '@/core/ids';
import { fetchFailureAction, showErrorToast } from '@/core/store/failureActions';
import { plainAction } from '@/core/store/plainAction';
import { pickProperties } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import { logError, logFailure } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';
import { getDocumentsKey, type NbConvNonLus } from './inbox.rules';
import { getAskedTypes, isTypeShown } from './inboxTypes';
import { latestOnly } from '@/core/store/latestOnly';
import { canReadBoiteSelector } from './messagerieSelectors';
import { MessagerieService } from './MessagerieService';
import {
  fetchConversationsFailureToast,
  fetchConversationsRequestAction,
  fetchConversationsSuccessAction,
  setConversationsList,
  setMultipleDocumentsConversation,
  setNbConvNonLus,
} from './messagerieSlice';

const COUNT_FAILURE = 'Une erreur est survenue durant le chargement du nombres de non lus';

/** Rows of these types show their documents in place of a title. */
const DOCUMENT_TYPES: string[] = ['Courrier', 'RendezVous', 'Resultat'] satisfies TypeConv[];
/** The source of mails whose rows already hold their documents. */
const WEBMAIL = 'MSSVorneV2';

const toInfoPs = ({ idTechPs, emailMSS }: Delegant): InfoPs => ({ idTechPs, emailMSS: emailMSS ?? undefined });

export const fetchConversationsFailureAction =
  (message: string | null = null, error: unknown = null): AppThunk =>
  (dispatch) => {
    if (message) void dispatch(showErrorToast(message));
    dispatch(fetchConversationsFailureToast(error));
  };

/** The accounts whose inboxes the list shows. */
function getInfoPsCibles({ messagerie, userConnectionInfos }: RootState, idTechPs: AccountId): InfoPs[] {
  const { emailMssPsIdentifie, listeDelegants } = userConnectionInfos;
  if (messagerie.idTechPsCible) return [{ idTechPs: messagerie.idTechPsCible }];
  if (listeDelegants.length > 0) return listeDelegants.filter(({ estRetire }) => !estRetire).map(toInfoPs);
  return [{ idTechPs, emailMSS: emailMssPsIdentifie ?? undefined }];
}

/** The newest rows of the selected box, of the given types or of all that the switches allow. */
export const getConvByType =
  (types?: TypeConv[], size?: number): AppThunk<Promise<ConversationLight[]>> =>
  async (dispatch, getState) => {
    const state = getState();
    const pageSize = size ?? state.messagerie.pageSize;
    const { ippr, ...options } = state.messagerie.selectedBoite.options ?? {};
    const { idTechPs, idTechPsIdentifie } = state.userConnectionInfos;
    const id = idTechPsIdentifie ?? asAccount(idTechPs);
    if (!id) return [];
    if (ippr) return MessagerieService.getSuggestedConversations([id], pageSize, id, String(ippr));
    // Without an `await` the request is sent before the inbox is drawn: the app waits only if the store lacks the
    // configuration.
    const configuration = state.globalStatus.configurationFrontFromServeur ?? (await dispatch(getConfigurationFront()));
    const { conversationTypes = [], mailTypes = [] } = configuration?.common ?? failWithoutTypes();
    const found = [...conversationTypes, ...mailTypes].filter((type) => options.type || isTypeShown(type));
    const asked: string[] = options.recherche ? found : (types ?? getAskedTypes());
    return MessagerieService.getConversations({
      pageSize,
      options,
      types: asked,
      infoPsCibles: getInfoPsCibles(state, id),
      isChat: asked.some((type) => conversationTypes.includes(type)),
      isMail: asked.some((type) => mailTypes.includes(type)),
    });
  };

function failWithoutTypes(): never {
  throw new Error('The server has not told yet which types are chats and which are mails.');
}

/** Loads the documents of rows that have the same source: the answer tells them apart by their number alone. */
export const getListeDocumentsConversations = (rows: ConversationLight[]) =>
  plainAction({ name: 'getListeDocumentsConversations' }, async (dispatch, getState) => {
    const { idTechPs } = getState().userConnectionInfos;
    const answer = await MessagerieService.getDocumentsConversations(
      rows.map(({ idConversation, idTechPsDelegant, type, source }) => ({
        IdConversation: idConversation,
        IdTechPsDelegant: idTechPsDelegant,
        Type: type,
        Source: source,
      })),
    );
    if (!answer || !isSameId(getState().userConnectionInfos.idTechPs, idTechPs)) return;
    const found = rows.filter(({ idConversation }) => answer[idConversation]);
    dispatch(
      setMultipleDocumentsConversation(
        Object.fromEntries(found.map((row) => [getDocumentsKey(row), answer[row.idConversation]])),
      ),
    );
  });

const loadDocuments =
  (rows: ConversationLight[]): AppThunk =>
  (dispatch, getState) => {
    const { listeDocumentsConversations: known, selectedBoite } = getState().messagerie;
    // The list in a patient's record shows no documents.
    if (selectedBoite.options?.ippr) return;
    // A document has no name while the server still works on it: it is asked for again.
    const isKnown = (row: ConversationLight) => known[getDocumentsKey(row)]?.every(({ nomDocument }) => nomDocument);
    const unknown = rows.filter((row) => DOCUMENT_TYPES.includes(row.type) && !isKnown(row));
    for (const each of new Set(unknown.map(({ source }) => source))) {
      void dispatch(getListeDocumentsConversations(unknown.filter(({ source }) => source === each)));
    }
    const webmails = rows.filter(({ source }) => source === WEBMAIL);
    if (webmails.length === 0) return;
    dispatch(
      setMultipleDocumentsConversation(
        Object.fromEntries(webmails.map((row) => [getDocumentsKey(row), row.webmailDocs ?? []])),
      ),
    );
  };

const list = latestOnly({
  getQuestion: (state) =>
    state.userConnectionInfos.idTechPs
      ? {
          ...pickProperties(state.messagerie, ['selectedBoite', 'idTechPsCible', 'pageSize']),
          ...pickProperties(state.userConnectionInfos, ['idTechPs', 'idTechPsIdentifie', 'listeDelegants']),
          canRead: canReadBoiteSelector(state),
        }
      : null,
  ask:
    ({ canRead, pageSize, selectedBoite }): AppThunk<Promise<ConversationLight[]>> =>
    async (dispatch) => {
      if (!canRead) return [];
      dispatch(fetchConversationsRequestAction());
      const type = selectedBoite.options?.type;
      if (type) return dispatch(getConvByType(getTypesOfBoite(type)));
      // About a patient the server also gives rows of hidden types. The page is filled up without them, until a larger one
      // brings nothing more: the server may leave out rows of any page.
      for (let size = pageSize, known = 0; ; size *= 4) {
        const answered = await dispatch(getConvByType(undefined, size));
        const rows = answered.filter((row) => isTypeShown(row.type));
        const isAll = rows.length === answered.length || answered.length <= known;
        if (rows.length >= pageSize || isAll) return rows.slice(0, pageSize);
        known = answered.length;
      }
    },
  keep: (rows) => (dispatch) => {
    dispatch(loadDocuments(rows));
    dispatch(fetchConversationsSuccessAction());
    dispatch(setConversationsList(rows));
  },
  fail: (error) => (dispatch) => {
    logError('loadConversations', error);
    dispatch(fetchConversationsFailureAction());
    // One withdrawn delegation makes the server refuse all inboxes together.
    if (!isDenied(error)) return;
    dispatch(renewIdentity()).then(
      (hasChanged) => (hasChanged ? dispatch(getCountConversationNonLusByMenu()) : undefined),
      logFailure('renewIdentity'),
    );
  },
});

/** Loads the rows of the selected box. */
export const loadConversations = list.load;

/** Call this when the app changes a row itself: an answer to an earlier request would undo the change on the screen. */
export const outdateConversations = list.outdate;

/** Loads the unread counters of the boxes. */
export const { load: getCountConversationNonLusByMenu } = latestOnly({
  getQuestion: ({ messagerie, userConnectionInfos }) => {
    const { idTechPs, canAccessRSP, listeDelegants } = userConnectionInfos;
    const { idTechPsCible } = messagerie;
    if (!idTechPs) return null;
    const delegants = listeDelegants.filter((one) => one.estDelegueDiscussion || isSameId(one.idTechPs, idTechPs));
    const comptes = idTechPsCible ? [{ idTechPs: idTechPsCible }] : delegants.map(toInfoPs);
    return { idTechPs, canRead: canAccessRSP || !idTechPsCible, comptes };
  },
  ask:
    ({ canRead, comptes }): AppThunk<Promise<NbConvNonLus>> =>
    async () =>
      canRead ? MessagerieService.getCountConversationNonLusByMenu(comptes) : {},
  keep: (counts) => (dispatch) => void dispatch(setNbConvNonLus(counts)),
  fail: (error) => (dispatch, getState) => {
    // The failure that is shown may be that of a change, which matters more.
    const message = getState().event.toastErrorMessage ? undefined : COUNT_FAILURE;
    void dispatch(fetchFailureAction({ message, error }));
  },
});
