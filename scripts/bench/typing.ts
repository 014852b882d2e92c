import { inTurns, median, report, slowly } from './measure';
import { pause, type Side, type Stage } from './stage';

const ROUNDS = 5;
const LETTERS = 'tension stable';

/** Opens the long conversation. The result gives the milliseconds from a key to the frame that shows its letter. */
async function openField({ page, restart, findRow }: Side): Promise<() => Promise<number>> {
  await restart();
  await (await findRow()).tap();
  const field = page.getByRole('textbox', { name: 'Rédiger un message...' });
  await field.tap();
  await pause(page);
  const times = await page.evaluateHandle(() => {
    const measured: number[] = [];
    addEventListener('keydown', async ({ timeStamp }) => measured.push((await whenPainted()) - timeStamp), true);
    return measured;
  });
  return async () => {
    await slowly(page, () => page.keyboard.type(LETTERS, { delay: 60 }));
    const time = median(await times.evaluate((measured) => measured.splice(0)));
    await field.fill('');
    await times.evaluate((measured) => void measured.splice(0));
    return time;
  };
}

export async function run({ small, large }: Stage): Promise<void> {
  const [many, few] = await inTurns(ROUNDS, await Promise.all([openField(large), openField(small)]));
  report(`a letter typed under ${large.size.messages} messages`, many, `under ${small.size.messages}`, few);
}
