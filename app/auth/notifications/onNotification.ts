import type { UnknownAction } from '@reduxjs/toolkit';

import { isVorne } from '@/core/config/featureSwitchboard';
import { cancelActionSheet } from '@/core/GenericFunctions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { store } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import type { PushMessage } from '@/platform/push';
import {
  setConversationNotification,
  setEventNotification,
  setHospitalizationNotification,
  setPatientNotification,
  setTaskNotification,
} from './notificationSlice';
import { CALL_TIME, enumTypeNotification, type PushNotificationData } from './notificationTypes';
import { onNotificationRedirect } from './openTarget';
import { endRedirection } from './redirect';

/** The app needs this long to come to the front, in milliseconds. */
const CALL_DELAY = 100;

function dataOf({ data, payload }: PushMessage): PushNotificationData {
  return data ?? (payload ? (JSON.parse(payload) as PushNotificationData) : {});
}

/** The action that stores the target of a tapped notification; undefined when an identifier is missing. */
function targetAction(data: PushNotificationData): UnknownAction | undefined {
  const { type: notificationType, idConversation, patientId, eventId, hospitalizationId, patientStepAlertId } = data;
  switch (notificationType) {
    case enumTypeNotification.message: {
      const { typeConversation: conversationType, sourceConversation: conversationSource } = data;
      if (!idConversation || !conversationType || !conversationSource) return undefined;
      const target = { notificationType, conversationId: idConversation, conversationType, conversationSource };
      return setConversationNotification(target);
    }
    case enumTypeNotification.dossier:
      return patientId ? setPatientNotification({ notificationType, patientId }) : undefined;
    case enumTypeNotification.agenda:
      return eventId ? setEventNotification({ notificationType, eventId }) : undefined;
    case enumTypeNotification.hospitalization:
      if (!hospitalizationId || !patientId) return undefined;
      return setHospitalizationNotification({ notificationType, hospitalizationId, patientId });
    case enumTypeNotification.tache:
      return patientStepAlertId ? setTaskNotification({ notificationType, patientStepAlertId }) : undefined;
    default:
      return undefined;
  }
}

/** Rings an incoming call. After a tap Android passes the data alone, without title or text. */
function ring({ notification, sentAt }: PushMessage, idConversation: string, isOpened: boolean): void {
  if ((!notification && !isOpened) || NavigationService.getCurrentRoute() === 'ReceivedCall') return;
  if (isOpened) store.dispatch(endRedirection());
  const text = [isVorne && notification?.title, notification?.body].filter(Boolean).join(' ');
  const isOver = isOpened && sentAt !== undefined && sentAt < Date.now() - CALL_TIME;
  const params = { message: text || 'Appel vidéo', idConversation, goToVisio: isOpened && !isOver, isOver };
  setTimeout(() => {
    cancelActionSheet();
    NavigationService.navigate({ name: 'ReceivedCall', params });
  }, CALL_DELAY);
}

/** Rings an incoming call at once, and opens the target of any other message that was tapped, or keeps it for later. */
export function onNotification(message: PushMessage, isOpened: boolean): void {
  try {
    const data = dataOf(message);
    if (data.type === enumTypeNotification.visio && data.idConversation) {
      ring(message, data.idConversation, isOpened);
      return;
    }
    const action = isOpened ? targetAction(data) : undefined;
    if (!action) return;
    store.dispatch(action);
    void store.dispatch(onNotificationRedirect());
  } catch (error) {
    logError('onNotification', error);
  }
}
