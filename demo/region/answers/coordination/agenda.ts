/*
 * Answers the calendar requests: reading agendas and events, changing events alone or in series,
 * and listing the forms and documents around them. The events live in one map by id, reached
 * through `eventsOf`, and are changed in place. Guards throw a refusal before anything is stored:
 * `guardReader` checks the right to see the calendar, `guardEvent` adds access to one event, and
 * `guardChange` adds the right to manage it and its not having ended. Handlers that change events
 * are registered through `write`, which updates the next appointments afterwards.
 */
import type { EndpointKey } from '@/core/config/endpoints';
import type { PatientEventAnnexData } from '@/nimbra/agenda/agenda.types';
import type { EvenementRecurrent } from '@/nimbra/services/EventService.types';
import { eventsOf, noteNextAppointments } from '../../coordination/agenda';
import { attachmentsOf } from '../../coordination/attachments';
import { findDossier } from '../../coordination/dossiers';
import {
  concerns,
  describeEvent,
  describeSummary,
  isAccredited,
  repeatEvent,
  type StoredEvent,
} from '../../coordination/events';
import { CANCEL_REASONS, EVENT_TYPES, TITLE_LIST } from '../../coordination/eventTypes';
import { describeForm, formsOf } from '../../coordination/forms';
import { addNews } from '../../coordination/news';
import { fromClock, listOccurrences, toClock } from '../../coordination/occurrences';
import { nextId } from '../../coordination/records';
import { findUser } from '../../coordination/users';
import { aboutEvent, notifyAll } from '../../notify';
import { readReached } from '../access';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { isVisible } from './forms';
import { guardAccount, guardDossier, refusal } from './guard';

/**
 * Events store the position in this list, not the text: 'DISTANCIEL' is kept as 1. Reordering it
 * would change the meaning of stored events.
 */
const LOCATIONS = ['PRESENTIEL', 'DISTANCIEL', 'MIXTE'];
const MOST_OCCURRENCES = 1000;
/**
 * The time zone is fixed so that the dates in the news don't depend on where the code runs.
 */
const IN_FRENCH = new Intl.DateTimeFormat('fr-FR', {
  timeZone: 'Europe/Paris',
  dateStyle: 'short',
  timeStyle: 'short',
});

/**
 * Converts before removing duplicates, so ['7', 7] gives [7]. Anything but a list gives an empty
 * one, which lets callers pass missing fields.
 */
const toIds = (value: unknown): number[] => (Array.isArray(value) ? [...new Set(value.map(Number))] : []);
const listEvents = (request: RegionRequest) => [...eventsOf(request).values()];
const guardReader = (request: RegionRequest) => guardAccount(request, 'CanSeeCalendar');

function guardEvent(request: RegionRequest, id: unknown): StoredEvent {
  const event = eventsOf(request).get(Number(id));
  if (!event) throw refusal(404, 'Cet événement n’existe pas.');
  if (!isAccredited(request, event, guardReader(request))) throw refusal(403, 'Vous n’avez pas accès à cet événement.');
  return event;
}

/**
 * Closing and cancelling are separate flags, and either one ends the event.
 */
const isEnded = ({ fields }: StoredEvent) => Boolean(fields.Closed || fields.Disabled);

/**
 * `evenIfEnded` is for the requests that bring an event back, which would otherwise be refused
 * with a 409. The rights are checked in both cases.
 */
function guardChange(request: RegionRequest, id: unknown, { evenIfEnded = false } = {}): StoredEvent {
  guardAccount(request, 'CanManageCalendar');
  const event = guardEvent(request, id);
  if (isEnded(event) && !evenIfEnded) throw refusal(409, 'Un événement annulé ou clôturé ne peut pas être modifié.');
  return event;
}

/**
 * Gives nothing for an event without a series. The comparison is strict, which leaves out the
 * event itself: in a series on the 1st, 8th and 15th, the 8th has just the 15th after it. It reads
 * `start` when called, so call it before moving the event.
 */
const laterOf = (request: RegionRequest, { series, start }: StoredEvent) =>
  listEvents(request).filter((one) => series && one.series?.id === series.id && one.start > start);

/**
 * Returns one agenda per distinct id, patients first and then users, in the order asked. A refusal
 * for one id fails the whole request.
 */
