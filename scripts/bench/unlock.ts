import type { Browser, Page } from 'playwright-core';

import { COMPTES } from '../../demo/region/seed/accounts';
import { choosePin, expectInbox, press, signIn, typePin } from '../../e2e/support/people';
import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { openWorld } from '../../e2e/support/world';
import { median, report, slowDown } from './measure';

const ROUNDS = 31;
const PIN = '4711';

/** Milliseconds from the press of a button to the inbox's header, less the time in which only servers work. */
async function timeToInbox(page: Page, button: string): Promise<number> {
  await page.evaluate(`
    addEventListener('click', () => {
      performance.mark('pressed');
      requestAnimationFrame(function look() {
        const headings = [...document.querySelectorAll('[role=heading], h1, h2')];
        if (headings.some((heading) => heading.innerText.includes('Boîte de réception'))) performance.mark('shown');
        else requestAnimationFrame(look);
      });
    }, { once: true, capture: true });
  `);
  await press(page, button);
  await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
  return page.evaluate(() => {
    const [pressed] = performance.getEntriesByName('pressed');
    const [shown] = performance.getEntriesByName('shown');
    let waited = 0;
    let end = pressed.startTime;
    for (const entry of performance.getEntriesByType('resource') as PerformanceResourceTiming[]) {
      if (entry.requestStart < pressed.startTime || entry.responseStart > shown.startTime) continue;
      waited += Math.max(0, entry.responseStart - Math.max(end, entry.requestStart));
      end = Math.max(end, entry.responseStart);
    }
    return shown.startTime - pressed.startTime - waited;
  });
}

export async function run(browser: Browser): Promise<void> {
  const neighbour = await serveTrialPage(await buildTrialPage('e2e/bench/unlock.tsx'));
  const world = await openWorld();
  const page = await world.openPhone(1, 'KESTRAL');
  await signIn(page, COMPTES.KESTRAL.medecin);
  await choosePin(page, PIN);
  await expectInbox(page);
  await slowDown(page);
  // The debugger that drives the page makes a log line dearer than any device does.
  await page.addInitScript('console.log = () => undefined');
  const bare = await browser.newPage({ viewport: { width: 390, height: 780 } });
  await slowDown(bare);

  const app: number[] = [];
  const empty: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    await page.reload();
    await typePin(page, 'Veuillez entrer votre code secret', PIN.slice(0, -1));
    // What waits behind the first screen has been fetched by the time somebody has typed his code.
    await page.waitForTimeout(1500);
    app.push(await timeToInbox(page, PIN.slice(-1)));
    await bare.goto(neighbour.address);
    empty.push(await timeToInbox(bare, 'Entrer'));
  }
  await world.close();
  neighbour.close();
  report('from the last digit of the PIN to the inbox', median(app), median(empty));
}
