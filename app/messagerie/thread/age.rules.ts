import { formatDate, type DateInput } from '@/core/dates';
import { writeCount } from '@/core/helpers/texts';

const UNITS = [
  ['year', 'an'],
  ['month', 'mois'],
  ['week', 'semaine'],
  ['hour', 'heure'],
  ['minute', 'minute'],
] as const;

/** An age such as "40 ans". For a small child it uses the largest unit that fits, but never days. */
export function getAge(birth: DateInput, now: DateInput = new Date()): string {
  const date = formatDate(birth);
  if (!birth || !date.isValid()) return '';
  const ages = UNITS.map(([unit, word]) => ({ word, count: formatDate(now).diff(date, unit) }));
  const { word, count } = ages.find((age) => age.count >= 1) ?? { word: 'minute', count: 0 };
  return writeCount(count, word, word === 'mois' ? word : undefined);
}
