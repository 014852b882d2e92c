import type { Browser } from 'playwright-core';

import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { openWorld } from '../../e2e/support/world';
import { median, openSlowPage, report } from './measure';

const ROUNDS = 9;

/** Milliseconds from the request of a page to its first text. */
async function timeToText(browser: Browser, address: string, text: string): Promise<number> {
  const page = await openSlowPage(browser);
  await page.addInitScript((wanted) => {
    const look = () => {
      if (document.body?.innerText.includes(wanted)) performance.mark('shown');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, text);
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
    const installed = `${world.phone(round)}/installer?edition=VORNE`;
    app.push(await timeToText(browser, installed, 'Activation du compte mobile'));
  }
  await world.close();
  neighbour.close();
  report('start-up to the first screen', median(app), median(bare));
}
