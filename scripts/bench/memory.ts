import type { Locator, Page } from 'playwright-core';

import { openPatientList } from '../../e2e/support/patients';
import { sessionOf } from './measure';
import { CARD, firstPatient } from './patients';
import { goBack, type Stage } from './stage';

const OPENINGS = 50;

async function weigh(page: Page, what: string, find: () => Promise<Locator>, content: string): Promise<void> {
  const session = await sessionOf(page);
  const held: string[] = [];
  // The opening before the first figure evaluates the screen's modules, which stay.
  for (let count = 0; count <= OPENINGS; count += 1) {
    await (await find()).tap();
    await page.evaluate((text) => whenReadable(text), content);
    await goBack(page);
    if (count % 10 !== 0) continue;
    await find();
    await session.send('HeapProfiler.collectGarbage');
    held.push(((await session.send('Runtime.getHeapUsage')).usedSize / 1e6).toFixed(1));
  }
  console.log(`memory before and after each 10 of ${OPENINGS} openings of ${what}: ${held.join(', ')} MB`);
}

export async function run({ small }: Stage): Promise<void> {
  await small.restart();
  await weigh(small.page, 'a conversation', small.findRow, small.message);
  await small.restart();
  await openPatientList(small.page);
  await weigh(small.page, 'a record', async () => firstPatient(small), CARD);
}
