// Builds the web bundle if one of its sources has changed.
import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';

import { ROOT } from './setup.mjs';

const SOURCES = [
  'app',
  'packages',
  'app.config.ts',
  'babel.config.js',
  'index.js',
  'metro.config.js',
  'package.json',
  'package-lock.json',
  'public',
  'tsconfig.json',
];

/** Without this setting the Expo commands would wait for the network. */
export const OFFLINE = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

function filesOf(path) {
  if (!existsSync(path)) return [];
  try {
    return readdirSync(path, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath ?? entry.path, entry.name));
  } catch {
    return [path];
  }
}

function fingerprint() {
  const hash = createHash('sha256');
  for (const file of SOURCES.flatMap((name) => filesOf(join(ROOT, name))).sort()) {
    if (!/\.test\.tsx?$/.test(file)) hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex');
}

export async function buildWeb() {
  const mark = join(ROOT, 'dist/.built-from');
  const sources = fingerprint();
  if (existsSync(mark) && readFileSync(mark, 'utf8') === sources) return;
  rmSync(join(ROOT, 'dist'), { recursive: true, force: true });
  await promisify(execFile)('npx', ['expo', 'export', '-p', 'web', '--output-dir', 'dist'], {
    cwd: ROOT,
    env: OFFLINE,
    maxBuffer: 1e8,
  });
  writeFileSync(mark, sources);
}
