import type { UnknownAction } from '@reduxjs/toolkit';

import { isVorne } from '@/core/config/featureSwitchboard';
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
import { enumTypeNotification, type PushNotificationData } from './notificationTypes';

/** The app needs this long to come to the front. */
const CALL_DELAY = 100;

function dataOf({ data, payload }: PushMessage): PushNotificationData {
  return data ?? (payload ? (JSON.parse(payload) as PushNotificationData) : {});
}

/** The action that keeps the target of a tapped notification; none when an identifier is missing. */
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

/** Rings an incoming call at once, and keeps the target of any other message that was tapped. */
export function onNotification(message: PushMessage, isOpened: boolean): void {
  try {
    const data = dataOf(message);
    const { idConversation } = data;
    if (data.type === enumTypeNotification.visio && idConversation) {
      const { title, body } = message.notification ?? {};
      if (!message.notification || NavigationService.getCurrentRoute() === 'ReceivedCall') return;
      const params = { message: isVorne ? `${title} ${body}` : body, idConversation, goToVisio: isOpened };
      setTimeout(() => NavigationService.navigate({ name: 'ReceivedCall', params }), CALL_DELAY);
      return;
    }
    const action = isOpened ? targetAction(data) : undefined;
    if (action) store.dispatch(action);
  } catch (error) {
    logError('onNotification', error);
  }
}
