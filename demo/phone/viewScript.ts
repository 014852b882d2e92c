/**
 * What a phone's web view knows of its page, told to the app that frames it: a browser keeps a page of another origin
 * to itself. It comes before the page's own text, which begins with a document type of its own.
 */
export const viewScript = (appOrigin: string) => `<!doctype html><script>(() => {
  if (window.name !== 'webView' || parent === window || parent.parent !== top) return;
  const app = ${JSON.stringify(appOrigin)};
  const tell = (view, address = location.href) => parent.postMessage({ view, address }, app);
  tell('address');
  addEventListener('load', () => tell('load'));
  addEventListener('hashchange', () => tell('address'));
  addEventListener('popstate', () => tell('address'));
  window.navigation?.addEventListener('navigate', (event) => {
    const { destination, navigationType, formData, downloadRequest, cancelable } = event;
    if (destination.sameDocument || navigationType === 'reload' || formData || downloadRequest !== null || !cancelable) return;
    event.preventDefault();
    tell('request', destination.url);
  });
  addEventListener('message', ({ source, origin, data }) => {
    if (source === parent && origin === app && typeof data?.script === 'string') (0, eval)(data.script);
  });
})()</script>`;
