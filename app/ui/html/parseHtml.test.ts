import { parseHtml } from './parseHtml';

/** Writes blocks as short texts, with marks around bold, italic and linked parts. */
function show(html: string): string[] {
  return parseHtml(html).map(({ kind, marker, runs }) => {
    const text = runs.map(({ text: words, isBold, isItalic, href }) => {
      const marked = `${isBold ? '*' : ''}${isItalic ? '/' : ''}`;
      return marked + words + marked + (href ? `(${href})` : '');
    });
    return `${kind === 'heading' ? '# ' : ''}${marker ? `${marker} ` : ''}${text.join('')}`;
  });
}

test.each([
  ['plain text', 'Fermeture à 18 h', ['Fermeture à 18 h']],
  ['paragraphs and lines', '<p>Un<br/>deux</p>\n<p class="x">trois<br></p>', ['Un\ndeux', 'trois']],
  ['white space of the source', '<div>\n  Un\n  <b> deux </b> trois </div>', ['Un *deux *trois']],
  ['looks inside each other', '<b>gras <i>et penché</b> seul</i>', ['*gras **/et penché*/ seul']],
  [
    'entities, read once',
    'L&rsquo;&eacute;t&eacute;&nbsp;&#233; &amp;lt; &lt;b&gt; &inconnu;',
    ['L’été\u00a0é &lt; <b> &inconnu;'],
  ],
  [
    'lists',
    '<ol><li><p>Un</p></li><li>Deux<ul><li>Sous</li></ul></li><li>Trois</li></ol>',
    ['1. Un', '2. Deux', '• Sous', '3. Trois'],
  ],
  ['signs of measures', 'K &le; 3,5 &micro;mol, TA < 10, <5 mg', ['K ≤ 3,5 µmol, TA < 10, <5 mg']],
  ['powers and indices', '10<sup>9</sup>/L, 10<sup>&minus;3</sup>, SpO<sub>2</sub>', ['10⁹/L, 10⁻³, SpO₂']],
  ['powers without small figures', '10<sup>1,5</sup>, 2<sup>n</sup>, le 1<sup>er</sup>', ['10^(1,5), 2^(n), le 1er']],
  ['headings', '<h2>Titre</h2>suite', ['# Titre', 'suite']],
  ['broken markup', 'a < b <p>c</div></p> d <b', ['a < b', 'c', 'd <b']],
])('reads %s', (_name, html, expected) => {
  expect(show(html)).toEqual(expected);
});

test.each([
  ['scripts and styles', '<style>p{}</style>a<script>alert("</p>")</script>b<iframe src="x">c</iframe>', ['ab']],
  ['a script that nothing ends', 'a<script>alert(1)', ['a']],
  ['a script put together from two', '<scr<script></script>ipt>alert(1)</script>', ['<script>alert(1)']],
  ['addresses that run code', '<a href="java&#10;script:alert(1)">lien</a>', ['lien']],
  ['addresses that lead nowhere', '<a href="/page">lien</a>', ['lien']],
  ['comments', 'a<!-- <b>b</b> -->c<!-- d', ['ac']],
])('lets no %s through', (_name, html, expected) => {
  expect(show(html)).toEqual(expected);
});

test.each(['<b>', '<b>a', '<a href="', '<p ', '<ul><li>', '<svg>', '<i></u>'])('reads 80 kB of %s at once', (piece) => {
  const start = Date.now();
  parseHtml(`${piece.repeat(80000 / piece.length)}>`);
  expect(Date.now() - start).toBeLessThan(1500);
});

test('keeps the links that may be opened', () => {
  expect(show("<a class='b' href='https://aide.example/?a=1&amp;b=2'>aide</a> <a href=tel:0102>appel</a>")).toEqual([
    'aide(https://aide.example/?a=1&b=2) appel(tel:0102)',
  ]);
});
