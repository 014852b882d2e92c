import { appInfo } from '../appInfo';
import type { StoreAnswer } from './types';

function isNewer(published: string, installed: string): boolean {
  const theirs = published.split('.').map(Number);
  const ours = installed.split('.').map(Number);
  for (const [index, part] of theirs.entries()) {
    if (part !== (ours[index] ?? 0)) return part > (ours[index] ?? 0);
  }
  return false;
}

/** Reads a store's answer {"version", "storeUrl"}. Any other answer means that no update is needed. */
export function compareWithStore(answer: unknown): StoreAnswer {
  const { version, storeUrl } = (answer || {}) as Record<string, unknown>;
  if (typeof version !== 'string' || typeof storeUrl !== 'string') return { isNeeded: false, storeUrl: '' };
  return { isNeeded: isNewer(version, appInfo.getVersion()), storeUrl };
}
