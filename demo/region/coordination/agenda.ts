/*
 * Makes the first events of a place, all dated relative to today, and copies the next appointment
 * into each patient's record. `seedEvents` joins repeated series, single events and, if the
 * complete record exists, two events about that patient; `eventsOf` keeps them by identifier.
 * `noteNextAppointments` reads that map and overwrites `NextRDV`, which is a copy, so it has to
 * run again after events change.
 */
import type { EvenementRecurrent } from '@/nimbra/services/EventService.types';
import { findDocumentFrom } from './attachments';
import { dossiersOf, knownDossier } from './dossiers';
import { concerns, repeatEvent, type StoredEvent } from './events';
import { EVENT_TYPES, WEIGHINGS } from './eventTypes';
import { formsOf } from './forms';
import { atHour, dayOf } from './occurrences';
import { nextId, type Place, recordsOf } from './records';
import { knownUser } from './users';

export const EVENEMENTS = { complet: 'Consultation de suivi', long: 'Congrès régional', rcp: 'RCP de gériatrie' };

/**
 * One series for each rule type from 0 to 4. The position sets the hour: the first starts at 8,
 * the last at 12. These fields replace the defaults in `seedEvents`, even when they are empty, as
 * `CycleNumber` is for type 1.
 */
const SERIES: [label: string, rule: Partial<EvenementRecurrent>][] = [
  ['Surveillance du poids', { Type: 0, CycleNumber: 10 }],
  ['Transmissions du matin', { Type: 1, CycleNumber: '' }],
  ['Point de coordination', { Type: 2, CycleNumber: 2, DayWeekDays: 'Monday|Thursday' }],
  ['Comité de quartier', { Type: 3, MonthWeekNumber: '2', MonthWeekDay: 'Tuesday' }],
  ['Revue des dossiers', { Type: 4, MonthDayNumber: 15 }],
];

