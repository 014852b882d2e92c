import { type Id, isSameId } from '@/core/ids';
import type { Option } from '@/platform/optionPicker';

/** A choice. The coordination platform writes its fields with capitals, which win where an item has both forms. */
export interface PickerItem {
  Value?: Id;
  Label?: string;
  value?: Id;
  label?: string;
}

/** Adds the chosen item if it is no longer offered: it would otherwise be hidden, and couldn't be taken away. */
export const withChosen = (offered: readonly PickerItem[], chosen: PickerItem): readonly PickerItem[] =>
  !chosen.Value || offered.some(({ Value }) => isSameId(Value, chosen.Value)) ? offered : [...offered, chosen];

export interface PickerChoices {
  options: Option[];
  /** Position of the current option. */
  index: number;
  /** Text of the current option. */
  text: string;
  choose: (index: number) => void;
}

interface Settings {
  listItem?: readonly PickerItem[];
  selectedValue?: Id | null;
  placeholder?: string;
  canSelectPlaceholder?: boolean;
  /** For a filter, which can be taken off by choosing it again. */
  tellsAgain?: boolean;
  onChoose?: (value: Id) => void;
}

const toOption = (item: PickerItem): Option => ({
  value: item.Value ?? item.value ?? '',
  label: item.Label ?? item.label ?? '',
});

export function getChoices(settings: Settings): PickerChoices {
  const { listItem = [], selectedValue, placeholder, canSelectPlaceholder = false, tellsAgain, onChoose } = settings;
  const items = listItem.map(toOption);
  const isChosen = selectedValue !== '' && items.some((item) => isSameId(item.value, selectedValue));

  // An empty first entry, without which the system's picker would show the first item although nothing is chosen.
  const hasFirst = placeholder !== undefined || !isChosen;
  const first = { value: '', label: placeholder ?? '', isLocked: !canSelectPlaceholder };
  const options = hasFirst ? [first, ...items] : items;
  const index = isChosen ? options.findIndex((option) => isSameId(option.value, selectedValue)) : 0;

  return {
    options,
    index,
    text: options[index].label,
    choose(position) {
      // Android also tells of a tap on the current option. Forms empty the fields that depend on a new choice.
      if (position === index && !tellsAgain) return;
      const { value } = options[position];
      if (value !== '' || canSelectPlaceholder) onChoose?.(value);
    },
  };
}
