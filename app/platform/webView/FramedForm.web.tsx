import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import { frameAddress } from '../http';
import { FORM_SANDBOX, toFormAddress } from './hostingPage';
import type { FramedFormProps } from './types';

const LOOK = { flex: 1, width: '100%', border: 0, backgroundColor: '#fff' } as const;

export function FramedForm({ ref, label, address, onMessage }: FramedFormProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ post: (text) => frame.current?.contentWindow?.postMessage(text, '*') }));

  const hear = useEffectEvent(({ source, data }: MessageEvent<unknown>) => {
    if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  useEffect(() => {
    const listener = (event: MessageEvent<unknown>) => hear(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const form = toFormAddress(address);
  if (!form) return null;
  return <iframe key={form} ref={frame} title={label} src={frameAddress(form)} sandbox={FORM_SANDBOX} style={LOOK} />;
}
