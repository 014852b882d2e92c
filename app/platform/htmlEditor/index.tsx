/*
 * Edits HTML inside a web page of its own, which talks to the app in messages. The injected script
 * reports events as JSON, `hear` handles them, and `run` sends scripts back. Nothing is written
 * into the page until it reports "ready"; then it gets its content, label and editable state. The
 * latest content is kept in a ref, so that a page started anew can go through the same steps
 * without losing text.
 */
import { useEffect, useRef, useState } from 'react';
import { WebView, type WebViewMessageEvent } from 'react-native-webview';

import { type HtmlEditorProps, SEEN_ELEMENTS } from './types';

/**
 * Has to match the `report` calls in the injected script. `JSON.stringify` drops an undefined
 * `html`, so "blur" and "ready" arrive without one.
 */
type Report = { event: 'change' | 'paste'; html: string } | { event: 'blur' | 'ready' };

// The page's own content may run no script and load nothing. The app's editor script is
// injected, which the policy allows.
const SOURCE = {
  html: `<!doctype html><html lang="fr"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; img-src data:; style-src 'unsafe-inline'">
<body style="margin:0"><div id="editor" role="textbox" aria-multiline="true" style="box-sizing:border-box;
min-height:100vh;padding:10px;outline:none;overflow-wrap:anywhere;font:16px/20px system-ui,sans-serif"></div>`,
};

/**
 * Pasted HTML is not inserted here: it goes to the app, which sanitizes it and sends it back.
 * Plain text goes in directly, as it can't carry markup. When the last letter is deleted, a
 * leftover `<br>` has neither text nor a seen element, so the change is reported as an empty text.
 */
const LISTEN = `
  var editor = document.getElementById('editor');
  var report = function (event, html) {
    window.ReactNativeWebView.postMessage(JSON.stringify({ event: event, html: html }));
  };
  editor.oninput = function () {
    report('change', editor.textContent.trim() || editor.querySelector('${SEEN_ELEMENTS}') ? editor.innerHTML : '');
  };
  editor.onpaste = function (event) {
    event.preventDefault();
    var html = event.clipboardData.getData('text/html');
    if (html) report('paste', html);
    else document.execCommand('insertText', false, event.clipboardData.getData('text/plain'));
  };
  editor.ondrop = function (event) { event.preventDefault(); };
  editor.onblur = function () { report('blur'); };
  report('ready');
  true;`;

/**
 * A browser exposes an element under its id, so `window.editor` is missing until the page has its
 * editor, and the script then does nothing.
 */
const run = (view: WebView | null, script: string) => view?.injectJavaScript(`if (window.editor) { ${script} } true;`);

export function HtmlEditor({ label, initialHtml, sanitize, onChange, onBlur, disabled, autoFocus }: HtmlEditorProps) {
  const view = useRef<WebView>(null);
  // The system may end a page that is out of sight: the new page then starts with the text written so far.
  const content = useRef(initialHtml);
  const [page, setPage] = useState(0);
  // A new key makes React mount a fresh view, whose page reports "ready" again and is filled from
  // `content`.
  const renew = () => setPage(page + 1);

  const setEditable = `editor.contentEditable = ${String(!disabled)};`;
  // Covers later changes of `disabled`. A page that is still loading gets the current state with
  // its "ready" answer.
  useEffect(() => run(view.current, setEditable), [setEditable]);

  const hear = ({ nativeEvent }: WebViewMessageEvent) => {
    const report = JSON.parse(nativeEvent.data) as Report;
    switch (report.event) {
      case 'ready':
        // `JSON.stringify` makes the HTML a string literal, so that quotes and line breaks in it
        // can't end the script early. By now `content` may hold edited text, so it is sanitized at
        // every start. Setting `innerHTML` fires no input event, and `onChange` stays silent.
        run(view.current, `editor.innerHTML = ${JSON.stringify(sanitize(content.current))}; ${setEditable}`);
        run(view.current, `editor.setAttribute('aria-label', ${JSON.stringify(label)});`);
        if (!autoFocus) return;
        view.current?.requestFocus();
        return run(view.current, 'editor.focus();');
      case 'paste':
        // This command fires an input event, so the pasted content comes back as a "change" and
        // reaches `onChange` that way.
        return run(
          view.current,
          `document.execCommand('insertHTML', false, ${JSON.stringify(sanitize(report.html))});`,
        );
      case 'change':
        content.current = report.html;
        return onChange(report.html);
      case 'blur':
        return onBlur?.();
    }
  };

  return (
    <WebView
      key={page}
      ref={view}
      source={SOURCE}
      injectedJavaScript={LISTEN}
      onMessage={hear}
      // The library hands any address outside this list to the system, which would open it.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
      setSupportMultipleWindows={false}
      keyboardDisplayRequiresUserAction={false}
      hideKeyboardAccessoryView
      onContentProcessDidTerminate={renew}
      onRenderProcessGone={renew}
    />
  );
}
