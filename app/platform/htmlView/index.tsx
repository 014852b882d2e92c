import { WebView } from 'react-native-webview';

import { openableAddress } from '../links/openableAddress';
import type { HtmlViewProps } from './types';

export function HtmlView({ label, html, onLinkPress }: HtmlViewProps) {
  return (
    <WebView
      accessibilityLabel={label}
      source={{ html }}
      javaScriptEnabled={false}
      // The library would hand any other address to the system unasked.
      originWhitelist={['*']}
      setSupportMultipleWindows={false}
      allowsLinkPreview={false}
      dataDetectorTypes={['none']}
      setBuiltInZoomControls
      onShouldStartLoadWithRequest={({ url }) => {
        const address = openableAddress(url);
        if (address) onLinkPress(address);
        // iOS asks for the page itself too.
        return url === 'about:blank';
      }}
    />
  );
}
