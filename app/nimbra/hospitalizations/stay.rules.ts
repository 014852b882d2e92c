import { FilterDatePatientSlash, formatDate } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { toDate } from '@/ui/dates/ownDate';
import type { PatientHospitalization } from '../services/HospitalizationsService.types';
import { describeActor } from '../sharing/describeActor';

export type StayState = 'IS_COMING' | 'IN_PROGRESS' | 'IN_PAST';

export function getStayState({ StartDate, EndDate }: PatientHospitalization, now = new Date()): StayState {
  if (StartDate && formatDate(StartDate).isAfter(now)) return 'IS_COMING';
  return EndDate && formatDate(EndDate).isBefore(now) ? 'IN_PAST' : 'IN_PROGRESS';
}

/** Whether the stay was written by a hospital's own system rather than by a person. */
export const isFromFeed = ({ CreatorConnectedUser: user }: PatientHospitalization) =>
  !user?.Id || isSameId(user.Id, -1);

export const writePeriod = ({ StartDate, EndDate }: PatientHospitalization) =>
  [StartDate && `Du ${FilterDatePatientSlash(StartDate)}`, EndDate && `au ${FilterDatePatientSlash(EndDate)}`]
    .filter(Boolean)
    .join(' ');

/** The author of a stay; an empty text if nobody is known. */
export function writeAuthor(stay: PatientHospitalization): string {
  const wording = { nameOf: ({ FullName }: { Id: number; FullName: string }) => FullName };
  if (stay.LastUpdateUser && stay.LastUpdateConnectedUser)
    return `Modifié par ${describeActor(stay.LastUpdateConnectedUser, stay.LastUpdateUser, wording)}`;
  const creator = describeActor(stay.CreatorConnectedUser, stay.CreateUser, wording);
  return creator && `Créé par ${creator}`;
}

export const toStayForm = (stay?: PatientHospitalization) => ({
  start: toDate(stay?.StartDate),
  end: toDate(stay?.EndDate),
  organization: stay?.FreeOrganization ?? null,
  comment: stay?.Commentaire ?? '',
});

/** Compares calendar days, because a stay may end on the day on which it began. */
export const endsBeforeStart = (start: Date, end: Date | undefined) => !!end && formatDate(end).isBefore(start, 'day');

export function checkStay({ start, end, organization }: ReturnType<typeof toStayForm>): string | undefined {
  if (!organization?.Id || !start) return "La date de début et l'établissement/service sont obligatoires";
  return endsBeforeStart(start, end) ? 'Les dates de début et fin sont incohérentes, merci de les corriger' : undefined;
}

/** The end after the start has changed: if it would come before, it moves to the day after the start. */
export const moveEnd = (start: Date, end: Date | undefined) =>
  endsBeforeStart(start, end) ? formatDate(start).add(1, 'day').toDate() : end;

/**
 * The dates to send. On a single day the end may have an earlier hour than the start, which the platform would refuse.
 */
export const toSentDates = (start: Date, end: Date | undefined) =>
  [start.toISOString(), end ? (end < start ? start : end).toISOString() : null] as const;
