import type { Page, Response } from 'playwright-core';

import type { ConversationsQuery } from '@/api/conversation.types';
import { report, slowly } from './measure';
import { record } from './neighbour';
import { FIRST_ROW, INBOX, pause, type Stage } from './stage';

const ROWS = 1000;
/** The length from which a task blocks the page noticeably, in milliseconds. */
const NOTICED = 50;
/** How far to scroll in one frame, in points: as much as in a strong fling. */
const STEP = 600;

const findList = (page: Page) =>
  page.evaluateHandle(() => {
    let element = document.elementFromPoint(200, 400);
    while (element && element.scrollHeight < 1.2 * element.clientHeight + 200) element = element.parentElement;
    if (!element) throw new Error('Nothing scrolls in the middle of the screen');
    return element;
  });

/** Scrolls to the end of the list until it asks for more rows, and gives how many it asked for. */
async function loadMore(page: Page): Promise<number> {
  const list = await findList(page);
  const isListing = (response: Response) => INBOX.paths[0].test(response.url());
  const answer = page.waitForResponse(isListing);
  const timer = await list.evaluate((element) => window.setInterval(() => (element.scrollTop = 1e7), 30));
  const { pageSize = 0 } = (await answer).request().postDataJSON() as Partial<ConversationsQuery>;
  await page.evaluate((id) => clearInterval(id), timer);
  return pageSize;
}

/**
 * Scrolls from the top to just before the end, where the inbox would load more. Blank pixels count too: a list could
 * save time by drawing nothing.
 */
async function scroll(page: Page): Promise<{ blocked: number; blankPercent: number }> {
  const list = await findList(page);
  await list.evaluate((element) => (element.scrollTop = 0));
  await pause(page);
  return slowly(page, () =>
    list.evaluate(
      async (element, [step, noticed]) => {
        let blocked = 0;
        let frames = 0;
        const blanks: boolean[] = [];
        new PerformanceObserver((tasks) => {
          for (const { duration } of tasks.getEntries()) blocked += duration - noticed;
        }).observe({ type: 'longtask' });
        // A list that doesn't know the heights of its rows grows while it is scrolled.
        for (let waits = 0; waits < 10;) {
          const hasRoom = element.scrollHeight - element.scrollTop > 4 * element.clientHeight;
          if (hasRoom) element.scrollTop += step;
          waits = hasRoom ? 0 : waits + 1;
          await whenPainted();
          frames += 1;
          if (frames % 10 === 0) {
            const tops = Array.from(element.querySelectorAll('[dir=auto]'), (text) => text.getBoundingClientRect().top);
            blanks.push(!tops.some((top) => top > 300 && top < 500));
          }
          if (!hasRoom) await new Promise((resolve) => setTimeout(resolve, 50));
        }
        if (element.scrollTop < 50000) throw new Error(`The list ended after ${element.scrollTop} points`);
        return { blocked, blankPercent: Math.round((100 * blanks.filter(Boolean).length) / blanks.length) };
      },
      [STEP, NOTICED],
    ),
  );
}

export async function run({ large: { page, neighbour, restart } }: Stage): Promise<void> {
  await restart();
  while ((await loadMore(page)) < ROWS - 15);
  const { rows } = await record(page, INBOX, () => loadMore(page).then(() => pause(page)));
  await neighbour.load();
  await neighbour.time('Entrer', { steps: [], rows }, FIRST_ROW);
  const [app, bare] = [await scroll(page), await scroll(neighbour.page)];
  report(`blocked while scrolling ${rows.length} rows`, app.blocked, 'bare list', bare.blocked);
  console.log(`frames without rows on the way: ${app.blankPercent} %; bare list: ${bare.blankPercent} %`);
}
