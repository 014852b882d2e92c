import type { Browser, CDPSession, Page } from 'playwright-core';

import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { median, openSlowPage, report } from './measure';

const ROUNDS = 51;
const TYPED_ROUNDS = 12;
const WARM_UP = 4;
const MESSAGES = 2000;
const LETTERS = 'la tension est stable ce matin';

const auteurs = [
  { idTechPs: 7, libelle: 'Dr Odilon Croquelune' },
  { idTechPs: 20, libelle: 'Apolline Bercemousse' },
];

const describeConversation = (idConversation: number) => ({
  idConversation,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: 7,
  sujet: `Conversation ${idConversation}`,
  estLue: true,
  listeDestinataires: auteurs,
  listeEchangesCount: MESSAGES,
  listeEchanges: Array.from({ length: MESSAGES }, (_, index) => ({
    idEchange: index + 1,
    auteur: auteurs[index % 2],
    dateHeure: new Date(Date.UTC(2024, 0, 1, 0, index)).toISOString(),
    commentaire: `Tension à **12/7**, pouls régulier. (${index + 1})`,
  })),
});

/** Plays the messaging server: one conversation, whatever its number. */
const playServer = (page: Page) =>
  page.route('**/~/**', (route) => {
    const [, id] = /conversations\/Chat\/(\d+)$/.exec(new URL(route.request().url()).pathname) ?? [];
    return route.fulfill({ json: id ? describeConversation(Number(id)) : [] });
  });

/** Milliseconds from a tap to the header of the screen that it opens. */
async function timeToHeader(page: Page, entry: string, title: string): Promise<number> {
  const button = await page.getByText(entry, { exact: true }).elementHandle();
  return page.evaluate(
    ([pressed, wanted]) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        new MutationObserver((_, observer) => {
          const headings = Array.from(document.querySelectorAll('[role=heading]'));
          if (!headings.some(({ textContent }) => textContent === wanted)) return;
          observer.disconnect();
          // The frame that paints it.
          requestAnimationFrame(() => resolve(performance.now() - start));
        }).observe(document.body, { childList: true, subtree: true, characterData: true });
        (pressed as HTMLElement).click();
      }),
    [button, title] as const,
  );
}

async function goBack(page: Page): Promise<void> {
  await page.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await page.waitForTimeout(700);
}

async function benchOpening(page: Page): Promise<void> {
  const times: Record<string, number[]> = { Ouvrir: [], Vide: [] };
  for (let round = 0; round <= ROUNDS; round += 1) {
    for (const [entry, title] of [
      ['Ouvrir', 'Conversation 1'],
      ['Vide', 'Écran vide'],
    ]) {
      const time = await timeToHeader(page, entry, title);
      // The first round warms up.
      if (round > 0) times[entry].push(time);
      await page.waitForTimeout(700);
      await goBack(page);
    }
  }
  report('from the tap to the header of a conversation', median(times.Ouvrir), median(times.Vide));
}

async function getMetric(session: CDPSession, name: string): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find((metric) => metric.name === name)?.value ?? 0;
}

/** Opens a screen with a field, and gives the milliseconds from each key to the frame that shows its letter. */
async function openField(page: Page, entry: string): Promise<() => Promise<number>> {
  await page.getByText(entry, { exact: true }).click();
  const field = page.getByRole('textbox');
  await field.click();
  await page.waitForTimeout(3000);
  const times = await page.evaluateHandle(() => {
    const measured: number[] = [];
    window.addEventListener(
      'keydown',
      ({ timeStamp }) =>
        requestAnimationFrame(() => {
          // Comes after the frame is drawn.
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => measured.push(performance.now() - timeStamp);
          port2.postMessage(null);
        }),
      { capture: true },
    );
    return measured;
  });
  return async () => {
    await page.bringToFront();
    await field.fill('');
    for (const letter of LETTERS) {
      await page.keyboard.type(letter);
      await page.waitForTimeout(40);
    }
    return median(await times.evaluate((measured) => measured.splice(0)));
  };
}

/** The machine's own pace changes: both fields take turns. */
async function benchTyping(page: Page, neighbour: Page): Promise<void> {
  const [typeInComposer, typeInBare] = [await openField(page, 'Ouvrir'), await openField(neighbour, 'Champ')];
  const composer: number[] = [];
  const bare: number[] = [];
  for (let round = 0; round < TYPED_ROUNDS; round += 1) {
    composer.push(await typeInComposer());
    bare.push(await typeInBare());
  }
  const [own, least] = [composer, bare].map((times) => median(times.slice(WARM_UP)));
  report(`from a key to its letter under ${MESSAGES} messages`, own, least);
  await page.bringToFront();
  await goBack(page);
}

async function benchMemory(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  const held: string[] = [];
  for (let count = 1; count <= 50; count += 1) {
    await page.getByText('Ouvrir', { exact: true }).click();
    await page.getByText(`(${MESSAGES})`).waitFor();
    await goBack(page);
    if (count % 10 !== 0) continue;
    await session.send('HeapProfiler.collectGarbage');
    held.push(((await getMetric(session, 'JSHeapUsedSize')) / 1e6).toFixed(1));
  }
  console.log(`memory after each 10 of 50 conversations opened and closed: ${held.join(', ')} MB`);
}

async function openStart(browser: Browser, address: string): Promise<Page> {
  const page = await openSlowPage(browser);
  await playServer(page);
  // The browser under test has a listener for log lines, which makes them dear; a phone has none.
  await page.addInitScript(() => (console.log = console.warn = () => undefined));
  await page.goto(`${address}?edition=KESTRAL`);
  await page.getByText('Ouvrir', { exact: true }).waitFor();
  return page;
}

/** Opening, answering and leaving a conversation of 2,000 messages. */
export async function run(browser: Browser): Promise<void> {
  const { address, close } = await serveTrialPage(await buildTrialPage('e2e/bench/conversation.tsx'));
  const [page, neighbour] = [await openStart(browser, address), await openStart(browser, address)];

  await page.bringToFront();
  await benchOpening(page);
  await benchTyping(page, neighbour);
  await neighbour.context().close();
  await benchMemory(page);

  await page.context().close();
  close();
}
