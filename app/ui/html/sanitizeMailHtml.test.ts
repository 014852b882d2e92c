/** @jest-environment node */
import { sanitizeMailHtml } from './sanitizeMailHtml';

test.each([
  '<table border="1"><tr><td colspan="2" style="color:#f00">K+</td><td></td></tr></table>',
  '<p>10<sup>9</sup>/L, TA &lt; 10, 2*500 mg</p><pre>a  b\n c</pre>',
  '<img src="data:image/png;base64,AAAA" alt="plaie" />',
  '<a href="mailto:a@b.example">a</a><span style="background:rgb(1, 2, 3)">b</span>',
])('%s stays as it was written', (html) => {
  expect(sanitizeMailHtml(html)).toBe(html);
});

test.each([
  ['<script>alert(1)</script><style>@import "//x.example";</style>a', 'a'],
  ['<p onclick="x()" class="r-1" id="root">a</p>', '<p>a</p>'],
  ['<meta http-equiv="refresh" content="0;url=/x"><link rel="stylesheet" href="/x"><base href="/">a', 'a'],
  ['<form action="/x"><input autofocus onfocus="x()">a</form><iframe src="/x">b</iframe>', 'a'],
  ['<svg><image href="/x"/></svg><video poster="/x"></video>a', 'a'],
  ['<a href=" JaVaScRiPt:x()">a</a><a href="/api/x">b</a><a href="//x.example">c</a>', '<a>a</a><a>b</a><a>c</a>'],
  ['<img src="https://x.example/a.png" alt="<b>">c', '<a href="https://x.example/a.png">&lt;b&gt;</a>c'],
  ['<img src="/api/x" alt="radio" onerror="x()">', '<span>radio</span>'],
  ['<img src="data:image/png;base64,AA" srcset="/x 2x">', '<img src="data:image/png;base64,AA" />'],
  ['<td background="/x" style="background:url(/x);background:\\75rl(/x)">a</td>', '<td>a</td>'],
  ['<p style="position:fixed;inset:0;margin-top:-900px;color:red">a</p>', '<p style="color:red">a</p>'],
  [null, ''],
])('%s becomes %s', (html, clean) => {
  expect(sanitizeMailHtml(html)).toBe(clean);
});
