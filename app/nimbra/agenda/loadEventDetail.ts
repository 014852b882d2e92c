import { isSameId, type Id } from '@/core/ids';
import { logError } from '@/platform/log';
import { EventService } from '../services/EventService';
import type { Evenement } from '../services/EventService.types';
import type { DetailedEvent } from './agenda.types';
import { AgendaHelper } from './AgendaHelper';
import { CalendarService } from './CalendarService';
import { getPrograms, withPatientData } from './eventPatients.rules';

/** The reason for a cancellation that goes with a typed comment. */
export const FREE_REASON = '1';

const events = new EventService();
const calendar = new CalendarService();

export const getCancelReasons = async () => (await events.GetDisableEventReasons()).data?.Data ?? [];

async function getCancelComment({ CancelReasonKey, CancelComment }: Evenement) {
  if (!CancelReasonKey || CancelReasonKey === FREE_REASON) return CancelComment;
  return (await getCancelReasons()).find(({ Key }) => isSameId(Key, CancelReasonKey))?.Label;
}

/** An answer without the data that the event is known to have is a failure: the next save would delete them. */
function required<Value>(data: Value | null, entries: readonly unknown[] | null | undefined): Value | null {
  if (!data && entries?.length) throw new Error('The platform gives no data about the event’s patients.');
  return data;
}

/** Loads what the event holds about each of its patients. */
const getAnnexes = async ({ Id, Patients }: Evenement) =>
  required((await calendar.getPatientAnnexData(Id)).data, Patients);

/** Loads the forms that the event's patients have for its programmes. */
async function getEventSteps({ EventStepTypes, EventPatientSteps, Patients }: DetailedEvent) {
  const stepTypeIds = (EventStepTypes ?? []).map(({ StepTypeId }) => StepTypeId);
  const patientIds = (Patients ?? []).map(({ PatientId, Id }) => PatientId || Id);
  return required((await calendar.GetStepsForPatients(stepTypeIds, patientIds)).data, EventPatientSteps);
}

/** Reads an event with all data of its patients, which a save would delete if they were missing. */
export async function readEvent(eventId: Id): Promise<DetailedEvent | undefined> {
  const { data: event } = await events.GetEventById(eventId);
  if (!event?.Id) return undefined;
  const [annexes, steps] = await Promise.all([getAnnexes(event), getEventSteps(event)]);
  return withPatientData(event, annexes, steps);
}

/**
 * Loads an event with its further data. It rejects only without the event; when other data are
 * missing, `isPartial` is true.
 */
export async function loadEventDetail(eventId: Id) {
  const { data: stored } = await events.GetEventById(eventId);
  if (!stored?.Id) return undefined;

  let isPartial = false;
  const orNothing = <Value>(complement: Promise<Value>) =>
    complement.catch((error: unknown) => {
      logError('loadEventDetail', error);
      isPartial = true;
      return undefined;
    });
  const [types, annexes, steps, CancelComment, sentence] = await Promise.all([
    orNothing(calendar.GetEventsTypes()),
    orNothing(getAnnexes(stored)),
    stored.EventPatientSteps?.length ? orNothing(getEventSteps(stored)) : null,
    orNothing(getCancelComment(stored)),
    new AgendaHelper().constructInfoLabel(stored.EvenementRecurrent),
  ]);

  const type = types?.data?.find(({ Code }) => Code === stored.EvenementTypeCode);
  const event: DetailedEvent = { ...withPatientData(stored, annexes, steps), CancelComment };
  return { event, type, programs: getPrograms(type, stored), steps: steps ?? null, sentence, isPartial };
}

export type EventDetail = NonNullable<Awaited<ReturnType<typeof loadEventDetail>>>;
