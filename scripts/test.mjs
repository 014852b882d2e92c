// Checks everything, and ends on a line "N passed, N failed".
import { execFile } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';

import { installChromium, installJava, installPackages, ROOT } from './setup.mjs';

installPackages();
installChromium();
installJava();

const { buildWeb, OFFLINE } = await import('./buildWeb.mjs');

const scratch = mkdtempSync(join(tmpdir(), 'kalyra-'));

/** Runs a command and keeps its output. */
function run(name, ...options) {
  return new Promise((resolve) => {
    execFile(
      'npx',
      ['--no', '--', name, ...options],
      { cwd: ROOT, env: OFFLINE, maxBuffer: 1e9 },
      (error, stdout, stderr) => resolve({ isGood: !error, said: stdout + stderr }),
    );
  });
}

/** Runs the tests of Jest projects and counts each of them. */
async function jest(projects, ...options) {
  const file = join(scratch, `${randomUUID()}.json`);
  const result = await run('jest', '--selectProjects', ...projects, '--json', `--outputFile=${file}`, ...options);
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(readFileSync(file, 'utf8'));
    return { ...result, passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites };
  } catch {
    return result;
  }
}

const webBundle = () =>
  buildWeb().then(
    () => ({ isGood: true }),
    (error) => ({ isGood: false, said: String(error.stderr ?? error) }),
  );

// A journey needs a little more than one processor, for its browser and its servers.
const JOURNEYS_AT_ONCE = Math.max(1, Math.min(6, availableParallelism() - 2));

const groups = [
  [
    ['web bundle', webBundle],
    ['unit tests', () => jest(['app'], '--maxWorkers=5')],
    ['unit tests as an iPhone', () => jest(['iphone'], '--maxWorkers=2')],
  ],
  // The longest journeys come first and often wait: the checks beside them need no time of their own.
  [
    ['journeys in the browser', () => jest(['e2e', 'others'], `--maxWorkers=${JOURNEYS_AT_ONCE}`)],
    ['format', () => run('prettier', '--check', '.')],
    ['types', () => run('tsc', '--noEmit')],
    ['lint', () => run('eslint', '.', '--max-warnings', '0')],
    ['rooms', () => run('depcruise', '--config', '.dependency-cruiser.js', 'app', 'demo', 'e2e', 'packages')],
    ['Android bundle', () => run('expo', 'export', '-p', 'android', '--output-dir', join(scratch, 'android'))],
    ['iOS bundle', () => run('expo', 'export', '-p', 'ios', '--output-dir', join(scratch, 'ios'))],
  ],
];

let passed = 0;
let failed = 0;
for (const group of groups) {
  await Promise.all(
    group.map(async ([name, check]) => {
      const started = Date.now();
      const result = await check();
      passed += result.passed ?? (result.isGood ? 1 : 0);
      failed += result.failed || (result.isGood ? 0 : 1);
      console.log(`${result.isGood ? 'ok    ' : 'FAILED'} ${name} (${Math.round((Date.now() - started) / 1000)} s)`);
      if (!result.isGood) console.log(result.said);
    }),
  );
}
rmSync(scratch, { recursive: true, force: true });
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