function listAgendas(request: RegionRequest) {
  const account = guardReader(request);
  const { PatientIds, UserIds } = readFields(request);
  const agenda = (isIn: (event: StoredEvent) => boolean) => ({
    Evenements: listEvents(request).flatMap((event) => (isIn(event) ? describeSummary(request, event, account) : [])),
  });
  return [
    ...toIds(PatientIds).map((id) => {
      guardDossier(request, id, 'CanAccessPatientsEvenements');
      return agenda((event) => concerns(event, id));
    }),
    ...toIds(UserIds).map((id) => {
      readReached(request, id);
      return agenda(({ userIds }) => userIds.includes(id));
    }),
  ];
}

/** Reads the fields that creating and updating an event both send. */
function readWritten(request: RegionRequest, LocationType: unknown, former?: StoredEvent) {
  const body = readFields(request);
  const [start, end] = [body.dateDebut, body.dateFin].map((date) => Date.parse(String(date)));
  // Written as a negation because a missing or unreadable date parses to NaN, and every comparison
  // with NaN is false. Testing `start >= end` would let it through.
  if (!(start < end)) throw refusal(400, 'Les dates de l’événement sont incohérentes.');
  // An update sends the number itself, while `create` looks it up with `indexOf`. An unknown text
  // gives -1 there, which finds no location here and is refused.
  if (typeof LocationType !== 'number' || !LOCATIONS[LocationType]) throw refusal(400, 'Emplacement inconnu.');
  const userIds = toIds(body.recipientIds);
  if (userIds.some((id) => !findUser(request, id))) throw refusal(400, 'Destinataire inconnu.');

  const patients = ((body.patientEventAnnexDatas ?? []) as PatientEventAnnexData[]).map((annex) => {
    // Patients already on the event aren't checked again, so it can be updated without the right
    // to manage each of their events. Added patients need that right, and on creation all of them
    // do.
    if (!former || !concerns(former, annex.PatientId))
      guardDossier(request, annex.PatientId, 'CanManagePatientsEvenements');
    return { ...annex, NotificationPatientTemporality: Number(annex.NotificationPatientTemporality) };
  });
  // Keeps a form only if it belongs to one of the patients just read, so removing a patient from
  // an event also unlinks their forms.
  const isOfPatient = (id: number) =>
    patients.some(({ PatientId }) => PatientId === formsOf(request).get(id)?.patientId);
  const texts = ['Label', 'Description', 'Comment', 'Lieu', 'City', 'PostalCode', 'InseeCode'];
  // The body uses the same names with a small first letter: `PostalCode` is read from
  // `postalCode`. A missing field becomes null instead of being left out, so an update that omits
  // it clears the stored value.
  const given = [...texts, 'IsPrivate', 'IsDone', 'ToNotify', 'FormListDataId'].map((name) => [
    name,
    body[name[0].toLowerCase() + name.slice(1)] ?? null,
  ]);
  const fields: StoredEvent['fields'] = {
    ...Object.fromEntries(given),
    LocationType,
    AttachmentIds: toIds(body.attachmentIds),
  };
  return { start, end, fields, userIds, patients, stepIds: toIds(body.patientStepIds).filter(isOfPatient) };
}

/** Adds the event to its patients' news, unless it is private. */
function tell(request: RegionRequest, { fields, patients, start }: StoredEvent, ActionName: string): void {
  const Data = { DateDebut: IN_FRENCH.format(start) };
  // A private event loops over an empty list, so nothing is added for any patient.
  for (const { PatientId } of fields.IsPrivate ? [] : patients) {
    const dossier = findDossier(request, PatientId);
    if (dossier) addNews(request, dossier, { Domaine: 'EVENEMENT', ActionName, Data });
  }
}

function create(request: RegionRequest) {
  const { codeEvenementType, locationType, stepTypeIds } = readFields(request);
  const account = guardAccount(request, 'CanCreateEventInOwnCalendar');
  const creatorId = Number(account.idTechPs);
  const type = Object.values(EVENT_TYPES).find(({ Code }) => Code === codeEvenementType);
  // 'permanence' exists as a type but can't be created here, in line with the list of active types
  // below.
  if (!type || type === EVENT_TYPES.permanence) throw refusal(400, 'Type d’événement inconnu.');
  const written = readWritten(request, LOCATIONS.indexOf(String(locationType)));
  // Inviting anyone but oneself needs a further right. It is checked once the recipients have been
  // read, and still before the event is stored.
  if (written.userIds.some((id) => id !== creatorId)) guardAccount(request, 'CanCreateEventInUsersCalendar');

  const event = { id: nextId(request), type, creatorId, stepTypeIds: toIds(stepTypeIds), ...written };
  eventsOf(request).set(event.id, event);
  // The event is already in the map when the notifications naming its id go out.
  if (event.fields.ToNotify) notifyAll(request.region, event.userIds, request.person.idTechPs, aboutEvent(event.id));
  tell(request, event, 'CREATE');
  return describeEvent(request, event, account);
}

