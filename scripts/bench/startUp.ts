import { openScreen } from '../../e2e/support/screen';
import { addStopwatch, inTurns, report, slowly } from './measure';
import type { Stage } from './stage';

const ROUNDS = 5;

export async function run({ small: { world }, navigators }: Stage): Promise<void> {
  /** The milliseconds from the request for a page to its first text, in a new browser profile. */
  async function timeStart(address: string, text: string): Promise<number> {
    const page = await openScreen(world.browser);
    // The choice of the edition isn't part of the start.
    await page.context().addCookies([{ name: 'build', value: 'VORNE.INT', url: address }]);
    await addStopwatch(page);
    const time = await slowly(page, async () => {
      await page.goto(address, { waitUntil: 'commit' });
      return page.evaluate((wanted) => whenReadable(wanted), text);
    });
    await page.context().close();
    return time;
  }

  const [app, bare] = await inTurns(ROUNDS, [
    () => timeStart(world.phone(2), 'Suivant'),
    () => timeStart(navigators, 'Prêt'),
  ]);
  report('start to the first screen', app, 'bare navigators', bare);
}
