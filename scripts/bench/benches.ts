import { buildTrialPage, serveTrialPage } from '../../e2e/support/trialPage';
import { run as androidSize } from './androidSize';
import { run as firstMessages } from './firstMessages';
import { run as firstRows } from './firstRows';
import { run as memory } from './memory';
import { run as patients } from './patients';
import { run as scrolling } from './scrolling';
import { openSide, type Stage } from './stage';
import { run as startUp } from './startUp';
import { run as typing } from './typing';

const TIMED = { startUp, firstRows, firstMessages, patients, typing, scrolling };
/** These figures don't depend on the machine's speed, so they are measured at the same time. */
const WEIGHED = { memory, androidSize };

const NAMES = Object.keys({ ...TIMED, ...WEIGHED });

const servePage = async (name: string) => serveTrialPage(await buildTrialPage(`e2e/bench/${name}.tsx`));

/** Logs a failed measure; the others still give their figures. */
function noteFailure(error: unknown): void {
  console.error(error);
  process.exitCode = 1;
}

export async function runBenches(wanted: string[], buildApp: () => Promise<void>): Promise<void> {
  if (!wanted.every((name) => NAMES.includes(name))) throw new Error(`The benches are: ${NAMES.join(', ')}.`);
  const pick = (benches: Record<string, (stage: Stage) => Promise<void>>) =>
    Object.entries(benches).flatMap(([name, run]) => (wanted.length === 0 || wanted.includes(name) ? run : []));

  const [navigators, bareList] = await Promise.all([servePage('navigators'), servePage('bareList'), buildApp()]);
  const [small, large] = await Promise.all([
    openSide({ conversations: 50, messages: 20, patients: 50, champs: 20 }, bareList.address),
    openSide({ conversations: 5000, messages: 2000, patients: 5000, champs: 500 }, bareList.address),
  ]);
  const stage = { small, large, navigators: navigators.address };
  for (const run of pick(TIMED)) await run(stage).catch(noteFailure);
  await Promise.all(pick(WEIGHED).map((run) => run(stage).catch(noteFailure)));

  await Promise.all([small.world.close(), large.world.close()]);
  navigators.close();
  bareList.close();
}
