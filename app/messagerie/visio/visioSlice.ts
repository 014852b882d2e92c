import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';

/** The video room that was opened last, and the calls that wait for the login. */
export interface VisioState {
  roomName: string;
  /** The identifier of the teleconsultation that waits for the login, or is being started. */
  idTeleconsultation: string;
  /** When that teleconsultation was asked for: it may wait for the login. */
  teleconsultationAskedAt: number;
  /** The access token of the room. */
  token: string;
  callIdConversation: Id | null;
  /** When the call that waits for the login was accepted. */
  callAcceptedAt: number;
  server: string;
  idParticipant: string;
  /** In milliseconds. */
  keepAliveInterval: number;
  isLoadingVisio: boolean;
}

const KEEP_ALIVE = 30000;

const initialState: VisioState = {
  roomName: '',
  idTeleconsultation: '',
  teleconsultationAskedAt: 0,
  token: '',
  callIdConversation: null,
  callAcceptedAt: 0,
  server: 'visio.reunions.example',
  idParticipant: '',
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
    setCallAcceptedAt: set('callAcceptedAt'),
    setInfosTeleconsult: (
      state,
      { payload }: PayloadAction<Pick<VisioState, 'idTeleconsultation' | 'idParticipant' | 'teleconsultationAskedAt'>>,
    ) => ({ ...state, ...payload }),
    forgetTeleconsult: (state) => ({ ...state, idTeleconsultation: '', idParticipant: '' }),
    setIsLoadingVisio: set('isLoadingVisio'),
  },
});

export const {
  updateRoomNameVisio,
  setCallIdConversation,
  setCallAcceptedAt,
  setInfosTeleconsult,
  forgetTeleconsult,
  setIsLoadingVisio,
} = visioSlice.actions;
