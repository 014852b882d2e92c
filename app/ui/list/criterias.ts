import { readName } from '@/core/helpers/typed';
import type { PickerItem } from '../pickers/entries';

/** One criterion of the search panel, as the caller describes it. */
export interface SearchCriteria {
  /** "input", "picker", "switch", or a type whose field was registered. */
  type: string;
  /** The key by which the caller's search reads this criterion. */
  value?: string;
  placeholder?: string;
  label?: string;
  list?: readonly PickerItem[];
  /** Loads the choices from a server, in place of `list`. The panel opens without waiting for them. */
  loadList?: () => Promise<readonly PickerItem[]>;
  /** Shows this criterion only while the switch whose `value` is given here is on. */
  show?: string;
  defaultIsChecked?: boolean;
  /** What the user entered. */
  data?: unknown;
}

export function isShown(criteria: SearchCriteria, all: readonly SearchCriteria[]): boolean {
  return !criteria.show || all.some((one) => one.type === 'switch' && one.value === criteria.show && Boolean(one.data));
}

/** Changes one criterion. A switch that is turned off empties the criteria that it showed. */
export function enter(all: readonly SearchCriteria[], position: number, data: unknown): SearchCriteria[] {
  const changed = all[position];
  const isSwitchedOff = changed.type === 'switch' && !data && changed.value !== undefined;
  return all.map((one, index) => {
    if (index === position) return { ...one, data };
    return isSwitchedOff && one.show === changed.value ? { ...one, data: '' } : one;
  });
}

/** The text typed into a text criterion. */
export const readText = (criteria: SearchCriteria | undefined): string =>
  typeof criteria?.data === 'string' ? readName(criteria.data) : '';
