/*
 * Follows the inbox on three phones of one world: the doctor's, on which most steps happen, and
 * those of the nurse and the secretary, which show what passes between users. The rows are found
 * by their accessible names, which hold the unread mark, the subject and the last words, so one
 * pattern checks them together. The tests run in order on the same conversations and share the box
 * that is open, which is why several go back to the inbox or open a box first.
 */
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { openDrawer, pairWithPin, press } from './support/people';
import { swipe } from './support/screen';
import { openWorld, type World } from './support/world';

const { medecin, infirmiere, secretaire } = COMPTES.KESTRAL;

let world: World;
/** The phones of the doctor, of his nurse, and of the secretary who manages his inbox. */
let page: Page;
let nurse: Page;
let secretary: Page;

/**
 * The default is read at each call, so it gives the page that the setup has assigned by then. The
 * subject needs to be just a part of the row's name.
 */
const row = (subject: string, phone = page) => phone.getByRole('button', { name: subject });
const gone = (subject: string, phone = page) => row(subject, phone).waitFor({ state: 'detached' });
const rowThatSays = (phone: Page, sentence: string) => phone.getByRole('button', { name: new RegExp(sentence) });

/** Swipes a row aside with a mouse. */
async function drag(subject: string, distance: number): Promise<void> {
  const { x, y } = (await row(subject).boundingBox()) ?? { x: 0, y: 0 };
  // The drag starts 180 to the right and 30 down from the row's corner, so that it begins inside
  // the row.
  await page.mouse.move(x + 180, y + 30);
  await page.mouse.down();
  // Ten steps make the page see a movement rather than a jump. The pointer also sinks by 2, which
  // must still count as a sideways swipe.
  await page.mouse.move(x + 180 + distance, y + 32, { steps: 10 });
  await page.mouse.up();
}

