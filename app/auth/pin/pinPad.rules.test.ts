import { EMPTY_PAD, type PadMode, type PadState, typeDigit } from './pinPad.rules';

const type = (digits: string, mode: PadMode) =>
  [...digits].reduce<PadState>((state, digit) => typeDigit(state, digit, mode), EMPTY_PAD);

test.each<[string, string, PadMode, PadState]>([
  ['the saved PIN', '1234', { define: false, saved: '1234' }, { typed: '1234', isDone: true }],
  ['another one', '1235', { define: false, saved: '1234' }, { typed: '1235', problem: 'wrong' }],
  // A device restored from a backup has its certificate, but no saved PIN in its keychain.
  ['any, where none is saved', '1235', { define: false, saved: null }, { typed: '1235', isDone: true }],
  ['the same twice', '12341234', { define: true }, { typed: '1234', isDone: true }],
  ['two different ones', '12341243', { define: true }, { typed: '1243', problem: 'mismatch' }],
])('%s', (_, digits, mode, expected) => {
  expect(type(digits, mode)).toEqual(expected);
});
