/**
 * A script that reports a page's address and progress to the app that shows it in a frame, as a phone's web view
 * would: a browser hides them if the page has another origin. It is inserted before the page's own text, which
 * begins with its document type.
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
