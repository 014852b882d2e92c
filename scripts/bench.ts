/* Measures the app beside bare neighbours, in one run: production builds, a processor four times slowed. */
import { execFile } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';

import { type Browser, chromium } from 'playwright-core';

import { buildTrialPage, serveTrialPage } from '../e2e/support/trialPage';
import { openWorld } from '../e2e/support/world';

const ROUNDS = 9;

function median(values: number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)];
}

export function report(name: string, value: number, neighbour: number, unit = 'ms'): void {
  const ratio = (value / neighbour).toFixed(2);
  console.log(`${name}: ${Math.round(value)} ${unit}, neighbour ${Math.round(neighbour)} ${unit}, ratio ${ratio}`);
}

/** Milliseconds from the request of a page to the text, in a fresh profile. */
async function timeToText(browser: Browser, address: string, text: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 780 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.addInitScript((wanted) => {
    const look = () => {
      if (document.body?.innerText.includes(wanted)) performance.mark('shown');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, text);
  await page.goto(address);
  await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
  const time = await page.evaluate(() => performance.getEntriesByName('shown')[0].startTime);
  await context.close();
  return time;
}

async function benchStart(browser: Browser): Promise<void> {
  const neighbour = await serveTrialPage(await buildTrialPage('e2e/bench/navigators.tsx'));
  const world = await openWorld();
  const app: number[] = [];
  const bare: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    bare.push(await timeToText(browser, neighbour.address, 'Prêt'));
    const address = `${world.phone(round + 1)}/installer?edition=VORNE`;
    app.push(await timeToText(browser, address, 'Activation du compte mobile'));
  }
  await world.close();
  neighbour.close();
  report('start-up to the first screen', median(app), median(bare));
}

async function androidSize(): Promise<void> {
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

async function main(): Promise<void> {
  const { installChromium, installPackages, findChromium } = await import('./setup.mjs');
  installPackages();
  installChromium();
  const { buildWeb } = await import('./buildWeb.mjs');
  await buildWeb();
  const browser = await chromium.launch({ executablePath: findChromium() });
  await benchStart(browser);
  await browser.close();
  await androidSize();
}

void main();
