import { parseHtml } from './parseHtml';

/** Blocks as short texts: marks around what is bold, italic or a link. */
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
  ['looks inside each other', '<b>gras <i>et penché</b> seul</i>', ['*gras **/et penché*// seul/']],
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
  ['headings', '<h2>Titre</h2>suite', ['# Titre', 'suite']],
  ['broken markup', 'a < b <p>c</div></p> d <b', ['a < b', 'c', 'd <b']],
])('reads %s', (_name, html, expected) => {
  expect(show(html)).toEqual(expected);
});

test.each([
  ['scripts and styles', '<style>p{}</style>a<script>alert("</p>")</script>b<iframe src="x">c</iframe>', ['ab']],
  ['a script that nothing ends', 'a<script>alert(1)', ['a']],
  ['a script put together from two', '<scr<script></script>ipt>alert(1)</script>', ['alert(1)']],
  ['addresses that run code', '<a href="java&#10;script:alert(1)">lien</a>', ['lien']],
  ['addresses that lead nowhere', '<a href="/page">lien</a>', ['lien']],
  ['comments', 'a<!-- <b>b</b> -->c<!-- d', ['ac']],
])('lets no %s through', (_name, html, expected) => {
  expect(show(html)).toEqual(expected);
});

test('keeps the links that may be opened', () => {
  expect(show("<a class='b' href='https://aide.example/?a=1&amp;b=2'>aide</a> <a href=tel:0102>appel</a>")).toEqual([
    'aide(https://aide.example/?a=1&b=2) appel(tel:0102)',
  ]);
});
