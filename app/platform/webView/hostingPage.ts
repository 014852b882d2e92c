/**
 * Everything that a form may need. `allow-top-navigation` is missing, so that the form can't replace the page around
 * it.
 */
export const FORM_SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-popups allow-downloads allow-modals';

const FRAME = `document.getElementById('iframeFormulaire').contentWindow`;

/** The form's address if it is http or https. Any other kind could run as a script of the page that frames it. */
export function toFormAddress(address: string): string | null {
  if (!URL.canParse(address)) return null;
  const { protocol, href } = new URL(address);
  return protocol === 'http:' || protocol === 'https:' ? href : null;
}

const toAttribute = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The page around a form. On Android every frame can post to the app: `mark` begins the messages of this page. */
export const writeHostingPage = (address: string, mark: string): string => `<!doctype html>
<html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, iframe { display: block; width: 100%; height: 100%; margin: 0; padding: 0; border: 0 }</style>
<script>addEventListener('message', function (event) {
  if (event.source !== ${FRAME} || typeof event.data !== 'string') return;
  window.ReactNativeWebView.postMessage(${JSON.stringify(mark)} + event.data);
})</script></head>
<body><iframe id="iframeFormulaire" sandbox="${FORM_SANDBOX}" src="${toAttribute(address)}"></iframe></body></html>`;

/**
 * A script that posts a text to the form, encoded so that it can't run as code. The web view needs a value at the end.
 */
export const writePostScript = (text: string): string =>
  `${FRAME}.postMessage(decodeURIComponent("${encodeURIComponent(text)}"), '*');true;`;
