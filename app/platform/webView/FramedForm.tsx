import { useImperativeHandle, useRef, useState } from 'react';
import { WebView as NativeWebView } from 'react-native-webview';

import { createGuid } from '../guid';
import { toFormAddress, writeHostingPage, writePostScript } from './hostingPage';
import type { FramedFormProps } from './types';

/** Gives the hosting page a secure origin that belongs to no real site. */
const BASE = 'https://formulaire.invalid/';

export function FramedForm({ ref, label, address, onMessage, onEnd }: FramedFormProps) {
  const view = useRef<NativeWebView>(null);
  const [mark] = useState(createGuid);
  useImperativeHandle(ref, () => ({ post: (text) => view.current?.injectJavaScript(writePostScript(text)) }));

  const form = toFormAddress(address);
  if (!form) return null;
  return (
    <NativeWebView
      ref={view}
      accessibilityLabel={label}
      source={{ html: writeHostingPage(form, mark), baseUrl: BASE }}
      originWhitelist={['*']}
      scrollEnabled
      onContentProcessDidTerminate={onEnd}
      onRenderProcessGone={onEnd}
      onMessage={({ nativeEvent: { data } }) => data.startsWith(mark) && onMessage(data.slice(mark.length))}
    />
  );
}
