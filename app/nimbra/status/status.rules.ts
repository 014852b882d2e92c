import { formatDate } from '@/core/dates';
import { isSameId } from '@/core/ids';
import type { PatientStatus, StatusStructure } from '../services/PatientStatusService.types';

/** The statuses that haven't ended, then an empty one for each structure that has given none. */
export const listApplying = (statuses: PatientStatus[], without: StatusStructure[], now = new Date()) => [
  ...statuses.filter(({ EndDate }) => !EndDate || formatDate(EndDate).isAfter(now)),
  ...without.map((AffectedUser) => ({ AffectedUserId: AffectedUser.Id, AffectedUser, Id: null })),
];

const createdAt = ({ CreationDate }: PatientStatus) => (CreationDate ? formatDate(CreationDate).valueOf() : 0);

/** For each structure, its statuses without an end; if it has none, the one created last. */
export function chooseStatuses(entries: readonly PatientStatus[]): PatientStatus[] {
  const chosen = entries.filter(({ EndDate }) => !EndDate);
  const ending = entries.filter(({ EndDate }) => EndDate).sort((one, other) => createdAt(other) - createdAt(one));
  for (const entry of ending) {
    if (!chosen.some(({ AffectedUser }) => isSameId(AffectedUser?.Id, entry.AffectedUser?.Id))) chosen.push(entry);
  }
  return chosen;
}

/** Writes the kinds of expertise as "(Gériatrie, Nutrition)"; an empty text if there are none. */
export const writeExpertises = ({ ExpertiseTypes }: PatientStatus): string =>
  ExpertiseTypes?.length ? `(${ExpertiseTypes.map(({ Label }) => Label).join(', ')})` : '';

const REQUIRED = 'Ce champ est obligatoire';

type StatusErrors = Record<'startingDate' | 'endingDate' | 'typeSelected', string>;

/** Checks the form of a status; empty texts mean no error. A status ends at the earliest on the day after its start. */
export function checkStatus(form: { start?: Date; end?: Date; typeId?: number | null }): StatusErrors {
  const { start, end, typeId } = form;
  const endsTooSoon = start && end && !formatDate(end).isAfter(start, 'day');
  return {
    startingDate: start ? '' : REQUIRED,
    typeSelected: typeId ? '' : REQUIRED,
    endingDate: endsTooSoon ? 'La date de fin doit être après la date début' : '',
  };
}
