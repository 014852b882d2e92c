import dayjs from 'dayjs';

import { asRecords, type Source } from '../base/records';

/** The keys in the order of the stored text, each with its second spelling. */
const KEYS = {
  Id: 'id',
  CodeCIS: 'codeCIS',
  Denomination: 'denomination',
  Matin: 'matin',
  Midi: 'midi',
  AM: 'am',
  Soir: 'soir',
  Nuit: 'nuit',
  Besoin: 'besoin',
  Prescripteur: 'prescripteur',
  DatePresc: 'datePresc',
};

export type Medicament = { [Key in keyof typeof KEYS]?: unknown };

/** Rewrites an ISO date only: for any other text, a wrong guess would be saved. */
function mapDate(date: unknown): unknown {
  if (typeof date !== 'string' || !/^\d{4}-\d{2}-\d{2}(T|$)/.test(date)) return date;
  const day = date.slice(0, 10);
  const isReadable = dayjs(date).isValid() && dayjs(day).format('YYYY-MM-DD') === day;
  return isReadable ? dayjs(date).format('DD/MM/YYYY') : date;
}

export function mapMedoc(entry: Source): Medicament {
  const read = ([key, other]: [string, string]) => [key, entry[key] ?? (other in entry ? entry[other] : entry[key])];
  const medicament: Medicament = Object.fromEntries(Object.entries(KEYS).map(read));
  return { ...medicament, DatePresc: mapDate(medicament.DatePresc) };
}

export const mapMedicamentsFromJSON = (stored: unknown) => asRecords(stored).map(mapMedoc);
