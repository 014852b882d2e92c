import { isSelected, press, type SelectableElement } from './selection';
import { TablesService } from './TablesService';

const copy = <Row extends object>(row: Row): Row => ({ ...row });

test.each<[string, SelectableElement, SelectableElement, boolean]>([
  ['a number and a text', { Id: 3 }, { Id: '3' }, true],
  ['another functional identifier', { Id: 1, FunctionalId: 'a' }, { Id: 2, FunctionalId: 'a' }, true],
  ['identifiers that are not given yet', { Id: 0, Name: 'Ostraval' }, { Id: 0, Name: 'Brindacier' }, false],
  ['empty functional identifiers', { Id: 1, FunctionalId: '' }, { Id: 2, FunctionalId: '' }, false],
  ['a copy without identifier', { Name: 'Ostraval' }, { Name: 'Ostraval' }, true],
  ['others without identifier', { Name: 'Ostraval' }, { Name: 'Brindacier' }, false],
])('%s', (_, chosen, shown, expected) => expect(isSelected([chosen], shown)).toBe(expected));

test('several choices: a press takes out, the next one adds at the end', () => {
  const [one, two] = [{ Id: 1 }, { Id: 2 }];
  const withoutOne = press([one, two], copy(one), true);
  expect(withoutOne).toEqual([two]);
  expect(press(withoutOne, one, true)).toEqual([two, one]);
});

test('one choice: the pressed element stays, pressed again or not', () => {
  const [one, two] = [{ Id: 1 }, { Id: 2 }];
  expect(press([one], two, false)).toEqual([two]);
  expect(press([two], two, false)).toEqual([two]);
});

test('rows are taken out of a new list, which leaves the stored one as it is', () => {
  const rows = Object.freeze([{ Id: 1 }, { Id: 2 }, { Id: 3 }]);
  expect(TablesService.deleteRowAtIndex(rows, 1)).toEqual([{ Id: 1 }, { Id: 3 }]);
  expect(TablesService.deleteRowWithId(rows, '2')).toEqual([{ Id: 1 }, { Id: 3 }]);
  expect(TablesService.deleteRowWithId(rows, 9)).toEqual(rows);
  expect(TablesService.deleteRowWithValue([7, 8, 9], 8)).toEqual([7, 9]);
});
