import { type SyntheticEvent, useEffect, useRef } from 'react';

import { openableAddress } from '../links/openableAddress';
import type { HtmlViewProps } from './types';

const LOOK = { flex: 1, minHeight: 0, width: '100%', border: 0, backgroundColor: '#fff' } as const;

export function HtmlView({ label, html, onLinkPress }: HtmlViewProps) {
  const report = useRef(onLinkPress);
  useEffect(() => {
    report.current = onLinkPress;
  });

  const listen = ({ currentTarget }: SyntheticEvent<HTMLIFrameElement>) =>
    currentTarget.contentDocument?.addEventListener('click', (event) => {
      const link = (event.target as Element).closest('a');
      if (!link) return;
      event.preventDefault();
      const address = openableAddress(link.getAttribute('href') ?? '');
      if (address) report.current(address);
    });

  // A link pressed before the listener is attached asks for a new window. The sandbox refuses it, and
  // the frame stays as it is.
  const page = html.replace('<head>', '<head><base target="_blank">');
  return <iframe title={label} srcDoc={page} sandbox="allow-same-origin" style={LOOK} onLoad={listen} />;
}
