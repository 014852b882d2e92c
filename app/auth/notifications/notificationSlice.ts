import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Id } from '@/core/ids';
import { setterOf } from '@/core/store/setters';

/** The target of a tapped notification that waits to be opened. */
export interface NotificationState {
  /** Empty when no target waits. */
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

const set = setterOf<NotificationState>();

export const notificationSlice = createSlice({
  name: 'notificationSlice',
  initialState,
  reducers: {
    setNotificationType: set('notificationType'),
    setPatientId: set('patientId'),
    setEventId: set('eventId'),
    setHospitalizationId: set('hospitalizationId'),
    setConversationId: set('conversationId'),
    setConversationType: set('conversationType'),
    setConversationSource: set('conversationSource'),
    setPatientNotification: target<'patientId'>(),
    setEventNotification: target<'eventId'>(),
    setHospitalizationNotification: target<'hospitalizationId' | 'patientId'>(),
    setTaskNotification: target<'patientStepAlertId'>(),
    setConversationNotification: target<'conversationId' | 'conversationType' | 'conversationSource'>(),
    setIsLoadingForRedirection: set('isLoadingForRedirection'),
    cleanNotification: () => initialState,
  },
});

export const {
  setNotificationType,
  setPatientId,
  setEventId,
  setHospitalizationId,
  setConversationId,
  setConversationType,
  setConversationSource,
  setPatientNotification,
  setEventNotification,
  setHospitalizationNotification,
  setTaskNotification,
  setConversationNotification,
  setIsLoadingForRedirection,
  cleanNotification,
} = notificationSlice.actions;
