import type { Page } from 'playwright-core';

import { COMPTES } from '../../demo/region/seed/accounts';
import { APPUIS_AVEC_FORMULAIRE } from '../../demo/region/seed/knownConversations';
import { pairWithPin, press } from '../../e2e/support/people';
import { inTurns, median, report, slowly, STOPWATCH } from './measure';
import { pause, type Side, type Stage } from './stage';

const ROUNDS = 5;

async function openComposer({ page, restart, findRow }: Side) {
  await restart();
  await (await findRow()).tap();
  return watchField(page, 'Rédiger un message...', 'tension stable');
}

/** Opens a form on a phone of its own, in an edition that has support requests. */
async function openForm({ world }: Side) {
  const page = await pairWithPin(world, 2, COMPTES.KESTRAL.medecin);
  await page.evaluate(STOPWATCH);
  await press(page, 'Rechercher');
  await page.getByRole('textbox').fill(APPUIS_AVEC_FORMULAIRE.long);
  await page.keyboard.press('Enter');
  await page.getByText(APPUIS_AVEC_FORMULAIRE.long).first().tap();
  await press(page, 'Accéder au questionnaire');
  await press(page, 'Lot 1');
  return watchField(page, 'Article 1.1', '12345678');
}

/** Gives a function that measures the milliseconds from a key to the frame that shows its letter. */
async function watchField(page: Page, name: string, letters: string): Promise<() => Promise<number>> {
  const field = page.getByRole('textbox', { name, exact: true });
  await field.tap();
  await pause(page);
  const times = await page.evaluateHandle(() => {
    const measured: number[] = [];
    addEventListener('keydown', async (event) => measured.push((await whenPainted()) - whenFired(event)), true);
    return measured;
  });
  return async () => {
    await slowly(page, () => page.keyboard.type(letters, { delay: 60 }));
    const time = median(await times.evaluate((measured) => measured.splice(0)));
    await field.fill('');
    await times.evaluate((measured) => void measured.splice(0));
    return time;
  };
}

export async function run({ small, large }: Stage): Promise<void> {
  const [many, few] = await inTurns(ROUNDS, await Promise.all([openComposer(large), openComposer(small)]));
  report(`a letter typed under ${large.size.messages} messages`, many, `under ${small.size.messages}`, few);

  const [long, short] = await inTurns(ROUNDS, await Promise.all([openForm(large), openForm(small)]));
  report(`a figure typed in a form of ${large.size.champs} fields`, long, `of ${small.size.champs}`, short);
}
