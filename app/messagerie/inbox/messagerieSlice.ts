import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { ConversationDetail, ConversationDocument, ConversationLight } from '../../api/conversation.types';
import type { Boite } from '../../core/conversationTypes';
import type { Id } from '../../core/ids';
import { setterOf } from '../../core/store/setters';

export interface MessagerieState {
  /** Rows of the selected box, newest first; absent until they are loaded. */
  conversations?: ConversationLight[];
  showSearchBar: boolean;
  /** How many rows the next load asks for. */
  pageSize: number;
  loadingMore: boolean;
  /** A search has reached its cap. */
  cantPrintMoreMessage: boolean;
  selectedBoite: Boite;
  selectedConversation: ConversationDetail | null;
  newEchangeReceived: number;
  /** Pages of the open conversation that are loaded; 0 is the newest. */
  pageIndexEchangeLoaded: number[];
  /** The inbox owner picked in the drawer; none means all. */
  idTechPsCible: Id | null;
  /** Unread conversations by box. */
  nbConvNonLus: Record<string, number>;
  preferences: { receptionConversation: boolean; [kind: string]: boolean };
  listeDocumentsConversations: Record<string, ConversationDocument[]>;
  scrollEnabled: boolean;
  isConversationsFetching: boolean;
  editionSujet: boolean;
  showPopupLeave: boolean;
  searchEmpty: boolean;
}

const NB_MESSAGES_INITIAL = 15;

const initialState: MessagerieState = {
  showSearchBar: false,
  pageSize: NB_MESSAGES_INITIAL,
  loadingMore: false,
  cantPrintMoreMessage: false,
  selectedBoite: { name: 'boiteRec' },
  selectedConversation: null,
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
};

const set = setterOf<MessagerieState>();

export const messagerieSlice = createSlice({
  name: 'messagerieSlice',
  initialState,
  reducers: {
    setCantPrintMoreMessage: set('cantPrintMoreMessage'),
    setConversationsList: (state, { payload }: PayloadAction<ConversationLight[]>) => {
      state.conversations = payload;
      state.loadingMore = false;
    },
    setNbConvNonLus: set('nbConvNonLus'),
    showSearchBar: set('showSearchBar'),
    setSearchEmpty: set('searchEmpty'),
    /** The rows stay until the next load. */
    openBoiteReceptionPs: (state, { payload }: PayloadAction<Id | null>) => {
      state.idTechPsCible = payload;
      state.loadingMore = false;
      state.pageSize = NB_MESSAGES_INITIAL;
    },
    changeBoite: (state, { payload }: PayloadAction<Boite>) => {
      state.selectedBoite = payload;
      state.conversations = undefined;
      state.loadingMore = false;
      state.pageSize = NB_MESSAGES_INITIAL;
    },
  },
});

export const {
  setCantPrintMoreMessage,
  setConversationsList,
  setNbConvNonLus,
  showSearchBar,
  setSearchEmpty,
  openBoiteReceptionPs,
  changeBoite,
} = messagerieSlice.actions;
