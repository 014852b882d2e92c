/*
 * Turns stored events into what the apps read, expands a recurring event into separate ones and
 * decides who may read an event. The full description builds on the summary, which in turn asks
 * for the accreditation of the account. Nothing is kept here: new occurrences are returned, and
 * storing them is left to the caller.
 */
import type { EvenementType, PatientEventAnnexData } from '@/nimbra/agenda/agenda.types';
import type { Evenement, EvenementRecurrent } from '@/nimbra/services/EventService.types';
import type { Professionnel } from '../seed/people';
import { accessOf } from './circles';
import { describePatient, findDossier } from './dossiers';
import { addDays, dayOf, listOccurrences } from './occurrences';
import { nextId, type Place } from './records';
import { findUser } from './users';

/** An event as it is stored. */
export interface StoredEvent {
  id: number;
  type: EvenementType;
  creatorId: number;
  /**
   * Start and end are in milliseconds since 1970, the form in which `new Date` takes a number.
   */
  start: number;
  end: number;
  /** The fields that are sent to the apps unchanged. */
  fields: Omit<Evenement, 'Id'> & { FormListDataId?: number | null; ToNotify?: boolean; AttachmentIds?: number[] };
  userIds: number[];
  patients: PatientEventAnnexData[];
  stepTypeIds: number[];
  stepIds: number[];
  series?: { id: number; rule: EvenementRecurrent };
}

/** Turns an event into the first of a series, and gives the others. A linked form stays with the first. */
export function repeatEvent(place: Place, first: StoredEvent, rule: EvenementRecurrent): StoredEvent[] {
  const firstDay = dayOf(first.start);
  // This changes the event passed in, and must come before the copies: the spread then gives all
  // occurrences the same series identifier and rule.
  first.series = { id: nextId(place), rule };
  // The first day is dropped because `first` already stands for it. Start and end move by the same
  // number of days, so an occurrence 7 days later shifts both by 7. `userIds`, `patients` and
  // `stepTypeIds` stay the same arrays as in `first`, so a change made in place reaches the whole
  // series.
  return listOccurrences({ ...rule })
    .filter((day) => day !== firstDay)
    .map((day) => ({
      ...first,
      id: nextId(place),
      fields: { ...first.fields },
      stepIds: [],
      start: addDays(first.start, day - firstDay),
      end: addDays(first.end, day - firstDay),
    }));
}

/**
 * The identifier may come as text: '12' matches patient 12, while undefined becomes NaN and
 * matches nobody.
 */
export const concerns = ({ patients }: StoredEvent, patientId: unknown) =>
  patients.some(({ PatientId }) => PatientId === Number(patientId));

/** Whether the account may read an event: it takes part in it, has created it, or follows one of its patients. */
export function isAccredited(place: Place, event: StoredEvent, account: Professionnel): boolean {
  // A stored NotAccredited wins over everything below, even for the creator.
  if (event.fields.NotAccredited) return false;
  if ([event.creatorId, ...event.userIds].includes(Number(account.idTechPs))) return true;
  // One patient is enough. A record that isn't found, or an entry that is restricted, doesn't
  // count.
  return event.patients.some(({ PatientId }) => {
    const dossier = findDossier(place, PatientId);
    const entry = dossier && accessOf(place, dossier, account);
    return entry && !entry.isRestricted;
  });
}

export function describeSummary(place: Place, event: StoredEvent, account: Professionnel): Evenement {
  const { Label, Lieu, Closed = false, Disabled = false, IsPrivate = false, IsDone = null } = event.fields;
  const isOpen = isAccredited(place, event, account);
  return {
    Id: event.id,
    Closed,
    Disabled,
    IsPrivate,
    IsDone,
    NotAccredited: !isOpen,
    ...(isOpen && { Label, Lieu }),
    DateDebut: new Date(event.start).toISOString(),
    DateFin: new Date(event.end).toISOString(),
    EvenementTypeLabel: event.type.Label,
    EvenementTypeCodeCouleurPrimaire: event.type.CodeCouleurPrimaire,
    IdEvenementRecurrent: event.series?.id ?? null,
    Users: event.userIds.flatMap((id) => findUser(place, id) ?? []),
  };
}

export const describeEvent = (place: Place, event: StoredEvent, account: Professionnel): Evenement => ({
  ...event.fields,
  ...describeSummary(place, event, account),
  EvenementTypeCode: event.type.Code,
  EvenementRecurrent: event.series?.rule ?? null,
  EventStepTypes: event.stepTypeIds.map((StepTypeId) => ({ StepTypeId })),
  EventPatientSteps: event.stepIds.map((PatientStepId) => ({ PatientStepId })),
  EventAttachments: event.fields.AttachmentIds ?? [],
  Patients: event.patients.flatMap(({ PatientId }) => {
    const dossier = findDossier(place, PatientId);
    return dossier ? describePatient(dossier, account.idTechPs) : [];
  }),
});
