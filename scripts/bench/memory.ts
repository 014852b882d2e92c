import type { Locator, Page } from 'playwright-core';

import { openPatientList } from '../../e2e/support/patients';
import { sessionOf } from './measure';
import { CARD, firstPatient } from './patients';
import { goBack, pause, type Stage } from './stage';

const OPENINGS = 50;
/** The first openings aren't counted: they evaluate modules, which stay in memory. */
const WARM_UP = 5;

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: string[][] } };
  nodes: number[];
}

/**
 * What the page holds, in MB. A browser goes on making machine code of what it runs often, which counts as memory; a
 * phone's engine makes none, so that is left out, as are the browser's own records.
 */
async function weighHeld(page: Page): Promise<number> {
  // The last timers of a closed screen hold it for a moment.
  await pause(page);
  const session = await sessionOf(page);
  const chunks: string[] = [];
  const keep = ({ chunk }: { chunk: string }) => void chunks.push(chunk);
  session.on('HeapProfiler.addHeapSnapshotChunk', keep);
  await session.send('HeapProfiler.takeHeapSnapshot');
  session.off('HeapProfiler.addHeapSnapshotChunk', keep);

  const { snapshot, nodes } = JSON.parse(chunks.join('')) as Snapshot;
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  const leftOut = ['code', 'native'].map((name) => types[type].indexOf(name));
  let held = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    if (!leftOut.includes(nodes[at + type])) held += nodes[at + size];
  }
  return held / 1e6;
}

async function weigh(page: Page, what: string, find: () => Promise<Locator>, content: string): Promise<void> {
  const open = async () => {
    await (await find()).tap();
    await page.evaluate((text) => whenReadable(text), content);
    await goBack(page);
    // The tap returns before the app has closed the screen, and an open record weighs 4 MB.
    await page.getByText(content).first().waitFor({ state: 'detached' });
  };
  for (let count = 0; count < WARM_UP; count += 1) await open();
  const before = await weighHeld(page);
  for (let count = 0; count < OPENINGS; count += 1) await open();
  const after = await weighHeld(page);
  console.log(`memory before and after ${OPENINGS} openings of ${what}: ${before.toFixed(2)}, ${after.toFixed(2)} MB`);
}

export async function run({ small }: Stage): Promise<void> {
  await small.restart();
  await weigh(small.page, 'a conversation', small.findRow, small.message);
  await small.restart();
  await openPatientList(small.page);
  await weigh(small.page, 'a record', async () => firstPatient(small), CARD);
}
