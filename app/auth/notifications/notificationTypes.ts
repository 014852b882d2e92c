export const enumTypeNotification = {
  visio: 'visio',
  message: 'message',
  dossier: 'dossier',
  agenda: 'agenda',
  hospitalization: 'hospitalization',
  tache: 'tache',
} as const;

export type TypeNotification = keyof typeof enumTypeNotification;

export interface PushNotificationData {
  type?: string;
  idConversation?: string;
  typeConversation?: string;
  sourceConversation?: string;
  patientId?: string;
  eventId?: string;
  hospitalizationId?: string;
  patientStepAlertId?: string;
}

/** A call that is older than this is over, in milliseconds. */
export const CALL_TIME = 5 * 60 * 1000;
