import { createAction, createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';
import type { TypePiece } from '../piecesJointes/piecesJointes.types';

/** State of the open conversation's screen, beside the conversation itself. */
export interface ConversationState {
  editionSynthese: boolean;
  /** The professionals who are online, according to the live events. */
  IdPsOnlinelist: Id[];
  /** The messages ticked for the synthesis, by their identifier. */
  selectedEchanges: Record<string, boolean>;
  /** True while the server makes the synthesis, or closes the request after it. */
  isSyntheseBusy: boolean;
  /** True once the synthesis exists and only the request remains to be closed. */
  isSyntheseSent: boolean;
  /** The identifier of the message whose menu is open. */
  menuOpened: Id | false;
  typesPiece: TypePiece[];
}

const initialState: ConversationState = {
  editionSynthese: false,
  IdPsOnlinelist: [],
  selectedEchanges: {},
  isSyntheseBusy: false,
  isSyntheseSent: false,
  menuOpened: false,
  typesPiece: [],
};

const set = setterOf<ConversationState>();

/** Whether the ticks are locked: a change would show on the screen but not in the synthesis. */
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
    /** Unticks all messages; if none is ticked, ticks them all. */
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
  setMenuOpened,
} = conversationSlice.actions;
