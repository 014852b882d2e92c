import type { Page, Request } from 'playwright-core';

import type { ConversationsList } from '@/api/conversation.types';
import type { EditionCode } from '@/core/config/types';
import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { openDrawer, pairWithPassword, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const EDITIONS: EditionCode[] = ['KESTRAL', 'VORNE', 'ZOLVA', 'MIRVO', 'DANTEL'];

let world: World;

beforeAll(async () => {
  // With so few conversations, each box gets all its unread rows at once.
  world = await openWorld({ conversations: 20 });
});
afterAll(() => world.close());

/** Gives the number of unread rows in an answer; undefined if the request was given up. */
async function countUnread(request: Request): Promise<number | undefined> {
  const answer = await request.response().catch(() => null);
  const list = (await answer?.json().catch(() => null)) as ConversationsList | null | undefined;
  return list?.data?.filter((row) => row?.estLue === false).length;
}

/** Follows the listings that a page asks for. Gives the number of unread rows in the answers since the last call. */
function watchRows(page: Page): () => Promise<number> {
  const counts = new Map<string, Promise<number | undefined>>();
  page.on('request', (request) => {
    if (/\/api\/v2\/(conversations|mails)$/.test(request.url())) counts.set(request.url(), countUnread(request));
  });
  return async () => {
    for (let pauses = 0; counts.size === 0 && pauses < 400; pauses += 1) await page.waitForTimeout(50);
    if (counts.size === 0) throw new Error('The page has asked for no rows.');
    // Another listing may begin while one is awaited.
    let sum: number;
    let awaited: Promise<number | undefined>[];
    do {
      awaited = [...counts.values()];
      sum = (await Promise.all(awaited)).reduce<number>((all, one) => all + (one ?? 0), 0);
    } while ([...counts.values()].some((count) => !awaited.includes(count)));
    counts.clear();
    return sum;
  };
}

test.each(EDITIONS)('in %s the number of each box is that of its unread rows', async (edition) => {
  const { medecin } = COMPTES[edition];
  const page =
    edition === 'VORNE' ? await pairWithPassword(world, 1, medecin) : await pairWithPin(world, 1, medecin, edition);
  const countRows = watchRows(page);

  /** Compares the numbers in the drawer with the rows of each box, and gives the sum of the numbers. */
  const compare = async () => {
    await openDrawer(page);
    await page.getByRole('button', { name: /^Non lus, / }).waitFor();
    const labels = await page.getByRole('button').evaluateAll((all) => all.map(({ ariaLabel }) => ariaLabel ?? ''));
    const boxes = labels
      .slice(0, labels.findIndex((label) => label.startsWith('À traiter')) + 1)
      .filter((label) => !/^(Paramètres de|Sous-boîtes de|Reçus|Envoyés)/.test(label))
      .map((label) => ({ name: label.split(',')[0], count: Number(/, (\d+) message/.exec(label)?.[1] ?? 0) }));
    await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'Fermer le menu' }).waitFor({ state: 'detached' });
    const rows = [];
    for (const { name } of boxes) {
      await openDrawer(page, new RegExp(`^${name}(,|$)`));
      rows.push({ name, count: await countRows() });
    }
    expect(rows).toEqual(boxes);
    return boxes.reduce((sum, { count }) => sum + count, 0);
  };

  // The first rows may have come before anybody watched.
  await page.getByText(SUJETS.pansement).first().waitFor();
  await press(page, 'Actualiser');
  await countRows();
  const before = await compare();
  await openDrawer(page, /^Non lus/);
  await page.getByRole('button', { name: SUJETS.pansement }).click();
  await page.getByRole('textbox', { name: 'Rédiger un message...' }).waitFor();
  await page.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await page.getByRole('button', { name: /^non lu, .*échange avec un patient/ }).click({ button: 'right' });
  await press(page, 'Marquer comme lu');
  await page.getByRole('button', { name: /^non lu, .*échange avec un patient/ }).waitFor({ state: 'detached' });
  await press(page, 'Actualiser');
  await countRows();
  expect(await compare()).toBeLessThan(before);
  await page.context().close();
});
