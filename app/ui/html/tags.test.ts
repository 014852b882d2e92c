import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { parseHtml } from './parseHtml';
import { sanitizeMailHtml } from './sanitizeMailHtml';
import { toPlainText } from './toPlainText';

const read = (text: string) =>
  parseHtml(text)
    .map(({ runs }) => runs.map((run) => run.text).join(''))
    .join('\n');

/** The words that remain after each way of reading a text that may be HTML. */
const readAll = (text: string) => [read(text), toPlainText(text), read(sanitizeMailHtml(text))];

test.each([...CLINICAL_TEXTS, 'Écrire à <jean.roc@mss.example> ou <https://a.example/b>', 'un\n\ndeux'])(
  '%j holds no tag',
  (text) => expect(readAll(text)).toEqual([text, text, text]),
);

test.each([
  ['of Office', '<p class=MsoNormal>K<o:p></o:p> <st1:PersonName w:st="on">Roc</st1:PersonName></p>', 'K Roc'],
  ['with flags', '<table><tr><td nowrap>K</td><td nowrap width=10>3</td></tr></table>', 'K 3'],
  ['with signs in their attributes', '<a title="a<b>c" href=https://a.example/?b=1>K</a><br clear=all>3', 'K\n3'],
  ['with careless attributes', '<font color="red";>K</font><td width="10"" ><img src="a"title="b" / >3', 'K 3'],
  ['that only instruct', '<!DOCTYPE html><![if !supportLists]>K<![endif]><?xml:namespace prefix = o /> 3', 'K 3'],
  ['beside signs', '<p>CRP<seuil et <b>K>3</b></p>', 'CRP<seuil et K>3'],
])('no tag %s is shown', (_, html, text) => expect(readAll(html)).toEqual([text, text, text]));

test.each(['<b>', '<div>', '<ul><li>'])('a text below 2,000 %s keeps its words', (tag) => {
  const html = `<style>p {}</style>${tag.repeat(2000)}TA < 10<br>K &gt; 3`;
  expect(readAll(html)).toEqual(Array(3).fill('TA < 10\nK > 3'));
});
