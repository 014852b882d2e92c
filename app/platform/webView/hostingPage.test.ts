/** @jest-environment node */
import { runInNewContext } from 'node:vm';

import { toFormAddress, writeHostingPage, writePostScript } from './hostingPage';

const contentWindow = { postMessage: jest.fn() };
const document = { getElementById: (id: string) => id === 'iframeFormulaire' && { contentWindow } };

test.each(['javascript:alert(1)', 'data:text/html,x', 'mailto:a@b.example', ''])('"%s" is no form', (address) => {
  expect(toFormAddress(address)).toBeNull();
});

test('the page frames its address as a value, and forwards what that frame alone says', () => {
  const page = writeHostingPage('https://form.example/?a=1&b="><script>', 'mark:');
  expect(page).toContain('src="https://form.example/?a=1&#38;b=&#34;&#62;&#60;script&#62;"');

  const forwarded: string[] = [];
  let hear = (_event: object) => {};
  runInNewContext(/<script>(.*?)<\/script>/s.exec(page)?.[1] ?? '', {
    document,
    window: { ReactNativeWebView: { postMessage: (text: string) => forwarded.push(text) } },
    addEventListener: (_name: string, listener: typeof hear) => (hear = listener),
  });
  hear({ source: {}, data: 'stranger' });
  hear({ source: contentWindow, data: 'form' });
  expect(forwarded).toEqual(['mark:form']);
});

test('a command reaches the form as the text that it was', () => {
  const text = JSON.stringify({ UniqueId: `'");throw 1;//\n</script>\\` });
  runInNewContext(writePostScript(text), { document });
  expect(contentWindow.postMessage).toHaveBeenCalledWith(text, '*');
});
