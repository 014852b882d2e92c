/*
 * Prepares events for a calendar: items and dots grouped by local day, state labels and French
 * date texts. getEventsByDay drops events without a readable start, sorts the rest and turns each
 * into an item for the given user, whose flags getStateLabel then reads. The title and date-line
 * functions need dates alone, and nothing is kept between calls.
 */
import { FilterDatePatient, FilterDatePatientSlashShort, FilterTimePatient, formatDate } from '@/core/dates';
import { toLowerCaseButFirst } from '@/core/helpers/texts';
import { type Id, isSameId } from '@/core/ids';
import type { Evenement } from '../services/EventService.types';
import type { EvenementType } from './agenda.types';

export const NO_RIGHT = "Vous n'avez pas les droits pour effecter cette action";

/** Whether most of an event is hidden: it is private, and the user isn't among its recipients. */
export const isMasked = ({ IsPrivate, Users }: Evenement, idTechPs: Id | null): boolean =>
  Boolean(IsPrivate) && !Users?.some(({ Id }) => isSameId(Id, idTechPs));

function describeEnd({ DateDebut, DateFin }: Evenement): string {
  if (!DateFin) return '';
  // Below 24 hours the end shows its time alone, even past midnight: 22:00 to 02:00 gives "02:00".
  // From 24 hours on, its day stands in front.
  const isLong = formatDate(DateFin).diff(DateDebut, 'hour') >= 24;
  return `${isLong ? `${FilterDatePatientSlashShort(DateFin)} ` : ''}${FilterTimePatient(DateFin)}`;
}

/**
 * The Set drops a title equal to the type's label, and the filter drops empty parts, so a lone
 * label gets no dash. `isDone` keeps null apart from false for getStateLabel.
 */
const toItem = (event: Evenement, idTechPs: Id | null) => ({
  id: event.Id,
  name: [...new Set([event.EvenementTypeLabel, event.Label])].filter(Boolean).join(' - '),
  hourDebut: FilterTimePatient(event.DateDebut),
  hourFin: describeEnd(event),
  lieu: event.Lieu,
  colorIcon: event.EvenementTypeCodeCouleurPrimaire,
  isClosed: Boolean(event.Closed),
  isCanceled: Boolean(event.Disabled),
  isRecurrent: (event.IdEvenementRecurrent ?? 0) > 0,
  isAccedited: !event.NotAccredited,
  isPrivateDisplay: isMasked(event, idTechPs),
  isDone: event.IsDone ?? null,
});

export type CalendarEventItem = ReturnType<typeof toItem>;

export function getStateLabel({ isClosed, isCanceled, isDone }: CalendarEventItem): string {
  // The order decides: an event both closed and cancelled reads "Clôturé", and `isDone` counts
  // only when it is neither.
  if (isClosed) return 'Clôturé';
  if (isCanceled) return 'Annulé';
  if (isDone === null) return 'Non renseigné';
  return isDone ? 'Réalisé' : 'Non réalisé';
}

export interface AgendaDay {
  items: CalendarEventItem[];
  /** The dots below the day, one for each type of event. */
  dots: { key: string; color: string }[];
}

/** Groups the events by local day ("YYYY-MM-DD"). An event counts on the day of its start only. */
export function getEventsByDay(events: readonly Evenement[], types: readonly EvenementType[], idTechPs: Id | null) {
  const typesByLabel = new Map(types.map((type) => [type.Label, type]));
  // Unreadable starts become NaN and must go before the sort, which can't order them. Sorting
  // before grouping puts each day's items in order of start.
  const dated = events
    .map((event) => ({ event, start: event.DateDebut ? formatDate(event.DateDebut).valueOf() : NaN }))
    .filter(({ start }) => !Number.isNaN(start))
    .sort((one, other) => one.start - other.start);

  const days: Record<string, AgendaDay | undefined> = {};
  for (const { event, start } of dated) {
    const day = (days[FilterDatePatient(start)] ??= { items: [], dots: [] });
    const type = typesByLabel.get(event.EvenementTypeLabel);
    // Events name their type by label. Without a match, the label itself is the key, so three
    // events of two types still give two dots.
    const key = String(type?.Id ?? event.EvenementTypeLabel);
    const color = type?.CodeCouleurPrimaire ?? event.EvenementTypeCodeCouleurPrimaire ?? 'grey';
    day.items.push(toItem(event, idTechPs));
    if (!day.dots.some((dot) => dot.key === key)) day.dots.push({ key, color });
  }
  return days;
}

/** Writes a day such as "Lundi 3 mars 2025". */
export const getDayTitle = (day: string): string => toLowerCaseButFirst(formatDate(day).format('dddd D MMMM YYYY'));

/** Writes the time of an event such as "Lundi 3 mars 2025 • 09:00 - 10:30". */
export function getDateLine(
  { DateDebut, DateFin }: Pick<Evenement, 'DateDebut' | 'DateFin'>,
  now = new Date(),
): string {
  if (!DateDebut) return '';
  const [start, end] = [formatDate(DateDebut), formatDate(DateFin || DateDebut)];
  const isOneDay = start.isSame(end, 'day');
  // The year is left out only when an event spans several days and starts in the current year. On
  // a single day the end shows just its time.
  const form = !isOneDay && start.isSame(now, 'year') ? 'dddd D MMMM • HH:mm' : 'dddd D MMMM YYYY • HH:mm';
  return toLowerCaseButFirst(`${start.format(form)} - ${end.format(isOneDay ? 'HH:mm' : form)}`);
}
