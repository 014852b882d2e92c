import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';

import { frameAddress, originOf } from '../http';
import { logFailure } from '../log';
import { askPhone } from '../phone/askPhone';
import type { ClearCookies, WebViewProps } from './types';

export { FramedForm } from './FramedForm';
export type { FramedFormHandle, PostedMessage, WebViewHandle } from './types';

/**
 * What a page shown by `demo/phone` reports about itself. The browser hides all of it when the origin is another one.
 */
interface Report {
  view: 'address' | 'load' | 'request';
  address: string;
}

const isReport = (data: unknown): data is Report => typeof data === 'object' && data !== null && 'view' in data;

/** How long a page may take to report after its frame has loaded, in milliseconds. A busy machine delays reports. */
const PATIENCE = 3000;

const LOOK = { flex: 1, width: '100%', border: 0, backgroundColor: '#fff' } as const;

/** Turns the address of a frame back into the server's own. */
function toServer(address: string): string {
  if (!URL.canParse(address)) return address;
  const { origin } = new URL(address);
  return originOf(origin) + address.slice(origin.length);
}

function lead(frame: HTMLIFrameElement | null, address: string): void {
  if (frame?.contentWindow) frame.contentWindow.location.href = frameAddress(address);
}

export const clearCookies: ClearCookies = async () => {
  await askPhone('clearCookies');
};

export function WebView(props: WebViewProps) {
  const { ref, label, startAddress, isPrivate = false, onRequest, onAddressChange, onLoad, onFail, onMessage } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const unreported = useRef(0);
  const wait = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isReady, setIsReady] = useState(!isPrivate);
  const [visit, setVisit] = useState({ address: startAddress, number: 0 });

  const show = (address: string) => setVisit(({ number }) => ({ address, number: number + 1 }));
  const runScript = (script: string) => frame.current?.contentWindow?.postMessage({ script }, '*');
  useImperativeHandle(ref, () => ({ load: show, goBack: () => runScript('history.back()'), runScript }));

  const hearReport = ({ view, address }: Report, sender: string) => {
    const page = toServer(address);
    if (view === 'request') {
      if (onRequest?.(page) ?? true) lead(frame.current, page);
    } else if (new URL(page).origin === sender) {
      if (view === 'address') onAddressChange?.(page);
      else {
        unreported.current -= 1;
        onLoad?.(page);
      }
    }
  };

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent<unknown>) => {
    if (!source || source !== frame.current?.contentWindow) return;
    const sender = originOf(origin);
    if (isReport(data)) hearReport(data, sender);
    else onMessage?.({ text: String(data), origin: sender });
  });

  useEffect(() => {
    const listener = (event: MessageEvent<unknown>) => hear(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  useEffect(() => {
    if (!isPrivate) return;
    clearCookies()
      .catch(logFailure('clearCookies'))
      .finally(() => setIsReady(true));
  }, [isPrivate]);

  // Every page that `demo/phone` shows here reports to the app. A page that doesn't report is the browser's own error
  // page.
  const checkReport = () => {
    unreported.current += 1;
    // The timer of an earlier page must not judge the page that followed it.
    clearTimeout(wait.current);
    wait.current = setTimeout(() => {
      if (unreported.current > 0 && frame.current) onFail?.();
      unreported.current = 0;
    }, PATIENCE);
  };

  if (!isReady) return null;
  return (
    <iframe
      key={visit.number}
      ref={frame}
      // `demo/phone` recognises by this name the pages that report to the app.
      name="webView"
      title={label}
      src={frameAddress(visit.address)}
      // The page may do all but replace the app's own page.
      sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-downloads"
      style={LOOK}
      onLoad={checkReport}
    />
  );
}
