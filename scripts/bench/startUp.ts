import type { Browser } from 'playwright-core';

import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { openWorld } from '../../e2e/support/world';
import { median, openSlowPage, report } from './measure';

const ROUNDS = 9;

/** Milliseconds from the request of a page to its first text. */
async function timeToText(browser: Browser, address: string, text: string, build?: string) {
  const page = await openSlowPage(browser);
  if (build) await page.context().addCookies([{ name: 'build', value: build, url: address }]);
  // As text: the compiler of these scripts adds helpers that a page doesn't have.
  await page.addInitScript(`
    requestAnimationFrame(function look() {
      if (document.body?.innerText.includes(${JSON.stringify(text)})) performance.mark('shown');
      else requestAnimationFrame(look);
    });
  `);
  await page.goto(address);
  const shown = await page.waitForFunction(() => performance.getEntriesByName('shown')[0]?.startTime);
  const time = (await shown.jsonValue()) ?? NaN;
  await page.context().close();
  return time;
}

export async function run(browser: Browser): Promise<void> {
  const neighbour = await serveTrialPage(await buildTrialPage('e2e/bench/navigators.tsx'));
  const world = await openWorld();
  const app: number[] = [];
  const bare: number[] = [];
  for (let round = 1; round <= ROUNDS; round += 1) {
    bare.push(await timeToText(browser, neighbour.address, 'Prêt'));
    // Each phone is a fresh one; the installation itself isn't part of the start.
    app.push(await timeToText(browser, world.phone(round), 'Activation du compte mobile', 'VORNE.INT'));
  }
  await world.close();
  neighbour.close();
  report('start-up to the first screen', median(app), median(bare));
}
