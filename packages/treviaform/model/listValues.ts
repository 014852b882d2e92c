import { asList, asRecords, asText, parseJson, readOwn, readText } from '../base/records';
import type { Var } from './Var';

export interface Entry {
  key: string;
  label: string;
  isHidden?: boolean;
  /** The address of a picture to show in place of the label. */
  image?: string;
}

/** The choice "Autre". The text typed for it is stored as "$text$". */
export const FREE_ENTRY: Entry = { key: '$$', label: 'Autre' };

export const acceptsFreeText = (field: Var) => field.read('@acceptFreeText') === 'yes';
export const isFreeText = (value = '') => value.includes('$');
export const readFreeText = (value: string) => value.slice(1, -1);
export const writeFreeText = (text: string) => `$${text}$`;

/** The keys in the value of a list; none when the text isn't one. */
export function readKeys(value: string | undefined): string[] {
  const items = parseJson(value);
  return Array.isArray(items) ? items.flatMap((item) => asText(item) ?? []) : [];
}

export const readChoices = ({ varOptions }: Var): Entry[] =>
  asRecords(asList(varOptions.specificOptions.choice)).map((choice) => ({
    key: readText(choice, '@key') ?? '',
    label: readText(choice, '@label') ?? '',
    isHidden: readText(choice, '@isHidden') === 'true',
    image: readText(choice.img, '@src'),
  }));

/** Reads the choices of check boxes in the other form that templates use. */
export const readContract = (field: Var): Entry[] =>
  asRecords(readOwn(parseJson(field.read('contract')), 'items')).flatMap((item) => {
    const read = (name: string) => readText(item, `@${name}`) || readText(item, `_${name}`) || '';
    const isHidden = readText(item, '@isHidden') === 'true';
    return read('id') ? { key: read('key') || read('id'), label: read('label'), isHidden } : [];
  });
