import type { PickerItem } from '../pickers/entries';

/** One entry of the search panel, as the caller describes it. */
export interface SearchCriteria {
  /** "input", "picker", "switch", or a type whose field was registered. */
  type: string;
  /** The key by which the caller's search finds it. */
  value?: string;
  placeholder?: string;
  label?: string;
  list?: readonly PickerItem[];
  /** In place of `list`, for choices that a server gives: the panel doesn't wait for them. */
  loadList?: () => Promise<readonly PickerItem[]>;
  /** `value` of the switch that shows this criterion. */
  show?: string;
  defaultIsChecked?: boolean;
  /** What the user entered. */
  data?: unknown;
}

export function isShown(criteria: SearchCriteria, all: readonly SearchCriteria[]): boolean {
  return !criteria.show || all.some((one) => one.type === 'switch' && one.value === criteria.show && Boolean(one.data));
}

/** The criteria with one entry changed; a switch that goes off empties what it showed. */
export function enter(all: readonly SearchCriteria[], position: number, data: unknown): SearchCriteria[] {
  const changed = all[position];
  const isSwitchedOff = changed.type === 'switch' && !data && changed.value !== undefined;
  return all.map((one, index) => {
    if (index === position) return { ...one, data };
    return isSwitchedOff && one.show === changed.value ? { ...one, data: '' } : one;
  });
}

/** What was typed into a text criterion. */
export const readText = (criteria: SearchCriteria | undefined): string =>
  typeof criteria?.data === 'string' ? criteria.data : '';
