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
  downloadingDoc: boolean;
  /** The message whose menu is open. */
  menuOpened: Id | false;
  typesPiece: TypePiece[];
}

const initialState: ConversationState = {
  editionSynthese: false,
  IdPsOnlinelist: [],
  selectedEchanges: {},
  downloadingDoc: false,
  menuOpened: false,
  typesPiece: [],
};

const set = setterOf<ConversationState>();

const typesLoaded = createAction<{ types: TypePiece[] }>('conversation/get-types-piece/fulfilled');

export const conversationSlice = createSlice({
  name: 'conversationSlice',
  initialState,
  reducers: {
    updateConnectedUsersList: set('IdPsOnlinelist'),
    setEditionSynthese: set('editionSynthese'),
    setSelectedEchanges: set('selectedEchanges'),
    setSingleSelectedEchange: (state, { payload }: PayloadAction<{ idEchange: Id; isSelected: boolean }>) => {
      state.selectedEchanges[payload.idEchange] = payload.isSelected;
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
  setDownloadState,
  setMenuOpened,
} = conversationSlice.actions;
