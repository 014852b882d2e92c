import { createAction, createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { TypePiece } from '../piecesJointes/piecesJointes.types';

/** What the open conversation's screen needs beside the conversation itself. */
export interface ConversationState {
  editionSynthese: boolean;
  /** Professionals connected right now, as the live events tell. */
  IdPsOnlinelist: Id[];
  /** Messages ticked for the synthesis, by identifier. */
  selectedEchanges: Record<string, boolean>;
  /** The server is working on the synthesis, or on the closing that follows it. */
  isSyntheseBusy: boolean;
  /** The synthesis exists: only the closing of its request is left to do. */
  isSyntheseSent: boolean;
  downloadingDoc: boolean;
  /** The message whose menu is open. */
  menuOpened: Id | false;
  typesPiece: TypePiece[];
}

const initialState: ConversationState = {
  editionSynthese: false,
  IdPsOnlinelist: [],
  selectedEchanges: {},
  isSyntheseBusy: false,
  isSyntheseSent: false,
  downloadingDoc: false,
  menuOpened: false,
  typesPiece: [],
};

const set = setterOf<ConversationState>();

/** Ticks that were changed now would be shown, and not be in the synthesis. */
const isFrozen = ({ isSyntheseBusy, isSyntheseSent }: ConversationState) => isSyntheseBusy || isSyntheseSent;

const typesLoaded = createAction<{ types: TypePiece[] }>('conversation/get-types-piece/fulfilled');

export const conversationSlice = createSlice({
  name: 'conversationSlice',
  initialState,
  reducers: {
    updateConnectedUsersList: set('IdPsOnlinelist'),
    setEditionSynthese: set('editionSynthese'),
    setSelectedEchanges: set('selectedEchanges'),
    setSingleSelectedEchange: (state, { payload }: PayloadAction<{ idEchange: Id; isSelected: boolean }>) => {
      if (!isFrozen(state)) state.selectedEchanges[payload.idEchange] = payload.isSelected;
    },
    /** Unticks all messages, or ticks all when none is. */
    toggleAllEchanges: (state) => {
      if (isFrozen(state)) return;
      const isSelected = !Object.values(state.selectedEchanges).includes(true);
      state.selectedEchanges = Object.fromEntries(Object.keys(state.selectedEchanges).map((id) => [id, isSelected]));
    },
    setSyntheseBusy: set('isSyntheseBusy'),
    setSyntheseSent: set('isSyntheseSent'),
    resetSynthese: (state) => {
      Object.assign(state, {
        editionSynthese: false,
        selectedEchanges: {},
        isSyntheseBusy: false,
        isSyntheseSent: false,
      });
    },
    setDownloadState: set('downloadingDoc'),
    setMenuOpened: set('menuOpened'),
  },
  extraReducers: (builder) => {
    builder.addCase(typesLoaded, (state, { payload }) => {
      state.typesPiece = payload.types;
    });
  },
});

export const {
  updateConnectedUsersList,
  setEditionSynthese,
  setSelectedEchanges,
  setSingleSelectedEchange,
  toggleAllEchanges,
  setSyntheseBusy,
  setSyntheseSent,
  resetSynthese,
  setDownloadState,
  setMenuOpened,
} = conversationSlice.actions;
