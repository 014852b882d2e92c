import { type DateInput, FilterDatePatientSlash, formatDate } from '@/core/dates';
import { weekPicker } from '../patient/constants';
import type { EvenementRecurrent } from '../services/EventService.types';

export enum RecurrenceType {
  DAILY = 0,
  WEEKDAYS = 1,
  WEEKLY = 2,
  MONTH_WEEK_DAY = 3,
  MONTH_NUMBER = 4,
}

/** The values that a rule gets when another type of repetition is chosen. */
export const RULE_DEFAULTS = {
  CycleNumber: 1,
  DayWeekDays: '',
  MonthDayNumber: 1,
  MonthWeekNumber: '1',
  MonthWeekDay: 'Monday',
} satisfies Partial<EvenementRecurrent>;

/** The date of a rule: the beginning of that day in local time. */
export const toRuleDay = (date: DateInput): string => formatDate(date).startOf('day').toISOString();

export const createRule = (start: DateInput): EvenementRecurrent => ({
  Type: RecurrenceType.DAILY,
  ...RULE_DEFAULTS,
  DateDebut: toRuleDay(start),
  DateFin: toRuleDay(formatDate(start).add(1, 'day')),
});

/** Reads a typed number; an empty field counts as 1. */
export function readNumber(text: string): number {
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? 1 : number;
}

export const getRuleDays = (days: string | null | undefined): string[] => (days ? days.split('|') : []);

/** Adds or removes a day, and keeps the days in the order of the week. */
export const toggleDay = (days: string, day: string): string =>
  weekPicker
    .map(({ Value }) => Value)
    .filter((one) => getRuleDays(days).includes(one) !== (one === day))
    .join('|');

const LABELS = ['Quotidien', 'Quotidien', 'Hebdomadaire', 'Mensuel', 'Mensuel'];

export const getRuleLabel = (rule: EvenementRecurrent | undefined): string =>
  rule ? (LABELS[rule.Type] ?? '') : 'Jamais';

const RANKS = ['PREMIER', 'DEUXIEME', 'TROISIEME', 'QUATRIEME'];

/**
 * Describes a rule in a sentence. `translations` are the platform's names of its days, in their
 * order, where it has them.
 */
export function describeRule(rule: EvenementRecurrent, translations: readonly (string | undefined)[] = []) {
  const count = Number(rule.CycleNumber) > 1 ? ` ${rule.CycleNumber}` : '';
  const days = getRuleDays(rule.DayWeekDays).map(
    (day, index) => translations[index] ?? weekPicker.find(({ Value }) => Value === day)?.Label ?? day,
  );
  const rank = RANKS[Number(rule.MonthWeekNumber) - 1] ?? rule.MonthWeekNumber;
  const sentences: Record<number, string | undefined> = {
    [RecurrenceType.DAILY]: `Tous les${count} jours`,
    [RecurrenceType.WEEKDAYS]: 'Tous les jours de la semaine',
    [RecurrenceType.WEEKLY]: `Toutes les${count} semaines le ${days.join(', ')}`,
    [RecurrenceType.MONTH_WEEK_DAY]: `Tous les${count} mois le ${rank} ${rule.MonthWeekDay}`,
    [RecurrenceType.MONTH_NUMBER]: `Tous les${count} mois le ${rule.MonthDayNumber}`,
  };
  const sentence = sentences[rule.Type];
  return sentence && rule.DateFin ? `${sentence} jusqu'au ${FilterDatePatientSlash(rule.DateFin)}` : sentence;
}
