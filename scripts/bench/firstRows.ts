import { inTurns, report } from './measure';
import { record } from './neighbour';
import { FIRST_ROW, INBOX, type Side, type Stage } from './stage';

const ROUNDS = 5;

export async function run({ small, large }: Stage): Promise<void> {
  await small.lock();
  const recording = await record(small.page, INBOX, small.unlock);

  const timeApp = (side: Side) => () => side.lock().then(side.unlock);
  const [few, many, bare] = await inTurns(ROUNDS, [
    timeApp(small),
    timeApp(large),
    () => small.neighbour.load().then(() => small.neighbour.time('Entrer', recording, FIRST_ROW)),
  ]);
  report('last digit of the PIN to the first rows', few, `bare list, same ${recording.steps.length} requests`, bare);
  report(`first rows with ${large.size.conversations} conversations`, many, `with ${small.size.conversations}`, few);
}
