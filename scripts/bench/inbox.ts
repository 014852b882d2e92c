import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { createInterface } from 'node:readline';

import type { Browser, CDPSession, Page } from 'playwright-core';

import type { ConversationLight, ConversationsList } from '../../app/api/conversation.types';
import { COMPTES } from '../../demo/region/seed/accounts';
import { SUJETS } from '../../demo/region/seed/knownConversations';
import type { Texts } from '../../e2e/bench/inbox';
import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { median, openSlowPage, report } from './measure';

const ROOT = join(__dirname, '../..');
const CONVERSATIONS = '5000';
const ROWS = 1000;
const ROUNDS = 9;
/** Both listings together make the inbox. */
const LISTING = /\/api\/v2\/(conversations|mails)$/;

/** Starts a server of `demo/` and waits for the line in which it says where it listens. */
async function start(file: string, ...options: string[]) {
  const child = spawn(process.execPath, ['--import', 'tsx', join(ROOT, file), ...options], {
    cwd: ROOT,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const said = await new Promise<string>((resolve) => createInterface({ input: child.stdout }).once('line', resolve));
  return { said, stop: () => child.kill() };
}

async function startRegion() {
  const ports = ['--secured', '0', '--public', '0', '--control', '0'];
  const region = await start('demo/region/main.ts', ...ports, '--conversations', CONVERSATIONS);
  const app = process.env.KALYRA_APP ?? join(ROOT, 'dist');
  const phones = await start('demo/phone/main.ts', '--port', '0', '--region', region.said, '--app', app);
  const { port } = JSON.parse(phones.said) as { port: number };
  return {
    phone: (number: number) => `http://telephone-${number}.localhost:${port}/installer?edition=KESTRAL`,
    stop() {
      phones.stop();
      region.stop();
    },
  };
}

async function signIn(page: Page, address: string): Promise<void> {
  await page.goto(address);
  const { login, password } = COMPTES.KESTRAL.medecin;
  const site = page.frameLocator('iframe');
  await site.getByLabel('Identifiant').fill(login);
  await site.getByLabel('Mot de passe', { exact: true }).fill(password);
  await site.getByRole('button', { name: 'Se connecter' }).click();
  for (const title of ['Entrez un code secret', 'Confirmez votre code secret']) {
    await page.getByRole('heading', { name: title }).waitFor();
    for (const digit of '4711') await page.getByRole('button', { name: digit, exact: true }).click();
  }
  await page.getByRole('button', { name: SUJETS.pansement }).waitFor();
}

/** Milliseconds from the last answer that brings rows to the frame that shows them. */
async function timeRows(page: Page, answers: string, ask: () => Promise<unknown>): Promise<number> {
  const shown = page.evaluate(
    ([pattern, title]) =>
      new Promise<number>((resolve) => {
        performance.clearResourceTimings();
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
    [answers, SUJETS.pansement],
  );
  await ask();
  return shown;
}

async function benchFirstRows(inbox: Page, bare: Page): Promise<void> {
  const times: [own: number[], bare: number[]] = [[], []];
  for (let round = 0; round <= ROUNDS; round += 1) {
    await inbox.bringToFront();
    // The way out of a search shows the whole box again, from nothing.
    await inbox.getByRole('button', { name: 'Rechercher' }).click();
    const leave = inbox.getByRole('button', { name: 'Quitter la recherche' });
    const own = await timeRows(inbox, LISTING.source, () => leave.click());
    await bare.bringToFront();
    await bare.evaluate('load(0)');
    const least = await timeRows(bare, '/texts', () => bare.evaluate('void load(15)'));
    // The first round warms up.
    if (round === 0) continue;
    times[0].push(own);
    times[1].push(least);
  }
  report('first rows of the inbox', median(times[0]), median(times[1]));
}

/** Keeps what the inbox last received, as the texts of its rows. */
function keepTexts(page: Page): () => Texts[] {
  const answers = new Map<string, ConversationLight[]>();
  page.on('response', async (response) => {
    const { pathname } = new URL(response.url());
    if (LISTING.test(pathname)) answers.set(pathname, ((await response.json()) as ConversationsList).data);
  });
  return () =>
    [...answers.values()]
      .flat()
      .sort((one, other) => other.date.localeCompare(one.date))
      .slice(0, ROWS)
      .map(({ titre, date, sousTitre = '', patientLibelle }) => ({
        ...{ title: titre, date, text: sousTitre },
        patient: patientLibelle ?? undefined,
      }));
}

async function getMetric(session: CDPSession, name: string): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find((metric) => metric.name === name)?.value ?? 0;
}

interface Journey {
  /** Milliseconds by which tasks were longer than a person notices. */
  blocked: number;
  /** Megabytes held after each fifth of the way. */
  held: number[];
}

/** From the last of the rows up to the first. */
async function scroll(page: Page): Promise<Journey> {
  await page.bringToFront();
  await page.mouse.move(200, 400);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await page.evaluate(() => {
    Object.assign(window, { blocked: 0 });
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) (window as unknown as Journey).blocked += duration - 50;
    }).observe({ type: 'longtask' });
  });
  const held: number[] = [];
  for (let part = 1; part <= 5; part += 1) {
    for (let step = 0; step < 60; step += 1) {
      await page.mouse.wheel(0, -280);
      await page.waitForTimeout(25);
    }
    await session.send('HeapProfiler.collectGarbage');
    held.push((await getMetric(session, 'JSHeapUsedSize')) / 1e6);
  }
  return { blocked: await page.evaluate(() => (window as unknown as Journey).blocked), held };
}

/** Down to the end of the list, again and again, until so many rows are loaded. */
async function loadRows(inbox: Page, getTexts: () => Texts[]): Promise<void> {
  const session = await inbox.context().newCDPSession(inbox);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await inbox.bringToFront();
  await inbox.mouse.move(200, 400);
  while (getTexts().length < ROWS) {
    await inbox.mouse.wheel(0, 20_000);
    await inbox.waitForTimeout(50);
  }
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

async function benchScrolling(inbox: Page, bare: Page): Promise<void> {
  await bare.evaluate(`load(${ROWS})`);
  await bare.mouse.move(200, 400);
  for (let step = 0; step < 40; step += 1) await bare.mouse.wheel(0, 20_000);
  const [own, least] = [await scroll(inbox), await scroll(bare)];
  report(`blocked while scrolling through ${ROWS} rows`, own.blocked, least.blocked);
  console.log(`memory on the way: ${own.held.map((size) => size.toFixed(1)).join(', ')} MB`);
}

/** The inbox, live and long, beside a bare list of the same texts. */
export async function run(browser: Browser): Promise<void> {
  const neighbour = await serveTrialPage(await buildTrialPage('e2e/bench/inbox.tsx'));
  const region = await startRegion();
  const inbox = await openSlowPage(browser);
  const getTexts = keepTexts(inbox);
  await signIn(inbox, region.phone(1));

  const bare = await openSlowPage(browser);
  await bare.route('**/texts?*', (route) => {
    const count = Number(new URL(route.request().url()).searchParams.get('count'));
    return route.fulfill({ json: getTexts().slice(0, count) });
  });
  await bare.goto(neighbour.address);

  await benchFirstRows(inbox, bare);
  if (process.env.FIRST) { region.stop(); return; }
  await loadRows(inbox, getTexts);
  await benchScrolling(inbox, bare);

  await inbox.context().close();
  await bare.context().close();
  region.stop();
  neighbour.close();
}
