import { asList, isRecord, parseJson, type Source } from '../base/records';
import { mapMedicamentsFromJSON } from './medicaments';
import { mapStructuresFromJSON } from './structures';
import { mapUsersFromJSON } from './users';

type MapList<Item> = (stored: unknown) => Item[];

export interface StoredList<Item> {
  items: Item[];
  /** The value, if it holds anything else than records of the field. */
  unreadable?: string;
  /** The value as the field writes it when it is shown. One that the field can't read whole stays as it is. */
  written: string;
}

const isFilled = (value: unknown) => (value ?? '') !== '';

/** Reads a record, with the entries that are written in other capitals. Gives undefined if nothing in it is known. */
function readRecord<Item extends object>(record: Source, map: MapList<Item>) {
  const [item] = map([record]);
  const missed = Object.keys(item).flatMap((name) => {
    const isMissed = !isFilled(item[name as keyof Item]);
    const other = isMissed && Object.keys(record).find((key) => key.toLowerCase() === name.toLowerCase());
    return other && isFilled(record[other]) ? [[name, record[other]]] : [];
  });
  const whole: Item = { ...item, ...Object.fromEntries(missed) };
  const isKnown = Object.values(whole).some(isFilled) || !Object.values(record).some(isFilled);
  return isKnown ? { item: whole, isWhole: missed.length === 0 } : undefined;
}

export function readStoredList<Item extends object>(value = '', map: MapList<Item>): StoredList<Item> {
  const stored = value === '' ? [] : parseJson(value);
  const entries = asList(stored).filter((entry) => entry !== null);
  const read = entries.flatMap((entry) => (isRecord(entry) ? (readRecord(entry, map) ?? []) : []));
  if (read.length < entries.length) return { items: [], unreadable: value, written: value };

  const items = read.map(({ item }) => item);
  const isWhole = !isRecord(stored) && read.every((record) => record.isWhole);
  return { items, written: isWhole ? JSON.stringify(items) : value };
}

/** The fields that rewrite their value when they are shown. */
const REWRITING = new Map<string | undefined, MapList<object>>([
  ['userPickerLdap', mapUsersFromJSON],
  ['structurePicker', mapStructuresFromJSON],
  ['trevia_BDPM_picker', mapMedicamentsFromJSON],
]);

function normalize(type: string | undefined, value: string): string {
  const map = REWRITING.get(type);
  const written = map ? readStoredList(value, map).written : value;
  // An untouched check box is saved as "off". The type isn't known for a field of a step that can't be read.
  const isEmpty = written === '[]' || (written === 'off' && (type ?? 'checkbox') === 'checkbox');
  return isEmpty ? '' : written;
}

/** Whether two values of a field are the same answer, although the field may have rewritten one of them. */
export const isSameAnswer = (type: string | undefined, one: string, other: string): boolean =>
  one === other || normalize(type, one) === normalize(type, other);
