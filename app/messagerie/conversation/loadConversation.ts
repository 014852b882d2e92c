import type { ConversationDetail } from '@/api/conversation.types';
import { getPicker } from '@/annuaire/pickerVisit';
import { updateStatutInList } from '@/annuaire/presence/presenceActions';
import { _isStatut, _pageSizeEchange } from '@/core/config/featureSwitchboard';
import { enumTypeConv, maxEchangeDisplay } from '@/core/conversationTypes';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import { keepUnchanged } from '@/core/keepUnchanged';
import { setToastErrorMessage } from '@/core/store/eventSlice';
import { fetchFailureAction } from '@/core/store/failureActions';
import type { AppThunk } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';
import { NOT_SENT, PERHAPS_SENT } from '../brouillon/brouillon.rules';
import { setDestinatairesOf } from '../brouillon/envoiMessageSlice';
import type { OpenConversation } from '../boites/conversation.types';
import { getInfoPs } from '../boites/infoPs';
import { MessagerieService } from '../boites/MessagerieService';
import {
  resetPageIndex,
  setAtNewest,
  setConversationDetails,
  setNewEchangeReceived,
  updateIndexPage,
} from '../boites/messagerieSlice';
import { conversationSelector } from '../boites/messagerieSelectors';
import { marquerCommeLuNonLu } from '../boites/statutActions';
import { startBrouillon } from './startBrouillon';
import {
  countNews,
  findMovedPage,
  findPages,
  hasArrived,
  isAdjoining,
  joinPage,
  identifyPatient,
  renewConversation,
  renewEchanges,
} from './echanges.rules';
import { getOpening, isWatched, type Opening } from './opening';
import { findMembre, getKey, haveSamePeople, type Membre, toDestinataire } from './people';

export const DETAIL_FAILURE = 'Une erreur est survenue durant le chargement des échanges.';
const STAND_BY = 'Erreur lors du chargement des échanges';

export interface ConversationToLoad {
  /** The account in whose inbox the conversation lies. */
  idTechPsDelegant: AccountId;
  idConversation: Id;
  source: string;
  type: string;
}

/** Replaces a conversation that couldn't be loaded; it holds what is needed to try again. */
const standBy = (conversation: ConversationToLoad): OpenConversation => ({
  ...conversation,
  patientIppr: null,
  sujet: STAND_BY,
  listeEchanges: [],
  echangesAndEvenements: [],
  listeDestinataires: [],
  favorite: false,
  archivee: false,
  aTraiter: false,
  // A placeholder: no screen shows this date.
  dateLecture: '2018-06-14T15:48:34.887',
  estLue: true,
  estPartagee: false,
});

/** Whether the open conversation couldn't be loaded: it has no messages to show and no members to write to. */
export const isStandBySelector = ({ messagerie }: RootState): boolean =>
  messagerie.selectedConversation?.sujet === STAND_BY && !messagerie.selectedConversation.listeEchanges.length;

/** Stores the open conversation; null removes it. */
export const setConversationDetail =
  (conversation: OpenConversation | null): AppThunk =>
  (dispatch) => {
    dispatch(setConversationDetails(conversation && identifyPatient(conversation)));
  };

/**
 * Makes the members the recipients of the next message. People ticked in an open picker stay ticked when
 * a member joins or leaves.
 */
const addressToMembres =
  (before: OpenConversation | null, { idConversation, listeDestinataires }: ConversationDetail): AppThunk =>
  (dispatch, getState) => {
    const membres = listeDestinataires ?? [];
    const { destinataires } = getState().envoiMessage;
    if (destinataires.length > 0 && before && haveSamePeople(before.listeDestinataires ?? [], membres)) return;
    const ticked = getPicker()
      ? destinataires.filter((ps) => !ps.forceSelected && !findMembre({ listeDestinataires }, ps.idTechPs))
      : [];
    dispatch(setDestinatairesOf({ idConversation, destinataires: [...membres.map(toDestinataire), ...ticked] }));
  };

const loadPresence = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { selectedConversation: asked } = getState().messagerie;
  if (!asked?.listeDestinataires?.length || asked.type === enumTypeConv.MSS || !_isStatut()) return;
  const lists = { personnePhysiqueSuggestions: asked.listeDestinataires, serviceSuggestions: [] };
  const answer = await getOpening()?.ask('presence', dispatch(updateStatutInList(lists)));
  const { selectedConversation: open } = getState().messagerie;
  const known: Membre[] = open?.listeDestinataires ?? [];
  if (!answer || !open || !haveSamePeople(known, asked.listeDestinataires)) return;
  const listeDestinataires = keepUnchanged(known, answer.value.personnePhysiqueSuggestions, getKey);
  if (listeDestinataires !== known) dispatch(setConversationDetails({ ...open, listeDestinataires }));
};

