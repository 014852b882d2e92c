import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { Liens } from '@/core/config/environments/types';
import type { EditionCode } from '@/core/config/types';
import type { Answer } from '../answers/types';

/** The path on the web site at which an edition's app expects a page; "{0}" stands for an identifier. */
export function pathOf(edition: EditionCode, link: keyof Liens): string | undefined {
  const address = ENVIRONMENTS[edition].INT().liens[link];
  if (!address) return undefined;
  const { pathname } = new URL(address.includes('://') ? address : `https://${address}`);
  return decodeURIComponent(pathname);
}

export const pageAnswer = (
  edition: EditionCode | undefined,
  verb: 'GET' | 'POST',
  path: string,
  reply: Answer['reply'],
): Answer => ({ base: 'site', edition, verb, path, reply });
