import { removeHtml } from './html';

test.each([
  ['<p class="a">Un <b>lit</b></p><o:p></o:p><td nowrap>', 'Un lit'],
  ['TA < 10 et pouls > 90', 'TA < 10 et pouls > 90'],
  ['CRP<seuil et K>3', 'CRP<seuil et K>3'],
  ['si TA <b et pouls> 90', 'si TA <b et pouls> 90'],
  ['<i>Hb</i> <pédiatrie>, <norme', 'Hb <pédiatrie>, <norme'],
])('%s without tags is %s', (html, text) => expect(removeHtml(html)).toBe(text));

test.each(['<', '<a', '<!--', 'a', '<a "'])('100,000 characters of %j take a moment', (piece) => {
  const start = Date.now();
  removeHtml(`<${piece.repeat(100_000 / piece.length)}`);
  expect(Date.now() - start).toBeLessThan(500);
});
