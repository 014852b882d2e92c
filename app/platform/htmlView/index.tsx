import { useState } from 'react';
import { WebView } from 'react-native-webview';

import { openableAddress } from '../links/openableAddress';
import type { HtmlViewProps } from './types';

export function HtmlView({ label, html, onLinkPress }: HtmlViewProps) {
  // The system may end a page that is out of sight: a new view then shows it.
  const [page, setPage] = useState(0);
  const renew = () => setPage(page + 1);

  return (
    <WebView
      key={page}
      accessibilityLabel={label}
      source={{ html }}
      javaScriptEnabled={false}
      // The library hands any address outside this list to the system, which would open it.
      originWhitelist={['*']}
      setSupportMultipleWindows={false}
      allowsLinkPreview={false}
      dataDetectorTypes={['none']}
      setBuiltInZoomControls
      onShouldStartLoadWithRequest={({ url }) => {
        const address = openableAddress(url);
        if (address) onLinkPress(address);
        // iOS also asks for the view's own page.
        return url === 'about:blank';
      }}
      onContentProcessDidTerminate={renew}
      onRenderProcessGone={renew}
    />
  );
}
