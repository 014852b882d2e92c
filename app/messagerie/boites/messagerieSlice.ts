import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';

import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import { getAppConfig } from '@/core/config/appConfig';
import type { Boite } from '@/core/conversationTypes';
import { type AccountId, type Id, isSameId } from '@/core/ids';
import { isEqualData, keepUnchanged } from '@/core/keepUnchanged';
import { pickProperties } from '@/core/store/selectors';
import { setterOf } from '@/core/store/setters';
import { DELETED } from './conversation.rules';
import type { OpenConversation } from './conversation.types';
import {
  type AnyConversation,
  BOITE_RECEPTION,
  type ConversationRef,
  getConversationKey,
  isSameConversation,
  listCounting,
  moveCount,
  type NbConvNonLus,
} from './inbox.rules';

export interface MessagerieState {
  /** The rows of the selected box, newest first; undefined until they are loaded. */
  conversations?: ConversationLight[];
  /** How many rows the last answer held. */
  answeredRows: number;
  showSearchBar: boolean;
  /** How many rows the next load asks for. */
  pageSize: number;
  loadingMore: boolean;
  /** Whether the last request for more rows failed. */
  hasMoreFailed: boolean;
  /** Whether there may be more rows. The end is reached once a longer list brings nothing more. */
  hasMoreConversations: boolean;
  /** Whether a search has shown as many rows as it may: the list says that there may be others. */
  cantPrintMoreMessage: boolean;
  selectedBoite: Boite;
  selectedConversation: OpenConversation | null;
  /** Whether the open thread shows its newest message, or is on its way there. */
  isAtNewest: boolean;
  /** How many messages of others have arrived below what the reader sees. */
  newEchangeReceived: number;
  /** The loaded pages of the open conversation; 0 is the newest. */
  pageIndexEchangeLoaded: number[];
  /** The account whose inbox was chosen in the drawer; null for all of them. */
  idTechPsCible: AccountId | null;
  nbConvNonLus: NbConvNonLus;
  preferences: Pick<PreferencesReception, 'receptionConversation'> & Partial<PreferencesReception>;
  /** The documents of rows, by `getDocumentsKey`. */
  listeDocumentsConversations: Record<string, ConversationDocument[]>;
  scrollEnabled: boolean;
  isConversationsFetching: boolean;
  editionSujet: boolean;
  showPopupLeave: boolean;
  searchEmpty: boolean;
  /** Whether the last load of the rows failed, except one for more rows. */
  hasConversationsFailed: boolean;
}

const { NB_MESSAGES_INITIAL } = getAppConfig().constant.messagerie;

const initialState: MessagerieState = {
  answeredRows: 0,
  showSearchBar: false,
  pageSize: NB_MESSAGES_INITIAL,
  loadingMore: false,
  hasMoreFailed: false,
  hasMoreConversations: true,
  cantPrintMoreMessage: false,
  selectedBoite: BOITE_RECEPTION,
  selectedConversation: null,
  isAtNewest: true,
  newEchangeReceived: 0,
  pageIndexEchangeLoaded: [],
  idTechPsCible: null,
  nbConvNonLus: {},
  preferences: { receptionConversation: true },
  listeDocumentsConversations: {},
  scrollEnabled: false,
  isConversationsFetching: false,
  editionSujet: false,
  showPopupLeave: false,
  searchEmpty: true,
  hasConversationsFailed: false,
};

const STATUTS = ['estLue', 'archivee', 'favorite', 'aTraiter', 'mutee'] as const satisfies (keyof ConversationLight)[];
type Statuts = Partial<Pick<ConversationLight, (typeof STATUTS)[number]>>;

const set = setterOf<MessagerieState>();

function changeRows({ conversations }: MessagerieState, conversation: ConversationRef, statuts: Statuts): void {
  for (const row of conversations ?? []) if (isSameConversation(row, conversation)) Object.assign(row, statuts);
}

function removeRows(state: MessagerieState, conversation: ConversationRef): void {
  state.conversations = state.conversations?.filter((row) => !isSameConversation(row, conversation));
}

function changeOpened({ selectedConversation }: MessagerieState, conversation: ConversationRef, statuts: Statuts) {
  if (selectedConversation && isSameConversation(selectedConversation, conversation)) {
    Object.assign(selectedConversation, statuts);
  }
}

/** A changed status, with the conversation as the person saw it. */
type StatutChange<Statut extends keyof Statuts> = PayloadAction<
  { conversation: AnyConversation; isMSS: boolean } & Record<Statut, boolean>
