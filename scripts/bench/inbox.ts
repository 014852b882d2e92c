import type { Browser, CDPSession, Page } from 'playwright-core';

import type { ConversationsList } from '@/api/conversation.types';
import { COMPTES } from '../../demo/region/seed/accounts';
import { SUJETS } from '../../demo/region/seed/knownConversations';
import { call, openTestRegion } from '../../demo/region/testing/testRegion';
import type { Controls } from '../../e2e/bench/inbox';
import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { median, openSlowPage, report } from './measure';

const CONVERSATIONS = 5000;
const ROWS = 1000;
/** One page may be a tenth slower than its twin for as long as it lives: several pairs of them are measured. */
const PAIRS = 5;
const ROUNDS = 21;
/** Both listings together make the inbox. */
const LISTING = '/api/v2/(conversations|mails)$';

type Held = Window & Controls & { blocked: number };

/** The region as the doctor's app sees it. */
async function openRegion() {
  const region = await openTestRegion({ conversations: CONVERSATIONS });
  const idTechPs = region.people.findLogin('KESTRAL', COMPTES.KESTRAL.medecin.login)?.idTechPs ?? '';
  const pfx = region.certificateOf(idTechPs);
  const ask = (method: string, path: string, body?: unknown) =>
    call(region.base('KESTRAL', 'securedServices') + path, { method, body, pfx });
  const configuration = await call(`${region.base('KESTRAL', 'publicServices')}/api/v2/configs/front`);

  return {
    close: () => region.close(),
    /** As from another window. */
    async changeOne(): Promise<void> {
      const infoPsIdentifie = { idTechPs };
      const answer = await ask('POST', '/api/v2/conversations', { pageSize: 15, infoPsCibles: [infoPsIdentifie] });
      const row = answer.json<ConversationsList>().data?.find(({ titre }) => titre === SUJETS.pansement);
      const path = `/api/v2/conversations/Chat/${row?.idConversation}/status`;
      await ask('PUT', path, { infoPsIdentifie, aTraiter: !row?.aTraiter });
    },
    async openPage(browser: Browser, address: string): Promise<Page> {
      const page = await openSlowPage(browser);
      await page.route('**/~/**', async (route) => {
        const request = route.request();
        const path = /\/api\/.*/.exec(request.url())?.[0] ?? '';
        const { status, text } = await ask(request.method(), path, request.postDataJSON());
        await route.fulfill({ status, body: text, contentType: 'application/json' });
      });
      await page.goto(address);
      await page.evaluate(
        ([id, front]) => (window as unknown as Held).connect(id, JSON.parse(front)),
        [idTechPs, configuration.text],
      );
      return page;
    },
  };
}

/** Milliseconds from the last answer that brings rows to the moment at which they are painted. */
const timeRows = (page: Page, count: number): Promise<number> =>
  page.evaluate(
    ([pattern, title, asked]) =>
      new Promise<number>((resolve) => {
        performance.clearResourceTimings();
        (window as unknown as Held).open(Number(asked));
        new MutationObserver((_, observer) => {
          if (!document.body.textContent?.includes(title)) return;
          observer.disconnect();
          // A message sent from a frame arrives once the frame is painted.
          const { port1, port2 } = new MessageChannel();
          requestAnimationFrame(() => port2.postMessage(null));
          port1.onmessage = () => {
            const ends = performance
              .getEntriesByType('resource')
              .flatMap((entry) => (new RegExp(pattern).test(entry.name) ? entry.startTime + entry.duration : []));
            resolve(performance.now() - Math.max(...ends));
          };
        }).observe(document.body, { childList: true, subtree: true });
      }),
    [LISTING, SUJETS.pansement, String(count)],
  );

async function benchFirstRows(openPair: () => Promise<[inbox: Page, bare: Page]>): Promise<void> {
  const own: number[] = [];
  const least: number[] = [];
  for (let pair = 0; pair < PAIRS; pair += 1) {
    const [inbox, bare] = await openPair();
    for (let round = 0; round <= ROUNDS; round += 1) {
      for (const [page, times] of [[inbox, own] as const, [bare, least] as const]) {
        await page.bringToFront();
        const time = await timeRows(page, 15);
        // The first round warms up.
        if (round > 0) times.push(time);
        await page.waitForTimeout(300);
      }
    }
    await inbox.context().close();
    await bare.context().close();
  }
  report('first rows of the inbox', median(own), median(least));
}

async function getMetric(session: CDPSession, name: string): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find((metric) => metric.name === name)?.value ?? 0;
}

interface Journey {
  /** The milliseconds by which tasks were longer than a person notices. */
  blocked: number;
  /** Megabytes after each fifth of the way. */
  held: number[];
}

async function scroll(page: Page): Promise<Journey> {
  await page.bringToFront();
  await timeRows(page, ROWS);
  await page.waitForTimeout(1000);
  await page.mouse.move(200, 400);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await page.evaluate(() => {
    const held = window as unknown as Held;
    held.blocked = 0;
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) held.blocked += duration - 50;
    }).observe({ type: 'longtask' });
  });
  const held: number[] = [];
  for (let part = 1; part <= 5; part += 1) {
    for (let step = 0; step < 60; step += 1) {
      await page.mouse.wheel(0, 280);
      await page.waitForTimeout(25);
    }
    await session.send('HeapProfiler.collectGarbage');
    held.push((await getMetric(session, 'JSHeapUsedSize')) / 1e6);
  }
  return { blocked: await page.evaluate(() => (window as unknown as Held).blocked), held };
}

/** The rows that the page touches when the list is loaded again after one of them has changed. */
async function countDrawnRows(inbox: Page, change: () => Promise<unknown>): Promise<number> {
  await timeRows(inbox, 15);
  await inbox.waitForTimeout(1000);
  await change();
  return inbox.evaluate(async () => {
    const rows = new Set<Element>();
    const observer = new MutationObserver((records) => {
      for (const { target } of records) {
        const row = (target instanceof Element ? target : target.parentElement)?.closest('button[aria-label*=", "]');
        if (row) rows.add(row);
      }
    });
    observer.observe(document.body, { attributes: true, characterData: true, childList: true, subtree: true });
    (window as unknown as Held).reload();
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return rows.size;
  });
}

/** The inbox of a doctor with 5,000 conversations, beside a bare list of the same texts. */
export async function run(browser: Browser): Promise<void> {
  const trial = await serveTrialPage(await buildTrialPage('e2e/bench/inbox.tsx'));
  const region = await openRegion();
  const openPair = async (): Promise<[Page, Page]> => [
    await region.openPage(browser, `${trial.address}?edition=KESTRAL`),
    await region.openPage(browser, `${trial.address}?edition=KESTRAL#bare`),
  ];

  await benchFirstRows(openPair);

  const [inbox, bare] = await openPair();
  const drawn = await countDrawnRows(inbox, region.changeOne);
  console.log(`rows drawn again when one of them has changed: ${drawn}`);

  const own: Journey[] = [];
  const least: Journey[] = [];
  for (let round = 0; round < 3; round += 1) {
    own.push(await scroll(inbox));
    least.push(await scroll(bare));
  }
  const blocked = (journeys: Journey[]) => median(journeys.map((journey) => journey.blocked));
  report(`blocked while scrolling through ${ROWS} rows`, blocked(own), blocked(least));
  console.log(`memory on the way: ${own[0].held.map((size) => size.toFixed(1)).join(', ')} MB`);

  await inbox.context().close();
  await bare.context().close();
  await region.close();
  trial.close();
}
