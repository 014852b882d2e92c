import { coordinationCall } from './coordinationClient';

/** By which ways patients may be reminded of their appointments. */
export interface EventPatientNotificationAlertConfig {
  IsSMSAlert: boolean;
  IsMailAlert: boolean;
}

export class EventService {
  getEventPatientNotificationAlertConfig = () =>
    coordinationCall<EventPatientNotificationAlertConfig>(
      'GET',
      'calendar_getEventPatientNotificationAlertConfig',
      undefined,
      'body',
    );
}