beforeAll(async () => {
  world = await openWorld();
  [page, nurse, secretary] = await Promise.all([
    pairWithPin(world, 1, medecin),
    pairWithPin(world, 2, infirmiere),
    pairWithPin(world, 3, secretaire),
  ]);
  await row(SUJETS.pansement).waitFor();
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('what a colleague writes comes to the top by itself; what is read is read in every window', async () => {
  await row(SUJETS.astreinte, nurse).click();
  await nurse.getByRole('textbox', { name: 'Rédiger un message...' }).fill('Je prends la nuit.');
  await press(nurse, 'Envoyer');
  await rowThatSays(page, `^non lu.*${SUJETS.astreinte}.*Je prends la nuit`).waitFor();
  const [top, next] = await Promise.all([SUJETS.astreinte, SUJETS.pansement].map((each) => row(each).boundingBox()));
  // If the second row has no box, the limit becomes 0 and the check fails instead of passing
  // unnoticed.
  expect(top?.y).toBeLessThan(next?.y ?? 0);

  // The secretary sees the doctor's rows among her own.
  await rowThatSays(secretary, `^non lu.*Je prends la nuit.*boîte de Dr`).waitFor();
  // A swipe to the left marks as read; the one to the right, in the next test, archives.
  await drag(SUJETS.astreinte, -130);
  await page.getByText('Marquée comme lue').waitFor();
  // The pattern refuses a name that begins with 'non lu'. Nothing is done on the secretary's
  // phone, and the change must reach it within a second.
  await rowThatSays(secretary, `^(?!non lu).*Je prends la nuit.*boîte de Dr`).waitFor({ timeout: 1000 });
});

test('a row is archived by a swipe and found again in its box, not by a short or a broken one', async () => {
  // At 60 the swipe is too short to archive, while 130 is enough. The heading shows that the
  // broken swipe didn't open the conversation like a click either.
  await drag('Vaccination', 60);
  await row('Vaccination').waitFor();
  expect(await page.getByRole('heading', { name: 'Boîte de réception' }).count()).toBe(1);

  await swipe(row('Vaccination'), { x: 130 });
  await page.getByText('Archivée').waitFor();
  await gone('Vaccination');

  await openDrawer(page, /^Tous les messages/);
  // The row's action button is used with the pointer over the row.
  await row('Vaccination').hover();
  await page.getByRole('button', { name: 'Actions', exact: true }).click();
  await press(page, 'Replacer dans la boîte de réception');
  await openDrawer(page, /^Boîte de réception/);
  await row('Vaccination').waitFor();
});

test('a search narrows the box, and the way back from a result keeps it', async () => {
  await press(page, 'Rechercher');
  await page.getByRole('textbox', { name: 'Rechercher' }).fill('talon');
  await page.keyboard.press('Enter');
  await gone(SUJETS.astreinte);
  await row(SUJETS.pansement).click();
  await page.getByRole('textbox', { name: 'Rédiger un message...' }).waitFor();
  await page.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await row(SUJETS.pansement).waitFor();
  // The search must still be on, so the other conversation stays away until the search is left.
  expect(await row(SUJETS.astreinte).count()).toBe(0);
  await press(page, 'Quitter la recherche');
  await row(SUJETS.astreinte).waitFor();
});

test('a load that fails keeps the rows; without any it says so and can be tried again', async () => {
  // No number of times is given, so each load fails until calm is called.
  await world.disturb({ path: '/api/v2/conversations', status: 500 });
  await press(page, 'Actualiser');
  await page.getByText('Les messages n’ont pas pu être chargés.').waitFor();
  await row(SUJETS.pansement).waitFor();
  // This box has no rows from an earlier load to fall back on. The old box's row must go, and the
  // message must stand there with a way to try again.
  await openDrawer(page, /^Favoris/);
  await row(SUJETS.pansement).waitFor({ state: 'detached' });
  await page.getByText('Les messages n’ont pas pu être chargés.').waitFor();
  await world.calm();
  await press(page, 'Réessayer');
  await row(SUJETS.pansement).waitFor();
});

test('a long list grows as one scrolls, draws only what is near, and keeps its place behind a conversation', async () => {
  // Gives the name of the row under a fixed point of the screen, whichever it is, so that the
  // place in the list can be compared before and after.
  const readMiddle = () => page.evaluate(() => document.elementFromPoint(200, 400)?.closest('button')?.ariaLabel);
  const scroll = async (steps: number, distance: number) => {
    for (let step = 0; step < steps; step += 1) {
      await page.mouse.wheel(0, distance);
      // The pause lets the list draw and load rows between two turns of the wheel.
      await page.waitForTimeout(100);
    }
  };
  await openDrawer(page, /^Tous les messages/);
  await row(SUJETS.astreinte).waitFor();
  await page.mouse.move(200, 400);
  // The list must scroll beyond its first page before a row is reused.
  await scroll(16, 250);
  await gone(SUJETS.astreinte);

  await page.waitForTimeout(1000);
  // The keyboard reaches the reused rows from top to bottom.
  const tops = await rowThatSays(page, ', .*, ').evaluateAll((rows) =>
    rows.map((one) => one.getBoundingClientRect().y),
  );
  expect(tops.length).toBeGreaterThan(5);
  // The copy matters: sort works in place, and without it the list would be compared with itself.
  expect(tops).toEqual([...tops].sort((one, other) => one - other));

  // Opening the conversation marks it as read, so the marks in front are cut off: 'non lu,
  // important, ' followed by a name leaves the name. What remains must be found again after the
  // way back.
  const before = (await readMiddle())?.replace(/^non lu, (important, )?(question posée, )?/, '');
  await page.mouse.click(200, 400);
  await page.getByRole('link', { name: 'Retour', exact: true }).click();
  await page.waitForTimeout(700);
  expect(await readMiddle()).toContain(before);

  await page.mouse.move(200, 400);
  // Ten turns of -1000 go back past the 4000 pixels scrolled, and the first row must be drawn
  // again.
  await scroll(10, -1000);
  expect((await row(SUJETS.astreinte).boundingBox())?.y).toBeGreaterThan(0);
});

test('a patient’s record and the other tabs lead back to where one was; a refusal is told', async () => {
  const goBack = (phone: Page) => phone.getByRole('link', { name: 'Retour', exact: true }).last().click();
  const field = page.getByRole('textbox', { name: 'Rédiger un message...' });
  await row(SUJETS.pansement).click();
  await field.fill('Je regarde son dossier.');
  await page.getByRole('button', { name: /^Ouvrir le dossier/ }).click();
  await page.getByRole('heading', { name: 'MIRBISC Noam' }).waitFor();
  await goBack(page);
  await page.getByRole('button', { name: 'Actions de la conversation' }).waitFor();
  // The message being written must survive the visit to the patient's record.
  expect(await field.inputValue()).toBe('Je regarde son dossier.');
  await goBack(page);

  for (const name of ['Dossiers', 'Accueil', 'Discussions']) await page.getByRole('tab', { name }).click();
  await row(SUJETS.pansement).waitFor();

  // The text of the refusal comes from this body, and the screen must show it as it is.
  await world.disturb({ path: 'GetPatientSearchByPatientId', status: 403, body: '{"Message":"Dossier fermé."}' });
  // The right button opens the row's menu, which leads to the record without opening the
  // conversation.
  await row(SUJETS.pansement).click({ button: 'right' });
  await press(page, 'Accéder au dossier');
  await page.getByText('Dossier fermé.', { exact: true }).waitFor();
  await goBack(page);
  await row(SUJETS.pansement).waitFor();
});