/** Loads the other shown pages again: their messages too may have been deleted, quoted or read. */
const renewPages =
  (indexes: number[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { selectedConversation: asked } = getState().messagerie;
    if (!asked || indexes.length === 0) return;
    try {
      const infoPs = getInfoPs(getState(), asked.idTechPsDelegant);
      const questions = indexes.map((index) => MessagerieService.getDetailConversation(infoPs, asked, false, index));
      const answer = await getOpening()?.ask('other pages', Promise.all(questions));
      const { selectedConversation: open, pageIndexEchangeLoaded: loaded } = getState().messagerie;
      if (!answer || !open) return;
      const pages = answer.value.flatMap((page) => page?.listeEchanges ?? []);
      const detail = { ...open, listeEchanges: renewEchanges(open.listeEchanges, pages) };
      const renewed = renewConversation(open, detail, { loaded, size: _pageSizeEchange() });
      if (renewed !== open) dispatch(setConversationDetail(renewed));
    } catch (error) {
      logError('renewPages', error);
    }
  };

/** Empties the draft when its message has arrived after all: it must neither be sent twice nor look unsent. */
const clearArrived = (): AppThunk => (dispatch, getState) => {
  const { envoiMessage: brouillon, event, messagerie } = getState();
  const { selectedConversation: open } = messagerie;
  if (brouillon.envoiEnCours !== 'echec' || brouillon.docIsFetching || !open) return;
  if (!isSameId(brouillon.idConversation, open.idConversation) || !hasArrived(brouillon, open)) return;
  dispatch(startBrouillon(open.idConversation));
  if ([NOT_SENT, PERHAPS_SENT].includes(event.toastErrorMessage ?? '')) dispatch(setToastErrorMessage(null));
};

/** Notes which pages of the thread are loaded. */
const setLoadedPages =
  (pages: number[]): AppThunk =>
  (dispatch) => {
    dispatch(resetPageIndex());
    for (const index of pages) dispatch(updateIndexPage(index));
  };

/**
 * Replaces the shown conversation by the loaded one. Other pages stay if they adjoin the new one, and are loaded again.
 */
const showDetail =
  (detail: ConversationDetail, isSearch: boolean): AppThunk =>
  (dispatch, getState) => {
    const { selectedConversation: before } = getState().messagerie;
    const size = _pageSizeEchange();
    const page = (isSearch && detail.pageIndexSearched) || 0;
    const known = before?.listeEchanges ?? [];
    const isJoined = size > 0 && isAdjoining(known, detail.listeEchanges);
    const listeEchanges = isJoined ? joinPage(known, detail.listeEchanges) : detail.listeEchanges;
    const pages = findPages(listeEchanges, detail, page, size);

    dispatch(addressToMembres(before, detail));
    const renewed = renewConversation(before, identifyPatient({ ...detail, listeEchanges }), {
      loaded: pages.whole,
      size,
    });
    if (renewed !== before) dispatch(setConversationDetail(renewed));
    dispatch(setLoadedPages(pages.whole));
    dispatch(clearArrived());
    void dispatch(renewPages(pages.all.filter((index) => index !== page)));
  };

/** Counts what the others have written since the last load. */
const noteNews =
  (detail: ConversationDetail): AppThunk<number> =>
  (dispatch, getState) => {
    const { pageIndexEchangeLoaded, selectedConversation: before } = getState().messagerie;
    const isFirst = !before || isStandBySelector(getState());
    const news = isFirst ? 0 : countNews(before, detail, pageIndexEchangeLoaded.includes(0));
    if (news > 0) dispatch(setNewEchangeReceived(news));
    return news;
  };

/** Tells the inbox and the user's other devices that the open conversation was read. */
const noteRead =
  ({ isKeptUnread, key }: Opening): AppThunk =>
  (dispatch, getState) => {
    const known = conversationSelector(getState(), key) ?? getState().messagerie.selectedConversation;
    if (known && !known.estLue && !isKeptUnread) void dispatch(marquerCommeLuNonLu(known, true));
  };

/**
 * Loads the conversation being visited, and does nothing for any other. After a failure its old content stays;
 * `isQuiet` shows no message then, so as not to cover a more important one.
 */
export const loadConversationDetail =
  (conversation: ConversationToLoad, { isQuiet = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const opening = getOpening();
    if (!opening || !isSameId(opening.idConversation, conversation.idConversation)) return;
    const { selectedConversation, pageIndexEchangeLoaded } = getState().messagerie;
    // After a search, the page with the found message is loaded first. Once the newest page is there,
    // that one is kept up to date.
    const isNewestShown = selectedConversation && !isStandBySelector(getState()) && pageIndexEchangeLoaded.includes(0);
    const search = isNewestShown ? null : opening.recherche;
    // Messages count as read only once the user sees them, because their sender is told who has read them. Without new
    // ones a load marks nothing: the conversation may have been marked as unread on another device.
    const isRead = search === null && opening.isUnseen && isWatched(opening, getState());
    if (isRead) opening.isUnseen = false;
    const infoPs = getInfoPs(getState(), conversation.idTechPsDelegant);

    opening.isLoading = true;
    opening.isOutdated = false;
    try {
      const question = MessagerieService.getDetailConversation(infoPs, conversation, isRead, 0, search);
      const answer = await opening.ask('detail', question);
      if (!answer) return;
      opening.isLoading = false;
      if (!answer.value) throw new Error('The server knows no such conversation.');
      const { pageIndexSearched, idEchangeSearched, listeEchanges } = answer.value;
      const news = dispatch(noteNews(answer.value));
      if (news > 0 && !isRead) opening.isUnseen = true;
      // The text may have been found in the subject.
      const isFound = listeEchanges.some(({ idEchange }) => isSameId(idEchange, idEchangeSearched));
      if (search !== null && !isFound) dispatch(setAtNewest(true));
      dispatch(showDetail(answer.value, search !== null));
      if (isRead) dispatch(noteRead(opening));
      void dispatch(loadPresence());
      if (search && pageIndexSearched && listeEchanges.length < maxEchangeDisplay()) {
        void dispatch(loadMoreEchanges(pageIndexSearched - 1, idEchangeSearched));
      }
      // When a notification is tapped, the thread is requested before the app is in front.
      void dispatch(readUnseen());
    } catch (error) {
      opening.isLoading = false;
      if (isRead) opening.isUnseen = true;
      void dispatch(fetchFailureAction({ message: isQuiet ? undefined : DETAIL_FAILURE, error }));
      if (!getState().messagerie.selectedConversation) dispatch(setConversationDetail(standBy(conversation)));
    }
    if (opening.isOutdated) await dispatch(loadCurrentConversationDetail());
  };

/**
 * Loads the next page of older messages, or of newer ones after a search. After a failure it can be asked for again.
 */
export const loadMoreEchanges =
  (pageIndex = 0, idEchangeSearched?: Id | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const opening = getOpening();
    const { selectedConversation: asked } = getState().messagerie;
    if (!opening || !asked) return;
    const infoPs = getInfoPs(getState(), asked.idTechPsDelegant);
    const size = _pageSizeEchange();
    const load = async (index: number, isRepeated = false): Promise<void> => {
      const question = MessagerieService.getDetailConversation(infoPs, asked, false, index);
      const answer = await opening.ask(`page ${pageIndex}`, question);
      const { selectedConversation: open, pageIndexEchangeLoaded } = getState().messagerie;
      if (!answer?.value || !open) return;
      const { listeEchanges: page, listeEchangesCount } = answer.value;
      const newest = Math.min(...pageIndexEchangeLoaded);
      // Meanwhile the reader has gone to the newest message.
      if (pageIndex < newest - 1 || pageIndex > Math.max(...pageIndexEchangeLoaded) + 1) return;
      // New messages move the pages: only the one that adjoins the loaded messages now leaves no gap. An answer that
      // knows fewer messages than the thread is older than the last load.
      const news = (listeEchangesCount ?? 0) - (open.listeEchangesCount ?? 0);
      const moved = findMovedPage(pageIndex, pageIndex < newest ? 'newer' : 'older', Math.max(0, news), size);
      if ((news < 0 && !isRepeated) || moved !== index) return load(moved, true);

      if (dispatch(noteNews(answer.value)) > 0) opening.isUnseen = true;
      const listeEchanges = joinPage(open.listeEchanges, page);
      const { whole } = findPages(listeEchanges, answer.value, index, size);
      const detail = { ...open, listeEchanges, listeEchangesCount, ...(idEchangeSearched && { idEchangeSearched }) };
      dispatch(setConversationDetail(renewConversation(open, detail, { loaded: whole, size })));
      dispatch(setLoadedPages(whole));
    };
    try {
      await load(pageIndex);
    } catch (error) {
      logError('loadMoreEchanges', error);
    }
  };

/**
 * Loads the open conversation again after an event. If more events come before the answer, one more request follows it.
 */
export const loadCurrentConversationDetail = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const opening = getOpening();
  const { selectedConversation: open } = getState().messagerie;
  if (opening?.isLoading) opening.isOutdated = true;
  else if (open) await dispatch(loadConversationDetail(open));
};

/**
 * Marks the newest messages as read by loading them again, if they arrived while the user was elsewhere or further up,
 * and he sees them now.
 */
export const readUnseen = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const opening = getOpening();
  const { pageIndexEchangeLoaded, selectedConversation } = getState().messagerie;
  const hasNewest = selectedConversation !== null && pageIndexEchangeLoaded.includes(0);
  if (opening?.isUnseen && hasNewest && isWatched(opening, getState())) await dispatch(loadCurrentConversationDetail());
};

/** Leads the reader to the newest message. If its page is missing, it is loaded alone, without those between. */
export const showNewest = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const opening = getOpening();
  if (opening) opening.recherche = null;
  dispatch(setAtNewest(true));
  if (!getState().messagerie.pageIndexEchangeLoaded.includes(0)) await dispatch(loadCurrentConversationDetail());
};
