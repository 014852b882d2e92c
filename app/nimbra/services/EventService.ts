import { completeNumbers } from '@/core/answers';
import type { AccountId, Id } from '@/core/ids';
import { coordinationCall } from './coordinationClient';
import type { EditedEvenement, Evenement, EventPatientNotificationAlertConfig } from './EventService.types';
import type { FormList } from './FormService.types';

/** Events of the agenda and their series. */
export class EventService {
  GetEventById = async (evenementId: Id) => {
    const response = await coordinationCall<Evenement | null>('GET', 'calendar_getEventById', { evenementId });
    completeNumbers([response.data], 'LocationType');
    completeNumbers([response.data?.EvenementRecurrent], 'Type');
    return response;
  };

  CreateEvenement = (body: object, account?: AccountId | null) =>
    coordinationCall<Evenement>('POST', 'calendar_createEvent', body, 'response', account);

  UpdateEvenement = (event: EditedEvenement) =>
    coordinationCall('POST', 'calendar_updateEvent', {
      attachmentIds: event.AttachmentIds ?? [],
      city: event.City,
      comment: event.Comment,
      dateDebut: event.DateDebut,
      dateFin: event.DateFin,
      description: event.Description,
      formListDataId: event.FormListDataId,
      id: event.Id,
      idEvenementRecurrent: event.IdEvenementRecurrent,
      inseeCode: event.InseeCode,
      isCreatedFromWorkflow: false,
      isDone: event.IsDone,
      isPrivate: event.IsPrivate,
      label: event.Label,
      lieu: event.Lieu,
      locationType: event.LocationType,
      patientEventAnnexDatas: event.patientEventAnnexDatas,
      patientStepIds: event.patientStepIds,
      postalCode: event.PostalCode,
      recipientIds: event.recipientIds,
      toNotify: event.ToNotify,
      stepTypeIds: event.stepTypeIds,
    });

  CreateEvenementRecurrent = (body: object, account?: AccountId | null) =>
    coordinationCall('POST', 'calendar_createEventRecurrent', body, 'response', account);

  DeleteEvenement = (evenementId: Id, removeRecurrence: boolean) =>
    coordinationCall('POST', 'calendar_deleteEvent', { evenementId, removeRecurrence });

  /** Cancels an event. */
  DisableEvenement = (evenementId: Id, cancelComment: string | null, cancelReasonKey: string | null) =>
    coordinationCall('POST', 'calendar_disableEvent', { evenementId, cancelComment, cancelReasonKey });

  GetDisableEventReasons = () => coordinationCall<FormList>('POST', 'calendar_getDisableEventReasons');

  CloseOrOpenEvenement = (evenementId: Id, closed: boolean) =>
    coordinationCall('POST', 'calendar_closeOrOpenEvenement', { evenementId, closed });

  /** Restores a cancelled event. */
  enableEvenement = (evenementId: Id) => coordinationCall('POST', 'calendar_enableEvenement', { evenementId });

  getEventPatientNotificationAlertConfig = () =>
    coordinationCall<EventPatientNotificationAlertConfig>(
      'GET',
      'calendar_getEventPatientNotificationAlertConfig',
      undefined,
      'body',
    );
}
