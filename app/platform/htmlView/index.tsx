import { WebView } from 'react-native-webview';

import { openableAddress } from '../links/openableAddress';
import type { HtmlViewProps } from './types';

export function HtmlView({ label, html, onLinkPress }: HtmlViewProps) {
  return (
    <WebView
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
    />
  );
}
