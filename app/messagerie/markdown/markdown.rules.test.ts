/*
 * The parsed messages and quotes are flattened into short strings, so that a whole expected result
 * fits on one line of a table. Formatting shows as letters before braces, as in "b{gras}", a link
 * as "{text→address}", and a list marker stands before a bar, as in "-|2 kg". Text without any
 * format is written bare, so a text that comes back unchanged proves that no mark was read in it.
 */
import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { type MessageBlock, parseMessage, parseQuote } from './markdown.rules';
import type { MessageRun } from './readMarks';

const SIGNS = [
  ['isBold', 'b'],
  ['isItalic', 'i'],
  ['isCode', 'c'],
] as const;

/** Writes each block as one line, with signs that only this test uses. */
const describeRun = ({ text, href, ...look }: MessageRun) => {
  // The letters follow the order of the table above: a run both bold and italic would read
  // "bi{...}". A link without a format still gets braces.
  const signs = SIGNS.filter(([name]) => look[name]).map(([, sign]) => sign);
  const words = href ? `${text}→${href}` : text;
  return signs.length > 0 || href ? `${signs.join('')}{${words}}` : words;
};
const show = (blocks: MessageBlock[]) =>
  blocks.map(({ marker, runs }) => (marker ? `${marker}|` : '') + runs.map(describeRun).join(''));

const mention = (idTechPs: number | string, nom: string) => ({ idTechPs, nom });

// Each of these must be one trimmed line that doesn't begin with a list marker, because the
// expected result is a single block equal to the input. The "---" passes since a marker needs
// white space after it.
test.each([
  ...CLINICAL_TEXTS,
  '---',
  '__init__, ``a``, `a l`enfant',
  '&lt; &amp;',
  '[Na](140), [là](javascript:alert(1)), [ici](file:///etc)',
  '5mg.ml matin.et soir',
  'a <b onclick="x()">b</b> <script>alert(1)</script>',
])('%s stays as it was typed, in a message and in its quote', (text) => {
  expect(show(parseMessage(text))).toEqual([text]);
  expect(show([{ runs: parseQuote(text, []) }])).toEqual([text]);
});

test('a quote knows double asterisks and names only', () => {
  // The name has asterisks of its own. They survive because the name is put back only after the
  // parsing.
  const runs = parseQuote('@tagps_9 **vu** _a_ `b` [c](tel:01)', [mention(9, 'A**B')]);
  expect(show([{ runs }])).toEqual(['b{A**B} b{vu} _a_ `b` [c](tel:01)']);
});

// Long runs of openings that never close can make a parser search the rest of the text again for
// each one. The limit covers both parses together, with and without an unclosed bracket in front.
test.each(['``a', '>', '[', '[a](', '**a ', '_a ', ' `a', '- ', 'a@', 'a.', 'www.', 'http://', ' www.a.fr', 'a\n'])(
  'a message of 5,000 times %j is read at once',
  (piece) => {
    const start = Date.now();
    parseMessage(`[${piece.repeat(5000)}`);
    parseMessage(piece.repeat(5000));
    expect(Date.now() - start).toBeLessThan(2000);
  },
);

describe('a message', () => {
  // Only lower-case break tags end a line, so "quatre<BR>" keeps its tag. In "* - 3" the first
  // sign alone is the marker, and a "-" with nothing after it is text. The asterisks in "10**9/L"
  // stand between two digits and so can't close the bold.
  test.each([
    ['one line under another', 'Bonsoir\nà demain', ['Bonsoir', 'à demain']],
    ['line breaks of the web', 'un<br>deux</br>trois<br/>quatre<BR>', ['un', 'deux', 'trois', 'quatre<BR>']],
    ['a list and what follows', '+ 2 kg\n  - 2 kg\n* - 3\n-\nfin', ['+|2 kg', '-|2 kg', '*|- 3', '-', 'fin']],
    ['numbers as they were written', '3. matin\n07) soir', ['3.|matin', '07)|soir']],
    ['signs for the eye', '**gras** et _penché_, `co*de`', ['b{gras} et i{penché}, c{co*de}']],
    ['a dose in bold', '**2*500 mg** et **10**9/L**', ['b{2*500 mg} et b{10**9/L}']],
    [
      'an address',
      'Voir https://a.example/b_c_%C3%A9.',
      ['Voir {https://a.example/b_c_%C3%A9→https://a.example/b_c_%C3%A9}.'],
    ],
    ['short addresses', 'www.a.fr/b, c@d.fr', ['{www.a.fr/b→https://www.a.fr/b}, {c@d.fr→mailto:c@d.fr}']],
    ['an address with a name', '[là](tel:0102 "2 fois")', ['{là→tel:0102}{ "2 fois"→tel:0102}']],
    ['a picture, which is not fetched', '![suivi](http://a.example/p)', ['!{suivi→http://a.example/p}']],
  ])('with %s', (_, text, blocks) => {
    expect(show(parseMessage(text))).toEqual(blocks);
  });

  const isReader = ({ idTechPs }: { idTechPs: unknown }) => idTechPs === 12;

  test.each([
    ['the reader', '@tagps_12 bonjour', [mention(12, 'Dr Brume')], ['c{Dr Brume} bonjour']],
    ['somebody else', 'Vu avec @tagps_9.', [mention(9, 'Tisane')], ['Vu avec b{Tisane}.']],
    ['a longer number', '@tagps_123 et @tagps_12', [mention(12, 'A'), mention(123, 'B')], ['b{B} et c{A}']],
    ['each entry once', '@tagps_9 @tagps_9', [mention(9, 'A')], ['b{A} @tagps_9']],
    [
      'a name like Markdown',
      '@tagps_9',
      [mention(9, '[A](http://a.example) $& _b_')],
      ['b{[A](http://a.example) $& _b_}'],
    ],
  ])('that mentions %s', (_, text, mentions, blocks) => {
    expect(show(parseMessage(text, mentions, isReader))).toEqual(blocks);
  });
});
