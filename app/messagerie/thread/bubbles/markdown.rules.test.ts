import { type MessageBlock, type MessageRun, parseMessage } from './markdown.rules';

const SIGNS = [
  ['isBold', '**'],
  ['isItalic', '_'],
  ['isStruck', '~'],
  ['isCode', '`'],
] as const;

/** One line a block, in signs that only this test writes. */
const describeRun = ({ text, href, ...look }: MessageRun) => {
  const signs = SIGNS.filter(([name]) => look[name]).map(([, sign]) => sign);
  return signs.join('') + (href ? `[${text}](${href})` : text) + signs.reverse().join('');
};
const show = (blocks: MessageBlock[]) =>
  blocks.map(({ marker, kind, runs }) => {
    const sign = { paragraph: '', item: `${marker} `, heading: '# ', quote: '> ' }[kind];
    return sign + runs.map(describeRun).join('');
  });

describe('a message', () => {
  test.each([
    ['one line under another', 'Bonsoir\nà demain', ['Bonsoir', 'à demain']],
    ['line breaks of the web', 'un<br>deux</br>trois<br/>quatre<BR>', ['un', 'deux', 'trois', 'quatre<BR>']],
    ['a list and what follows', '- un\n  - deux\nfin', ['• un', '• deux', 'fin']],
    ['numbers as they were written', '3. matin\n7. soir', ['3. matin', '7. soir']],
    ['signs for the eye', '**gras** et _penché_, `code`', ['**gras** et _penché_, `code`']],
    ['no doses lost', '10*2 mg, <5 & >3, T° 38,5 _', ['10*2 mg, <5 & >3, T° 38,5 _']],
    ['markup', 'a <b onclick="x()">b</b>', ['a <b onclick="x()">b</b>']],
    ['a block of markup', '<script>alert(1)</script>', ['<script>alert(1)</script>']],
    ['a note like an address', '[1]: http://a.example', ['[1]: http://a.example']],
    ['entities', 'Soins &amp; repos', ['Soins & repos']],
    ['an address', 'Voir https://a.example/b', ['Voir [https://a.example/b](https://a.example/b)']],
    ['an address with a name', '[là](tel:0102)', ['[là](tel:0102)']],
    ['an address that must not be opened', '[là](javascript:alert(1)) [ici](file:///etc)', ['là ici']],
    ['a picture', '![suivi](http://a.example/p.png)', ['[suivi](http://a.example/p.png)']],
  ])('with %s', (_, text, blocks) => {
    expect(show(parseMessage(text))).toEqual(blocks);
  });

  const mention = (idTechPs: number | string, nom: string) => ({ idTechPs, nom });
  const isReader = ({ idTechPs }: { idTechPs: unknown }) => idTechPs === 12;

  test.each([
    ['the reader', '@tagps_12 bonjour', [mention(12, 'Dr Brume')], ['`Dr Brume` bonjour']],
    ['somebody else', 'Vu avec @tagps_9.', [mention(9, 'Tisane')], ['Vu avec **Tisane**.']],
    ['a longer number', '@tagps_123 et @tagps_12', [mention(12, 'A'), mention(123, 'B')], ['**B** et `A`']],
    ['each entry once', '@tagps_9 @tagps_9', [mention(9, 'A')], ['**A** @tagps_9']],
    [
      'a name like Markdown',
      '@tagps_9',
      [mention(9, '[A](http://a.example) $& _b_')],
      ['**[A](http://a.example) $& _b_**'],
    ],
  ])('that mentions %s', (_, text, mentions, blocks) => {
    expect(show(parseMessage(text, mentions, isReader))).toEqual(blocks);
  });
});