function createSeries(request: RegionRequest) {
  const { type, FirstEventId, ...given } = readFields(request);
  const first = guardChange(request, FirstEventId);
  // The request says `type` where the recurrence rule expects `Type`.
  const rule = { ...given, Type: type };
  // The occurrences are counted before any event is built, so a rule that is refused leaves
  // nothing behind. 1000 occurrences pass and 1001 don't.
  const { length } = listOccurrences(rule);
  if (first.series) throw refusal(409, 'Cet événement fait déjà partie d’une série.');
  if (length === 0) throw refusal(400, 'Cette récurrence ne donne aucun événement.');
  if (length > MOST_OCCURRENCES) throw refusal(400, 'Une série ne peut pas dépasser 1 000 événements.');
  for (const event of repeatEvent(request, first, rule as EvenementRecurrent)) eventsOf(request).set(event.id, event);
}

/** Updates an event. The later ones of its series move by the same time, and keep their own state and forms. */
function update(request: RegionRequest) {
  const { id, idEvenementRecurrent, locationType, stepTypeIds } = readFields(request);
  const event = guardChange(request, id);
  const written = readWritten(request, locationType, event);
  // An empty or missing list keeps the event's present step types instead of clearing them.
  const programs = toIds(stepTypeIds).length > 0 ? toIds(stepTypeIds) : event.stepTypeIds;
  // Without `idEvenementRecurrent` the event leaves its series. `laterOf` then finds nothing, and
  // this event alone is changed.
  if (!idEvenementRecurrent) event.series = undefined;

  // Must run before the event itself is updated: both `laterOf` and `move` need its former start.
  // Later events that are cancelled or closed stay as they are.
  for (const later of laterOf(request, event).filter((one) => !isEnded(one))) {
    // Keeps the distance between the two events. If this one moves from Monday 10:00 to Monday
    // 11:00, the one a week later goes from 10:00 to 11:00 on its own Monday.
    const move = (instant: number) => fromClock(toClock(instant) + toClock(later.start) - toClock(event.start));
    const { IsDone, Comment } = later.fields;
    // Both calls to `move` are evaluated before the assignment, so the end is also computed from
    // the later event's former start. `IsDone` and `Comment` come last in the fields to win over
    // the written ones.
    Object.assign(later, written, {
      start: move(written.start),
      end: move(written.end),
      stepIds: later.stepIds,
      stepTypeIds: programs,
      fields: { ...later.fields, ...written.fields, IsDone, Comment },
    });
  }
  // Merged over the former fields because `written` doesn't carry the state of the event, such as
  // `Closed` or the reason for a cancellation. The whole object replacing `fields` would lose it.
  Object.assign(event, written, { fields: { ...event.fields, ...written.fields }, stepTypeIds: programs });
  tell(request, event, 'UPDATE');
}

function remove(request: RegionRequest) {
  const { evenementId, removeRecurrence } = readFields(request);
  const event = guardChange(request, evenementId);
  // `removeRecurrence` has a misleading name: true deletes only this event, false also the later ones of its series.
  for (const { id } of [event, ...(removeRecurrence ? [] : laterOf(request, event))]) eventsOf(request).delete(id);
  // The event is gone from the map, but the object is still at hand to tell its patients. Later
  // events deleted with it get no news of their own.
  tell(request, event, 'DELETE');
}

function cancel(request: RegionRequest) {
  const { evenementId, cancelComment, cancelReasonKey } = readFields(request);
  const event = guardChange(request, evenementId);
  // Checked before the event is touched, so an unknown reason leaves it active.
  if (!CANCEL_REASONS.some(({ Key }) => Key === cancelReasonKey)) throw refusal(400, 'Raison d’annulation inconnue.');
  Object.assign(event.fields, { Disabled: true, CancelReasonKey: cancelReasonKey, CancelComment: cancelComment });
  tell(request, event, 'CANCEL');
}

function enable(request: RegionRequest) {
  const event = guardChange(request, readFields(request).evenementId, { evenIfEnded: true });
  // Undoes a cancellation and clears its reason and comment. `Closed` isn't touched, so an event
  // that was also closed remains ended.
  Object.assign(event.fields, { Disabled: false, CancelReasonKey: null, CancelComment: null });
  tell(request, event, 'ENABLE');
}

