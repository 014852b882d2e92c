import { execFile } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';

export async function run(): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'kalyra-android-'));
  await promisify(execFile)('npx', ['expo', 'export', '-p', 'android', '--output-dir', folder], {
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    maxBuffer: 1e8,
  });
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.hbc'));
  const size = files.reduce((sum, file) => sum + statSync(join(folder, file)).size, 0);
  rmSync(folder, { recursive: true });
  console.log(`Android bytecode: ${(size / 1e6).toFixed(1)} MB`);
}
