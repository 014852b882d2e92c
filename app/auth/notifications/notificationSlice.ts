import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Id } from '@/core/ids';

/** The target of a tapped notification that waits to be opened. */
export interface NotificationState {
  /** Empty when nothing waits. */
  notificationType: string;
  patientId: Id;
  eventId: Id;
  hospitalizationId: Id;
  patientStepAlertId: Id;
  conversationId: Id;
  conversationType: string;
  conversationSource: string;
  isLoadingForRedirection: boolean;
}

const initialState: NotificationState = {
  notificationType: '',
  patientId: 0,
  eventId: 0,
  hospitalizationId: 0,
  patientStepAlertId: 0,
  conversationId: '',
  conversationType: '',
  conversationSource: '',
  isLoadingForRedirection: false,
};

function target<Field extends keyof NotificationState>() {
  return (
    state: NotificationState,
    { payload }: PayloadAction<Pick<NotificationState, Field | 'notificationType'>>,
  ): NotificationState => ({ ...state, ...payload });
}

export const notificationSlice = createSlice({
  name: 'notificationSlice',
  initialState,
  reducers: {
    setPatientNotification: target<'patientId'>(),
    setEventNotification: target<'eventId'>(),
    setHospitalizationNotification: target<'hospitalizationId' | 'patientId'>(),
    setTaskNotification: target<'patientStepAlertId'>(),
    setConversationNotification: target<'conversationId' | 'conversationType' | 'conversationSource'>(),
    setIsLoadingForRedirection: (state, { payload }: PayloadAction<boolean>) => {
      state.isLoadingForRedirection = payload;
    },
    cleanNotification: () => initialState,
  },
});

export const {
  setPatientNotification,
  setEventNotification,
  setHospitalizationNotification,
  setTaskNotification,
  setConversationNotification,
  setIsLoadingForRedirection,
  cleanNotification,
} = notificationSlice.actions;
