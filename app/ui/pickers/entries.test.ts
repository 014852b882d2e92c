import type { Id } from '@/core/ids';
import { getChoices, type PickerItem } from './entries';

const CAPITALS: PickerItem[] = [
  { Value: 0, Label: 'Zéro' },
  { Value: 5, Label: 'Cinq', value: 6, label: 'Six' },
];
const SMALL: PickerItem[] = [
  { value: 0, label: 'Zéro' },
  { value: 5, label: 'Cinq' },
];

function open(settings: Omit<Parameters<typeof getChoices>[0], 'onChoose'>) {
  const told: Id[] = [];
  return { told, ...getChoices({ ...settings, onChoose: (value) => told.push(value) }) };
}

test.each([
  [0, 'Zéro', [5]],
  [5, 'Cinq', [0]],
])(
  'beside %i another value can be chosen, 0 too, and choosing the same again changes nothing',
  (value, name, expected) => {
    for (const listItem of [CAPITALS, SMALL]) {
      const { text, told, choose } = open({ listItem, placeholder: 'Choisir', selectedValue: value });
      expect(text).toBe(name);
      choose(1);
      choose(2);
      expect(told).toEqual(expected);
    }
  },
);

test.each([
  [false, []],
  [true, ['']],
])('the placeholder, choosable: %p', (canSelectPlaceholder, expected) => {
  const { told, choose } = open({ listItem: SMALL, placeholder: 'Choisir', selectedValue: 5, canSelectPlaceholder });
  choose(0);
  expect(told).toEqual(expected);
});

test.each([undefined, null, '', 99])('%p chooses nothing, and nothing shows as chosen', (selectedValue) => {
  expect(open({ listItem: SMALL, placeholder: 'Choisir', selectedValue }).text).toBe('Choisir');
  expect(open({ listItem: SMALL, selectedValue }).text).toBe('');
});
