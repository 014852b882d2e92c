import type { ConversationDetail } from '@/api/conversation.types';
import { inTurns, report, timeTap } from './measure';
import { type Content, record } from './neighbour';
import { goBack, pause, type Side, type Stage } from './stage';

const ROUNDS = 5;

const THREAD: Content<ConversationDetail> = {
  paths: [/\/conversations\/Chat\/\d+$/],
  toRows: ([{ listeEchanges }]) =>
    (listeEchanges ?? [])
      .map((echange) => [echange.auteur?.libelle, echange.dateHeure, echange.commentaire].map((text) => text ?? ''))
      .sort(([, one], [, other]) => other.localeCompare(one)),
};

async function measure({ page, size, message, neighbour, restart, findRow }: Side): Promise<void> {
  await restart();
  let row = await findRow();
  const recording = await record(page, THREAD, () => timeTap(row, message));
  await neighbour.load();
  await neighbour.time('Entrer', { steps: [], rows: [['Prêt']] }, 'Prêt');
  await neighbour.time('Ouvrir', recording, message);

  const [app, bare] = await inTurns(ROUNDS, [
    async () => {
      await goBack(page);
      row = await findRow();
      await pause(page);
      return timeTap(row, message);
    },
    async () => {
      await goBack(neighbour.page);
      await pause(neighbour.page);
      return neighbour.time('Ouvrir', recording, message);
    },
  ]);
  const requests = recording.steps.length;
  report(`tap on a row to the first of ${size.messages} messages`, app, `bare list, same ${requests} requests`, bare);
}

export async function run({ small, large }: Stage): Promise<void> {
  await measure(small);
  await measure(large);
}
