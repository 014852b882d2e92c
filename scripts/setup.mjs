// Installs what is missing on a machine that has only Node: the packages and, for the tests,
// Chromium, a phone's font and Java.
import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

const MARK = join(ROOT, 'node_modules/.kalyra-packages');

function run(command, options) {
  execFileSync(command, options, { cwd: ROOT, stdio: 'inherit' });
}

export function installPackages() {
  const wanted = createHash('sha256')
    .update(readFileSync(join(ROOT, 'package-lock.json')))
    .digest('hex');
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === wanted) return;
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(MARK, wanted);
}

export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of ['chromium', 'chromium-browser', 'google-chrome']) {
    const found = spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim();
    if (found) return found;
  }
  return undefined;
}

const hasRoboto = () => Boolean(spawnSync('fc-list', ['Roboto'], { encoding: 'utf8' }).stdout?.trim());

/** Installs system packages. Gives false where this isn't allowed. */
function installSystemPackages(names) {
  if (process.getuid?.() !== 0 || spawnSync('which', ['apt-get']).status !== 0) return false;
  run('apt-get', ['-qq', 'update']);
  run('apt-get', ['-qq', '-y', 'install', '--no-install-recommends', ...names]);
  return true;
}

/** Installs Chromium, with Android's font Roboto: in a wider font, texts would wrap where they don't on a phone. */
export function installChromium() {
  const missing = [
    ...(findChromium() ? [] : ['chromium']),
    ...(hasRoboto() ? [] : ['fontconfig', 'fonts-roboto-unhinted']),
  ];
  if (missing.length === 0 || installSystemPackages(missing)) return;
  if (missing.includes('chromium'))
    throw new Error('The browser tests need Chromium: install it, or name one in CHROMIUM.');
  console.warn('The font Roboto is missing: texts will not wrap as they do on a phone.');
}

/** Installs Java: a test compiles and runs the Java class of the Android module. */
export function installJava() {
  const missing = [
    ...(spawnSync('which', ['javac']).status === 0 ? [] : ['default-jdk-headless']),
    ...(process.env.OKHTTP_CLASSPATH || existsSync('/usr/share/java/okhttp.jar') ? [] : ['libokhttp-java']),
  ];
  if (missing.length === 0 || installSystemPackages(missing)) return;
  throw new Error(
    "The test of the Android module needs a JDK, and OkHttp's and Okio's jars named in OKHTTP_CLASSPATH.",
  );
}