function seedEvents(place: Place): StoredEvent[] {
  const [doctor, nurse] = (['medecin', 'infirmiere'] as const).map((role) => Number(knownUser(place, role).idTechPs));
  const today = dayOf(Date.now());
  // `days` counts from today and `hour` may be a fraction: 9.5 gives an event from 9.5 to 10.5.
  // `rest` comes last, so it can replace any default, including the end and the identifier.
  const event = (days: number, hour: number, fields: StoredEvent['fields'], rest: Partial<StoredEvent> = {}) => ({
    id: nextId(place),
    type: EVENT_TYPES.reunion,
    creatorId: doctor,
    userIds: [doctor],
    start: atHour(today + days, hour),
    end: atHour(today + days, hour + 1),
    patients: [],
    stepTypeIds: [],
    stepIds: [],
    fields: { LocationType: 0, ToNotify: true, ...fields },
    ...rest,
  });

  const series = SERIES.flatMap(([Label, given], index) => {
    const first = event(-20, 8 + index, { Label });
    // A rule starts 20 days ago and runs until 70 days from now, except type 1, which ended 10
    // days ago. There are thus repeated events in the past and in the future, and one series that
    // is over.
    const rule = {
      Type: 0,
      CycleNumber: 1,
      DayWeekDays: '',
      MonthDayNumber: 1,
      MonthWeekNumber: '1',
      MonthWeekDay: 'Monday',
      DateDebut: new Date(atHour(today - 20, 0)).toISOString(),
      DateFin: new Date(atHour(today + (given.Type === 1 ? -10 : 70), 0)).toISOString(),
      ...given,
    };
    return [first, ...repeatEvent(place, first, rule)];
  });
  // These have no patient. They cover the states that an event can show, such as private,
  // cancelled, closed or not accredited, and one that lasts 48 hours: from tomorrow at 9 until 9
  // two days later.
  const ordinary = [
    event(0, 14, { Label: 'Entretien personnel', IsPrivate: true, Lieu: 'Bureau 2' }),
    event(0, 15, { Label: 'Visite reportée', Disabled: true, CancelReasonKey: '2' }, { type: EVENT_TYPES.visite }),
    event(0, 16, { Label: 'Visite du foyer', Closed: true, IsDone: true }, { type: EVENT_TYPES.visite }),
    event(0, 17, { Label: 'Garde', NotAccredited: true }, { type: EVENT_TYPES.permanence }),
    event(1, 9, { Label: EVENEMENTS.long, LocationType: 2 }, { end: atHour(today + 3, 9) }),
    event(1, 18, { Label: EVENEMENTS.rcp, RcpId: 41, LocationType: 1, Lieu: 'En visio' }, { userIds: [doctor, nurse] }),
  ];
  const full = knownDossier(place, 'complet');
  // With very few patients there is no complete record, and the events about it are left out.
  if (!full) return [...series, ...ordinary];

  // The first weighing form of this patient becomes the event's `IdStep` and the second goes into
  // `stepIds`. Either may be missing.
  const [former, linked] = [...formsOf(place).values()].filter(
    ({ patientId, stepTypeId }) => patientId === full.id && stepTypeId === WEIGHINGS,
  );
  const { ville: City, codePostal: PostalCode, codeInsee: InseeCode } = place.region.seed.lieux[0];
  const patient = { PatientId: full.id, StatusLabel: 'ACCEPTE', Status: 'ACCEPTE', Comment: 'Vient avec sa fille.' };
  const reminder = { SendSmsNotification: true, SendEmailNotification: false, NotificationPatientTemporality: 2 };
  // `AttachmentIds` becomes a list of one identifier, or an empty list if no document came with an
  // event: `[[]].flat()` is `[]`.
  const complete = {
    Label: EVENEMENTS.complet,
    Description: 'À jeun. TA < 14.',
    IsDone: false,
    IdStep: former?.id,
    Lieu: 'Maison de santé',
    City,
    PostalCode,
    InseeCode,
    AttachmentIds: [findDocumentFrom(place, 'Event')?.Id ?? []].flat(),
  };
  // The consultation has the fixed identifier 1 in place of the generated one. Events are kept by
  // identifier, so no other event may use 1, or one would replace the other.
  return [
    ...series,
    ...ordinary,
    event(9, 9.5, complete, {
      id: 1,
      type: EVENT_TYPES.consultation,
      userIds: [doctor, nurse],
      patients: [{ ...patient, ...reminder }],
      stepTypeIds: [WEIGHINGS],
      stepIds: linked ? [linked.id] : [],
    }),
    event(
      -1,
      11,
      { Label: 'Soins de confort', IsPrivate: true, Lieu: 'Domicile' },
      { type: EVENT_TYPES.visite, creatorId: nurse, userIds: [nurse], patients: [{ PatientId: full.id }] },
    ),
  ];
}

/** The events, by identifier. */
export const eventsOf = recordsOf((place) => new Map(seedEvents(place).map((event) => [event.id, event])));

/** Updates the next appointment of each patient after a change. */
export function noteNextAppointments(place: Place): void {
  // Sorted by start, so that the first match for a patient is also the earliest. Private events
  // are left out because the record is shown to other people than their owner.
  const coming = [...eventsOf(place).values()]
    .filter(({ start, fields }) => start > Date.now() && !fields.Disabled && !fields.Closed && !fields.IsPrivate)
    .sort((one, other) => one.start - other.start);
  for (const { id, identity } of dossiersOf(place).values()) {
    const next = coming.find((event) => concerns(event, id));
    // Without a coming event this sets undefined, which removes an appointment that has passed or
    // was cancelled. It bypasses `updateIdentity`, so the record keeps its place in the lists
    // sorted by last change.
    identity.NextRDV = next && {
      Id: next.id,
      Label: next.fields.Label || next.type.Label,
      DateDebut: new Date(next.start).toISOString(),
    };
  }
}