function closeOrOpen(request: RegionRequest) {
  const { evenementId, closed } = readFields(request);
  // Reopening has to reach an event that has ended, whereas closing one that is already closed or
  // cancelled is refused.
  const event = guardChange(request, evenementId, { evenIfEnded: !closed });
  event.fields.Closed = closed === true;
  tell(request, event, closed ? 'CLOSE' : 'REOPEN');
}

/**
 * The forms of the given patients, linked to an event or not. Those of patients whose forms the account
 * may not see are left out.
 */
function listSteps(request: RegionRequest) {
  const account = guardReader(request);
  const { linkedStepTypeIds, patientIds } = readFields(request);
  // Taking part in one of the patient's events is enough. The dossier is consulted only when that
  // fails, so a participant doesn't depend on its rights.
  const patients = toIds(patientIds).filter(
    (id) =>
      listEvents(request).some((event) => concerns(event, id) && event.userIds.includes(Number(account.idTechPs))) ||
      guardDossier(request, id).rights.CanSeePatientThematics,
  );
  return [...formsOf(request).values()]
    .filter(
      ({ patientId, stepTypeId }) => patients.includes(patientId) && toIds(linkedStepTypeIds).includes(stepTypeId),
    )
    .filter((form) => isVisible(request, form))
    .map((form) => describeForm(request, form));
}

function listDocuments(request: RegionRequest) {
  const account = guardReader(request);
  // Collects the attachments of the events this account has access to, which sets the limit for
  // what can be asked below.
  const reached = listEvents(request).flatMap((event) =>
    isAccredited(request, event, account) ? (event.fields.AttachmentIds ?? []) : [],
  );
  // The parameter can be repeated in the query, hence `getAll`. Ids out of reach are left out
  // without an error: asking for 4 and 9 when just 4 is reached gives 4.
  const ids = toIds(request.query.getAll('attachmentIds')).filter((id) => reached.includes(id));
  return [...attachmentsOf(request).values()].flatMap(({ record }) => (ids.includes(record.Id) ? record : []));
}

/**
 * The handler runs first so that the next appointments are worked out from the changed events. If
 * it throws a refusal, they aren't recalculated.
 */
const write = (key: EndpointKey, give: (request: RegionRequest) => unknown) =>
  coordinationAnswer('POST', key, (request) => {
    const given = give(request);
    noteNextAppointments(request);
    return given;
  });

const titleList = coordinationAnswer('GET', 'calendar_getFormList', ({ parameters }) => {
  if (Number(parameters.id) !== TITLE_LIST.Id) throw refusal(404, 'Liste inconnue.');
  return TITLE_LIST.titles;
});

/**
 * Requests that change events go through `write`, and the others are registered directly. The
 * title list gets `{id}` added to its path, which is where its handler finds `parameters.id`.
 */
export const agendaAnswers: Answer[] = [
  coordinationAnswer('POST', 'calendar_getEventsByPersonIds', listAgendas),
  coordinationAnswer('GET', 'calendar_getEventById', (request) =>
    describeEvent(request, guardEvent(request, request.parameters.evenementId), guardReader(request)),
  ),
  coordinationAnswer(
    'GET',
    'calendar_getPatientAnnexData',
    (request) => guardEvent(request, request.parameters.eventId).patients,
  ),
  coordinationAnswer('POST', 'calendar_getStepsForPatients', listSteps),
  coordinationAnswer('GET', 'calendar_getAttachment', listDocuments),

  write('calendar_createEvent', create),
  write('calendar_createEventRecurrent', createSeries),
  write('calendar_updateEvent', update),
  write('calendar_deleteEvent', remove),
  write('calendar_disableEvent', cancel),
  write('calendar_enableEvenement', enable),
  write('calendar_closeOrOpenEvenement', closeOrOpen),

  coordinationAnswer('GET', 'calendar_getEventTypes', () => Object.values(EVENT_TYPES)),
  coordinationAnswer('GET', 'calendar_getActiveEventTypes', () =>
    Object.values(EVENT_TYPES).filter((type) => type !== EVENT_TYPES.permanence),
  ),
  { ...titleList, path: `${titleList.path}/{id}` },
  coordinationAnswer('POST', 'calendar_getDisableEventReasons', () => ({ Data: CANCEL_REASONS })),
  coordinationAnswer('GET', 'calendar_getOccurencesNumber', ({ parameters }) => listOccurrences(parameters).length),
];
