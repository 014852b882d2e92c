import { ABSENT, evaluate, quote } from './evaluate';
import { asNumber } from './values';

test.each<[string, unknown]>([
  ['1+2*3-4/2', 5],
  ['(1+2)*3', 9],
  ['10-3-2', 5],
  ['10- -3', 13],
  ['-7%4', -3],
  ['007+.5+1.e1', 17.5],
  ['1/0', Infinity],
  ['  ', undefined],
  ["'1'+2", '12'],
  ['\'3\'*"4"', 12],
  ["'a\\nb'", 'anb'],
  ["5=='5'", true],
  ["5==='5'", false],
  ["'10'<'9'", true],
  ["'10'<9", false],
  ['NaN<=NaN', false],
  ['Infinity>=Infinity', true],
  ['[1]==[1]', false],
  ["[1,null,2]=='1,,2'", true],
  ["true=='1'", true],
  [`${ABSENT}==null`, true],
  [`${ABSENT}==0`, false],
  [`${ABSENT}+1`, NaN],
  ["0||'a'", 'a'],
  ['1||0&&0', 1],
  ["!'0'", false],
  ['1<2==true', true],
])('%j gives %j', (text, value) => expect(evaluate(text)).toBe(value));

test.each([
  '10--3',
  '1++2',
  '1 2',
  '(1',
  '1+',
  '1=1',
  '1?2:3',
  "'a",
  '[1,]',
  'constructor',
  "'a'.length",
  '1(2)',
  `1${ABSENT}`,
])('%j is refused', (text) => expect(() => evaluate(text)).toThrow(SyntaxError));

test.each(["l'ami", "'||true||'", 'fin\\', 'TA < 10'])('%j stays a text once quoted', (text) =>
  expect(evaluate(quote(text))).toBe(text),
);

test('a long row of digits in an answer is read at once', () => {
  const start = performance.now();
  expect(asNumber(`${'0'.repeat(100000)}x`)).toBeUndefined();
  expect(performance.now() - start).toBeLessThan(1000);
});
