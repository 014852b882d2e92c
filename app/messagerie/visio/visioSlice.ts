import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';

/** The video room last opened, and the calls that wait for a connection. */
export interface VisioState {
  roomName: string;
  idTeleconsultation: string;
  /** Access token of the room. */
  token: string;
  callIdConversation: Id | null;
  server: string;
  idParticipant: string;
  /** The last launch link handled, so that one link starts one call. */
  previousUrl: string | null;
  /** In milliseconds. */
  keepAliveInterval: number;
  isLoadingVisio: boolean;
}

const KEEP_ALIVE = 30000;

const initialState: VisioState = {
  roomName: '',
  idTeleconsultation: '',
  token: '',
  callIdConversation: null,
  server: 'visio.reunions.example',
  idParticipant: '',
  previousUrl: null,
  keepAliveInterval: KEEP_ALIVE,
  isLoadingVisio: false,
};

const set = setterOf<VisioState>();

interface Room {
  roomName: string;
  token: string;
  server: string;
  /** In seconds. */
  keepAliveInterval?: number;
}

export const visioSlice = createSlice({
  name: 'visioSlice',
  initialState,
  reducers: {
    updateRoomNameVisio: (state, { payload }: PayloadAction<Room>) => ({
      ...state,
      ...payload,
      keepAliveInterval: payload.keepAliveInterval ? payload.keepAliveInterval * 1000 : KEEP_ALIVE,
    }),
    setCallIdConversation: set('callIdConversation'),
    setInfosTeleconsult: (
      state,
      { payload }: PayloadAction<Pick<VisioState, 'idTeleconsultation' | 'idParticipant'>>,
    ) => ({ ...state, ...payload }),
    setPreviousUrl: set('previousUrl'),
    setIsLoadingVisio: set('isLoadingVisio'),
  },
});

export const { updateRoomNameVisio, setCallIdConversation, setInfosTeleconsult, setPreviousUrl, setIsLoadingVisio } =
  visioSlice.actions;
