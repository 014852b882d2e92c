/*
 * Checks that a client archive opens in Node with its exact password, and not with the same word
 * stripped of its accent.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createSecureContext } from 'node:tls';

import { openAuthority } from './authority';

test('an archive opens with its password, accents included, and with no other', () => {
  const folder = mkdtempSync(join(tmpdir(), 'authority-'));
  const pfx = Buffer.from(openAuthority(folder).issueClient('PS-1', 'Bruyère-7'), 'base64');
  // The archive is already in memory, so the authority's folder can go before the archive is
  // opened.
  rmSync(folder, { recursive: true });
  expect(() => createSecureContext({ pfx, passphrase: 'Bruyère-7' })).not.toThrow();
  expect(() => createSecureContext({ pfx, passphrase: 'Bruyere-7' })).toThrow();
});
