import { frameAddress } from '../http';
import { onLink } from '../phone/events';
import { requireOpenable } from './openableAddress';
import type { Links } from './types';

export { openableAddress } from './openableAddress';
export type { LinkEvent } from './types';

/** The address at which the page was opened, read before the app can change it. */
const launchAddress = window.location.href;

async function open(address: string): Promise<void> {
  const openable = requireOpenable(address);
  if (!openable.startsWith('http')) {
    window.location.href = openable;
    return;
  }
  const opened = window.open(frameAddress(openable), '_blank');
  if (!opened) throw new Error('The browser refuses to open a window.');
  opened.opener = null;
}

export const links: Links = {
  addListener: onLink,
  getLaunchLink: async () => (new URL(launchAddress).pathname === '/' ? null : launchAddress),
  open,
  isInAppBrowserAvailable: async () => false,
  openInAppBrowser: open,
};
