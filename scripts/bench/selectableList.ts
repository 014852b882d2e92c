import { execFileSync } from 'node:child_process';

import { type Browser, type CDPSession, chromium, type Page } from 'playwright-core';

import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';

const ROUNDS = 7;
const KEYS = 30;
const TEXT = 'abcdefghijklmnopqrstuvwxyz'.repeat(2).slice(0, KEYS);

async function getMetric(session: CDPSession, name: string): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find((metric) => metric.name === name)?.value ?? 0;
}

const median = (values: number[]) => [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)];

/** Milliseconds for which the page works on one typed letter. */
async function type(page: Page, session: CDPSession): Promise<number> {
  const field = page.locator('input').first();
  await field.fill('');
  const before = await getMetric(session, 'TaskDuration');
  for (const letter of TEXT) {
    await page.keyboard.press(letter);
    await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));
  }
  return ((await getMetric(session, 'TaskDuration')) - before) * (1000 / KEYS);
}

/** Megabytes held after each fifth of the way down. */
async function scroll(page: Page, session: CDPSession): Promise<number[]> {
  const held: number[] = [];
  for (let part = 1; part <= 5; part++) {
    for (let step = 0; step < 60; step++) {
      await page.mouse.wheel(0, 1200);
      await page.waitForTimeout(16);
    }
    await session.send('HeapProfiler.collectGarbage');
    held.push((await getMetric(session, 'JSHeapUsedSize')) / 1e6);
  }
  return held;
}

/** Typing in the search field above 5,000 people, beside a bare list of the same texts. */
export async function run(browser: Browser): Promise<void> {
  const { address, close } = await serveTrialPage(await buildTrialPage('scripts/bench/selectableListPage.tsx'));
  const open = async (hash: string) => {
    const page = await browser.newPage({ viewport: { width: 390, height: 780 } });
    await page.goto(address + hash);
    await page.getByText('Personne 1 de').waitFor();
    const session = await page.context().newCDPSession(page);
    await session.send('Performance.enable');
    return { page, session, times: [] as number[] };
  };
  const screen = await open('');
  const bare = await open('#bare');

  for (let round = 0; round <= ROUNDS; round++) {
    for (const measured of [screen, bare]) {
      await measured.page.bringToFront();
      const time = await type(measured.page, measured.session);
      // The first round warms up.
      if (round > 0) measured.times.push(time);
    }
  }
  const [own, least] = [median(screen.times), median(bare.times)];
  const ratio = (own / least).toFixed(2);
  console.log(`a letter above 5,000 people: ${own.toFixed(1)} ms, neighbour ${least.toFixed(1)} ms, ratio ${ratio}`);

  await screen.page.bringToFront();
  await screen.page.mouse.move(200, 500);
  const held = await scroll(screen.page, screen.session);
  console.log(`memory on the way down these people: ${held.map((size) => size.toFixed(1)).join(', ')} MB`);

  await screen.page.close();
  await bare.page.close();
  close();
}

async function main(): Promise<void> {
  const executablePath = process.env.CHROMIUM ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim();
  const browser = await chromium.launch({ executablePath });
  await run(browser);
  await browser.close();
}

/** `node --import tsx scripts/bench/selectableList.ts` */
if (require.main === module) void main();
