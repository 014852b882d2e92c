import { useImperativeHandle, useRef, useState } from 'react';
import { Platform, type TurboModule, TurboModuleRegistry } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';

import type { ClearCookies, WebViewProps } from './types';

export { FramedForm } from './FramedForm';
export type { FramedFormHandle, PostedMessage, WebViewHandle } from './types';

const readOrigin = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined);

export function WebView(props: WebViewProps) {
  const { ref, label, startAddress, isPrivate, onRequest, onAddressChange, onLoad, onFail, onMessage } = props;
  const view = useRef<NativeWebView>(null);
  const [visit, setVisit] = useState({ address: startAddress, number: 0 });
  const shownAddress = useRef(startAddress);
  const [page, setPage] = useState(0);

  useImperativeHandle(ref, () => ({
    load: (address) => {
      // Android doesn't load a source whose address it already shows, even when that page has failed: reload it.
      if (address === shownAddress.current) view.current?.reload();
      setVisit(({ number }) => ({ address, number: number + 1 }));
    },
    goBack: () => view.current?.goBack(),
    // The library needs a value at the end of a script.
    runScript: (script) => view.current?.injectJavaScript(`${script};true;`),
  }));

  // The system may end a page that is out of sight. Its view can't be used any more.
  const endPage = () => {
    setPage(page + 1);
    onFail?.();
  };

  return (
    <NativeWebView
      key={page}
      ref={view}
      accessibilityLabel={label}
      // The library loads a source only if it has changed: the number lets the same address load again.
      source={{ uri: visit.address, baseUrl: String(visit.number) }}
      // `clearCookies` doesn't reach the cookies that other views leave on an iPhone.
      incognito={isPrivate || Platform.OS === 'ios'}
      originWhitelist={['*']}
      // A new window would open out of sight. Without windows, `onRequest` is asked for its address.
      setSupportMultipleWindows={false}
      // Pages in inner frames may load anything. Android's event has no `isTopFrame`, whatever its type says.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || (onRequest?.(url) ?? true)}
      onNavigationStateChange={({ url }) => {
        shownAddress.current = url;
        onAddressChange?.(url);
      }}
      onLoad={({ nativeEvent }) => onLoad?.(nativeEvent.url)}
      onError={(event) => {
        event.preventDefault();
        shownAddress.current = event.nativeEvent.url;
        onFail?.();
      }}
      onContentProcessDidTerminate={endPage}
      onRenderProcessGone={endPage}
      onHttpError={({ nativeEvent }) => nativeEvent.statusCode >= 500 && onFail?.()}
      onMessage={({ nativeEvent }) => onMessage?.({ text: nativeEvent.data, origin: readOrigin(nativeEvent.url) })}
    />
  );
}

interface Networking extends TurboModule {
  clearCookies(callback: (hasCleared: boolean) => void): void;
}

// On Android, web views share their cookies with the app's own requests. On iOS the cookies of a
// private view end with it.
export const clearCookies: ClearCookies = () =>
  new Promise((resolve) => TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(() => resolve()));
