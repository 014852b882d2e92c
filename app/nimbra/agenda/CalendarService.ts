/*
 * Gathers the agenda's read requests to the coordination platform. Each method only names a route
 * and shapes its parameters, then returns the client's promise, so failures are left to the
 * caller. The methods are arrow properties, which can be passed on without binding.
 */
import type { Id } from '@/core/ids';
import { coordinationCall, listCall } from '../services/coordinationClient';
import type { Evenement, EvenementRecurrent } from '../services/EventService.types';
import type { PatientStep } from '../services/FormService.types';
import type { EvenementType, EventTitle, PatientEventAnnexData } from './agenda.types';

/** Everything that the agenda reads except single events. */
export class CalendarService {
  /**
   * Filters by patients, by users or by both. A null patient list is sent as an empty one.
   */
  GetEventsByID = (patientIds: readonly Id[] | null | undefined, UserIds: readonly Id[]) =>
    coordinationCall<{ Evenements?: Evenement[] | null }[] | null>('POST', 'calendar_getEventsByPersonIds', {
      IsMergeAvailabilityRange: false,
      PatientIds: patientIds ?? [],
      UserIds,
    });

  GetEventsTypes = () => listCall<EvenementType>('GET', 'calendar_getEventTypes');

  GetActiveEventsTypes = () => listCall<EvenementType>('GET', 'calendar_getActiveEventTypes');

  /**
   * The id goes beside the route key, not among the parameters.
   */
  GetFormList = (id: Id) => listCall<EventTitle>('GET', { key: 'calendar_getFormList', id });

  GetStepsForPatients = (linkedStepTypeIds: readonly Id[], patientIds: readonly Id[]) =>
    coordinationCall<PatientStep[] | null>('POST', 'calendar_getStepsForPatients', { linkedStepTypeIds, patientIds });

  /**
   * Sends the whole rule as the parameters and gets back a plain number.
   */
  getOccurences = (rule: EvenementRecurrent) => coordinationCall<number>('GET', 'calendar_getOccurencesNumber', rule);

  getPatientAnnexData = (eventId: Id) =>
    coordinationCall<PatientEventAnnexData[] | null>('GET', 'calendar_getPatientAnnexData', { eventId });
}