>;

export const messagerieSlice = createSlice({
  name: 'messagerieSlice',
  initialState,
  reducers: {
    fetchConversationsRequestAction: (state) => {
      state.isConversationsFetching = true;
    },
    fetchConversationsSuccessAction: (state) => {
      state.isConversationsFetching = false;
      state.hasConversationsFailed = false;
    },
    fetchConversationsFailureToast: (state, _: PayloadAction<unknown>) => {
      state.isConversationsFetching = false;
      if (state.loadingMore) state.hasMoreFailed = true;
      else state.hasConversationsFailed = true;
      state.loadingMore = false;
    },

    setStatutArchiveConversation: (
      state,
      { payload }: PayloadAction<{ conversation: AnyConversation; archivee: boolean }>,
    ) => {
      const { conversation, archivee } = payload;
      if (archivee && state.selectedBoite.name === 'boiteRec') removeRows(state, conversation);
      else changeRows(state, conversation, { archivee });
      changeOpened(state, conversation, { archivee });
    },
    setLuStatutConversation: {
      // A reducer can't read the switches, which decide what a box counts.
      prepare: (change: StatutChange<'estLue'>['payload']) => ({
        payload: { ...change, boites: listCounting(change.conversation) },
      }),
      reducer: (state, { payload }: PayloadAction<StatutChange<'estLue'>['payload'] & { boites: string[] }>) => {
        const { conversation, estLue, isMSS, boites } = payload;
        if (state.selectedBoite.name === 'nonLus') removeRows(state, conversation);
        else changeRows(state, conversation, { estLue });
        for (const boite of boites) moveCount(state.nbConvNonLus, boite, estLue ? -1 : 1);
        if (isMSS) changeOpened(state, conversation, { estLue });
      },
    },
    setStatutATraiterConversation: (state, { payload }: StatutChange<'aTraiter'>) => {
      const { conversation, aTraiter, isMSS } = payload;
      changeRows(state, conversation, { aTraiter });
      if (!conversation.estLue) moveCount(state.nbConvNonLus, 'aTraiter', aTraiter ? 1 : -1);
      if (isMSS) changeOpened(state, conversation, { aTraiter });
    },
    setStatutFavoriConversation: (state, { payload }: StatutChange<'favorite'>) => {
      const { conversation, favorite, isMSS } = payload;
      changeRows(state, conversation, { favorite });
      if (!conversation.estLue) moveCount(state.nbConvNonLus, 'favoris', favorite ? 1 : -1);
      if (isMSS) changeOpened(state, conversation, { favorite });
    },
    /** Mutes the conversation's row or not, whichever account's inbox it stands in. */
    setStatutMutedConversation: (state, { payload }: PayloadAction<{ idConversation: Id; mutee: boolean }>) => {
      const { idConversation, mutee } = payload;
      const { conversations, selectedConversation } = state;
      const row = conversations?.find((each) => isSameId(each.idConversation, idConversation));
      if (row) row.mutee = mutee;
      if (isSameId(selectedConversation?.idConversation, idConversation)) {
        Object.assign(selectedConversation ?? {}, { mutee });
      }
    },

    /** Shows the open conversation with its statuses before a change that has failed: it may have no row that tells them. */
    restoreStatuts: ({ selectedConversation: open }, { payload }: PayloadAction<OpenConversation>) => {
      if (open && isSameConversation(open, payload)) Object.assign(open, pickProperties(payload, STATUTS));
    },

    setLoadMoreConversations: (state, { payload }: PayloadAction<number>) => {
      state.pageSize = payload;
      state.loadingMore = true;
      state.hasMoreFailed = false;
    },
    setCantPrintMoreMessage: set('cantPrintMoreMessage'),
    setConversationsList: (state, { payload: rows }: PayloadAction<ConversationLight[]>) => {
      if (rows.length >= state.pageSize) state.hasMoreConversations = true;
      else if (state.loadingMore) state.hasMoreConversations = rows.length > state.answeredRows;
      state.answeredRows = rows.length;
      state.conversations = keepUnchanged(original(state)?.conversations, rows, getConversationKey);
      state.loadingMore = false;
      state.hasMoreFailed = false;
      // Another device may have changed the status of the open conversation. Some rows tell only a part of it.
      const { selectedConversation: open } = state;
      const row = open && rows.find((each) => getConversationKey(each) === getConversationKey(open));
      const told = STATUTS.filter((statut) => typeof row?.[statut] === 'boolean');
      if (row) Object.assign(open, pickProperties(row, told));
    },
    setMultipleDocumentsConversation: (
      { listeDocumentsConversations: known },
      { payload }: PayloadAction<Record<string, ConversationDocument[]>>,
    ) => {
      for (const [key, documents] of Object.entries(payload)) {
        if (!isEqualData(known[key], documents)) known[key] = documents;
      }
    },
    setNbConvNonLus: set('nbConvNonLus'),
    showSearchBar: set('showSearchBar'),
    setSearchEmpty: set('searchEmpty'),
    /** Changes the account whose inbox is shown. */
    openBoiteReceptionPs: (state, { payload }: PayloadAction<Id | null>) => {
      state.idTechPsCible = payload;
      state.loadingMore = false;
      state.hasMoreFailed = false;
      state.pageSize = NB_MESSAGES_INITIAL;
      state.hasMoreConversations = true;
    },
    changeBoite: (state, { payload }: PayloadAction<Boite>) => {
      state.selectedBoite = payload;
      state.conversations = undefined;
      state.hasConversationsFailed = false;
      state.loadingMore = false;
      state.hasMoreFailed = false;
      state.pageSize = NB_MESSAGES_INITIAL;
      state.hasMoreConversations = true;
    },
    setPreferences: set('preferences'),
    setScrollEnabled: set('scrollEnabled'),

    updateIndexPage: ({ pageIndexEchangeLoaded: pages }, { payload }: PayloadAction<number>) => {
      if (!pages.includes(payload)) pages.push(payload);
    },
    resetPageIndex: (state) => {
      state.pageIndexEchangeLoaded = [];
    },
    /** Adds messages that have arrived; 0 resets the counter. */
    setNewEchangeReceived: (state, { payload }: PayloadAction<number>) => {
      state.newEchangeReceived = payload === 0 ? 0 : state.newEchangeReceived + payload;
    },
    /** From now on, new messages are counted from here. */
    setAtNewest: (state, { payload }: PayloadAction<boolean>) => {
      state.isAtNewest = payload;
      state.newEchangeReceived = 0;
    },
    setConversationDetails: (state, { payload }: PayloadAction<OpenConversation | null>) => {
      state.selectedConversation = payload;
      if (payload) return;
      state.pageIndexEchangeLoaded = [0];
      state.isAtNewest = true;
      state.newEchangeReceived = 0;
    },
    setEditionSujet: set('editionSujet'),
    setShowPopupLeave: set('showPopupLeave'),
    deleteEchangeAction: ({ selectedConversation }, { payload }: PayloadAction<Id>) => {
      // Changes both lists: each reload builds the thread again from `listeEchanges`.
      const { listeEchanges = [], echangesAndEvenements = [] } = selectedConversation ?? {};
      for (const entry of [...listeEchanges, ...echangesAndEvenements]) {
        if ('idEchange' in entry && isSameId(entry.idEchange, payload)) {
          Object.assign(entry, { isDeleted: true, commentaire: DELETED });
        }
      }
    },
    /** Marks the message as deleted in the row of which it was the last one. */
    deleteEchangeInBr: ({ conversations }, { payload }: PayloadAction<Id>) => {
      const row = conversations?.find(({ DernierMessageId }) => isSameId(DernierMessageId, payload));
      if (row) row.sousTitre = [row.dernierAuteur?.libelle, DELETED].filter(Boolean).join(' : ');
    },
  },
});

export const {
  fetchConversationsRequestAction,
  fetchConversationsSuccessAction,
  fetchConversationsFailureToast,
  setStatutArchiveConversation,
  setLuStatutConversation,
  setStatutATraiterConversation,
  setStatutFavoriConversation,
  setStatutMutedConversation,
  restoreStatuts,
  setLoadMoreConversations,
  setCantPrintMoreMessage,
  setConversationsList,
  setMultipleDocumentsConversation,
  setNbConvNonLus,
  showSearchBar,
  setSearchEmpty,
  openBoiteReceptionPs,
  changeBoite,
  setPreferences,
  setScrollEnabled,
  updateIndexPage,
  resetPageIndex,
  setNewEchangeReceived,
  setAtNewest,
  setConversationDetails,
  setEditionSujet,
  setShowPopupLeave,
  deleteEchangeAction,
  deleteEchangeInBr,
} = messagerieSlice.actions;
