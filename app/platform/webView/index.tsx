import { useImperativeHandle, useRef, useState } from 'react';
import { type TurboModule, TurboModuleRegistry } from 'react-native';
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

  useImperativeHandle(ref, () => ({
    load: (address) => {
      // Android ignores a source that is the address it shows, even when that page has failed.
      if (address === shownAddress.current) view.current?.reload();
      setVisit(({ number }) => ({ address, number: number + 1 }));
    },
    goBack: () => view.current?.goBack(),
    // The library wants a value at the end.
    runScript: (script) => view.current?.injectJavaScript(`${script};true;`),
  }));

  return (
    <NativeWebView
      ref={view}
      accessibilityLabel={label}
      // The number only makes the same address another source: the library loads what has changed.
      source={{ uri: visit.address, baseUrl: String(visit.number) }}
      incognito={isPrivate}
      originWhitelist={['*']}
      // A new window would open out of sight: its address is asked for like any other.
      setSupportMultipleWindows={false}
      // What a page frames is its own matter. Android's event has no `isTopFrame`, whatever its type says.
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
      onHttpError={({ nativeEvent }) => nativeEvent.statusCode >= 500 && onFail?.()}
      onMessage={({ nativeEvent }) => onMessage?.({ text: nativeEvent.data, origin: readOrigin(nativeEvent.url) })}
    />
  );
}

interface Networking extends TurboModule {
  clearCookies(callback: (hasCleared: boolean) => void): void;
}

// Android's web views share their cookies with the app's own requests; on iOS those of a private view end with it.
export const clearCookies: ClearCookies = () =>
  new Promise((resolve) => TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(() => resolve()));
