import { sessionOf } from './measure';
import { goBack, type Stage } from './stage';

const OPENINGS = 50;

export async function run({ small: { page, message, restart, findRow } }: Stage): Promise<void> {
  await restart();
  const session = await sessionOf(page);
  const held: string[] = [];
  // The opening before the first figure evaluates the screen's modules, which stay.
  for (let count = 0; count <= OPENINGS; count += 1) {
    await (await findRow()).tap();
    await page.evaluate((text) => whenReadable(text), message);
    await goBack(page);
    if (count % 10 !== 0) continue;
    await findRow();
    await session.send('HeapProfiler.collectGarbage');
    held.push(((await session.send('Runtime.getHeapUsage')).usedSize / 1e6).toFixed(1));
  }
  console.log(`memory before and after each 10 of ${OPENINGS} openings of a conversation: ${held.join(', ')} MB`);
}
