/*
 * Drives two phones, paired once with two accounts of the same world, through shared threads, and
 * checks on one phone what was done on the other. The world and both pages are shared state, and
 * the tests must run in their order: later ones rely on texts, open threads and a search that
 * earlier ones left behind. The small helpers take the phone as an argument, so the same step can
 * run on either side. Failures and delays are set on the world before the step that should meet
 * them.
 */
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { expectInView } from './support/expectInView';
import { expectInbox, pairWithPassword, press } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, sms: collegue } = COMPTES.VORNE;

const SWITCHES = { pageSizeEchange: 20, isRepondreA: true, isSupprimerEchange: true, timerSupprimerEchange: 60 };

let world: World;
let page: Page;
let other: Page;

const openRow = (phone: Page, sujet: string) => phone.getByText(sujet).first().click();
const titleOf = (phone: Page, name: string) => phone.getByRole('heading', { name, exact: true });
const fieldOf = (phone: Page) => phone.getByRole('textbox', { name: 'Rédiger un message...' });
/**
 * An exact match takes the whole text, not a part of it, so a longer text that merely contains the
 * words does not count.
 */
const message = (phone: Page, text: string) => phone.getByText(text, { exact: true });

async function goBack(phone: Page): Promise<void> {
  // Several of these links can be in the document at once; the last one is taken, as a click on
  // more than one match would throw.
  await phone.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await expectInbox(phone);
}

/**
 * Replaces whatever draft stands in the field, and returns without waiting for the message to show
 * up; a caller that needs it there must wait for its text.
 */
async function write(phone: Page, text: string): Promise<void> {
  await fieldOf(phone).fill(text);
  await press(phone, 'Envoyer');
}

/**
 * Holds a message, as a finger does once it has been read, and chooses an entry of its menu. While it comes the thread
 * scrolls by itself, and only a browser takes that for the end of a touch.
 */
async function choose(phone: Page, text: string, entry: string): Promise<void> {
  await message(phone, text).waitFor();
  await phone.waitForTimeout(1000);
  // The delay lies between pressing and releasing, which turns the click into a hold of 900 ms
  // that brings up the menu.
  await message(phone, text).click({ delay: 900 });
  await press(phone, entry);
}

async function chooseForConversation(phone: Page, entry: string): Promise<void> {
  await press(phone, 'Actions de la conversation');
  await press(phone, entry);
}

beforeAll(async () => {
  world = await openWorld();
  // The switches are set before any phone is paired, so that an app which asks for them at its
  // start is given these.
  await world.disturb({ path: 'GetFeaturesConfigurationsMobile', body: JSON.stringify(SWITCHES) });
  page = await pairWithPassword(world, 1, medecin);
  other = await pairWithPassword(world, 2, collegue);
});
// Runs after a failed test too, so a delay or an error set there does not spill into the next one.
afterEach(() => world.calm());
afterAll(() => world.close());

test('a colleague reads doses as they were typed, and no message stops his app', async () => {
  await openRow(page, SUJETS.astreinte);
  await openRow(other, SUJETS.astreinte);
  await fieldOf(other).waitFor();
  // Signs that Markdown or HTML would give a meaning. Read as emphasis, the first text would lose
  // its two asterisks and show "2500 mg le matin, 3250 mg", another dose altogether.
  const doses = ['2*500 mg le matin, 3*250 mg', '5~10 mg, sinon 15~20 mg', '> 38,5', 'TA < 10 & 10**9/L, 10**12/L'];
  // 5000 quote marks, and an opened bracket followed by 50 pairs of backticks: input on which a
  // Markdown parser may nest very deeply or backtrack for long. Finding the text on the other
  // phone shows that his app still draws.
  const hostile = ['>'.repeat(5000), `[${'``a'.repeat(50)}`];
  for (const text of hostile) {
    await write(page, text);
    await message(other, text).last().waitFor();
  }
  await write(page, [...doses, '+ 2 kg', '- 3 kg'].join('\n'));
  // All six lines were sent as one message, yet each must be found by itself. The two that begin
  // like list items keep their sign, now set right against the number.
  for (const text of [...doses, '+2 kg', '-3 kg']) await message(other, text).waitFor();

  await choose(other, doses[0], 'Répondre');
  await write(other, 'Bien lu.');
  await message(page, 'Bien lu.').waitFor();
  // The answer quotes the original with its lines run together. The match is by part and ignores
  // how white space is written, so the two signed lines may follow.
  await page.getByText(doses.join(' ')).last().waitFor();

  // Four times 29 characters without a space, which no line can break at a word.
  const name = 'compte_rendu_de_consultation_'.repeat(4);
  // The wait starts before the press, or the event could pass unheard.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Joindre un fichier');
  await (await chooser).setFiles({ name: `${name}.pdf`, mimeType: 'application/pdf', buffer: Buffer.from('%PDF') });
  await page.getByRole('button', { name: `Supprimer ${name}` }).waitFor();
  await write(page, 'Le compte rendu.');
  const box = await other.getByText(name).last().boundingBox();
  // The right edge must lie inside the screen. A missing box or an unknown screen width fails the
  // check instead of passing it.
  expect(box && box.x + box.width).toBeLessThan(other.viewportSize()?.width ?? 0);
  await goBack(page);
  await goBack(other);
});

test('two professionals talk; one copies and deletes a message, renames the conversation and leaves it', async () => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await openRow(page, SUJETS.pansement);
  await page.getByText('Non lus', { exact: true }).last().waitFor();
  await openRow(other, SUJETS.pansement);
  await fieldOf(other).waitFor();

  await write(page, 'Oui, **dix minutes** par jour.');
  // The words are found without their asterisks and apart from the rest of the sentence, so here
  // the emphasis is applied.
  await other.getByText('dix minutes', { exact: true }).waitFor();
  await write(other, 'Merci, je transmets.');
  await message(page, 'Merci, je transmets.').waitFor();

  await choose(page, 'Merci, je transmets.', 'Copier');
  await page.getByText('Texte copié dans le presse-papier').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('Merci, je transmets.');

  await choose(other, 'Merci, je transmets.', 'Supprimer message');
  await press(other, 'Supprimer');
  await message(page, 'Merci, je transmets.').waitFor({ state: 'detached' });
  await message(page, 'Ce message a été supprimé').waitFor();

  const sujet = page.getByRole('textbox', { name: 'Sujet de la conversation' });
  await chooseForConversation(page, 'Renommer cette conversation');
  await sujet.fill('Abandonné');
  // Leaving the field by a click elsewhere drops the new name, and the old title must come back.
  await fieldOf(page).click();
  await titleOf(page, SUJETS.pansement).waitFor();
  await chooseForConversation(page, 'Renommer cette conversation');
  await sujet.fill('Marche');
  // Holding the button for 200 ms puts time between the press, which takes the focus from the
  // field, and the release, which completes the click. The rename must not be abandoned in
  // between, as it was above.
  await page.getByRole('button', { name: 'Valider' }).click({ delay: 200 });
  await titleOf(other, 'Marche').waitFor();
  await chooseForConversation(page, 'Renommer cette conversation');
  await sujet.fill('Marche et pansement');
  await page.keyboard.press('Enter');
  await titleOf(page, 'Marche et pansement').waitFor();
  await titleOf(other, 'Marche et pansement').waitFor();

  await chooseForConversation(page, 'Se retirer de la conversation');
  await press(page, 'Non');
  await chooseForConversation(page, 'Se retirer de la conversation');
  await press(page, 'Oui');
  // Whoever has left can no longer write, but still reads the thread, as the next line checks.
  await fieldOf(page).waitFor({ state: 'detached' });
  await message(page, 'Ce message a été supprimé').waitFor();
  await goBack(page);
  await goBack(other);
});

test('a conversation whose answer comes late disturbs neither the next one nor its members', async () => {
  // Only one request is slowed, so the thread opened second gets its answer before the first one
  // does.
  const late = { path: '/api/v2/conversations/Chat/', delay: 1500, times: 1 };
  await world.disturb(late);
  await openRow(page, SUJETS.historique);
  await titleOf(page, SUJETS.historique).waitFor();
  await goBack(page);
  await openRow(page, SUJETS.astreinte);
  await fieldOf(page).fill('Je garde le téléphone.');
  // Waits the whole delay, so that the late answer arrives while the other thread is shown with a
  // draft in it.
  await page.waitForTimeout(late.delay);

  await titleOf(page, SUJETS.astreinte).waitFor();
  await press(page, 'Envoyer');
  await openRow(other, SUJETS.astreinte);
  await message(other, 'Je garde le téléphone.').waitFor();
  await goBack(other);
  await openRow(other, SUJETS.historique);
  await fieldOf(other).waitFor();
  // Counting does not wait, which is why the thread had to be open first. The colleague stays in
  // it, and the next test writes from there.
  expect(await message(other, 'Je garde le téléphone.').count()).toBe(0);
  await goBack(page);
});

test('a long thread loads as one scrolls, keeps its place, and leads back to what came meanwhile', async () => {
  await openRow(page, SUJETS.historique);
  await fieldOf(page).waitFor();
  const texts = page.getByText(/\(\d+\)$/);
  // The wheel acts on what lies under the pointer, so the pointer is placed over the thread first.
  await page.getByText('(149)').hover();

  // This message is two pages further up. It is drawn before it comes into view, and would go again if one stopped then.
  const read = page.getByText('(105)');
  const isInView = () => read.evaluateAll((found) => found.some((one) => one.getBoundingClientRect().y > 300));
  for (let count = 0; count < 100 && !(await isInView()); count += 1) {
    await page.mouse.wheel(0, -200);
    await page.waitForTimeout(50);
  }
  // From (105) to (149) there are 45 numbered messages; fewer than 40 in the document means that
  // those far from view were taken out.
  expect(await texts.count()).toBeLessThan(40);
  await page.waitForTimeout(300);
  const before = await read.boundingBox();
  // Listens before the message is sent, since its arrival is what makes the page reload. The
  // position is compared only after that answer.
  const reloaded = page.waitForResponse(/conversations\/Chat\/.*pageIndex=2/);
  await write(other, 'Le carnet est à jour.');
  const back = page.getByRole('button', { name: 'Aller au dernier message' });
  await back.getByText('+1').waitFor();
  await reloaded;
  await message(other, 'Le carnet est à jour.').waitFor();
  expect(await read.boundingBox()).toEqual(before);
  await back.click();
  await back.waitFor({ state: 'detached' });
  await expectInView(message(page, 'Le carnet est à jour.'));
});

test('a reload that fails keeps the thread; a thread that never came can be asked for again', async () => {
  const path = '/api/v2/conversations/Chat/';
  await fieldOf(page).fill('Bien noté');
  await world.disturb({ path, status: 500 });
  await write(other, 'Premier essai.');
  await page.getByText('Une erreur est survenue durant le chargement des échanges.').waitFor();
  await message(page, 'Le carnet est à jour.').waitFor();
  // Neither the messages already shown nor the draft may be lost to the failed reload.
  expect(await fieldOf(page).inputValue()).toBe('Bien noté');
  await goBack(page);

  await openRow(page, SUJETS.historique);
  await page.getByText('Les messages n’ont pas pu être chargés.').waitFor();
  await world.calm();
  await press(page, 'Réessayer');
  // This message was sent while loading failed, and the retry must bring it.
  await message(page, 'Premier essai.').waitFor();
});

test('a search opens on the message that it found, and an answer leads through the newer ones to the end', async () => {
  await goBack(page);
  await press(page, 'Rechercher');
  await page.getByRole('textbox', { name: 'Rechercher' }).fill('(90)');
  await page.keyboard.press('Enter');
  // Until the other conversation is gone the list is not filtered yet, and a click could open the
  // thread without the search.
  await page.getByText(SUJETS.astreinte).waitFor({ state: 'detached' });
  await openRow(page, SUJETS.historique);
  const found = page.getByText(/\(90\)$/);
  await page.getByText('(94)').waitFor();
  await expectInView(found);

  await write(page, 'Je reprends ce point.');
  await message(other, 'Je reprends ce point.').waitFor();
  // This was the last message before the answer, so seeing it shows that the thread went on to its
  // end.
  await message(page, 'Premier essai.').waitFor();
  await expectInView(message(page, 'Je reprends ce point.'));
});

test('a message that comes while an old one is read hides none; the way to the newest skips those between', async () => {
  const back = page.getByRole('button', { name: 'Aller au dernier message' });
  // Leaves the thread and opens it anew. It lands on (90) because the search of the previous test
  // still stands in the inbox.
  const openFound = async () => {
    await page.getByRole('link', { name: 'Retour', exact: true }).last().click();
    await openRow(page, SUJETS.historique);
    await expectInView(page.getByText(/\(90\)$/));
    await page.getByText(/\(90\)$/).hover();
  };
  await openFound();
  await write(other, 'Un autre point.');
  await back.getByText('+1').waitFor();
  const seen = new Set<number>();
  const newest = message(page, 'Un autre point.');
  for (let count = 0; count < 300 && !(await newest.isVisible()); count += 1) {
    await page.mouse.wheel(0, 200);
    await page.waitForTimeout(50);
    // The thread draws only a part of itself at a time, so the numbers are gathered at each step
    // rather than read once at the end.
    for (const text of await page.getByText(/\(\d+\)$/).allInnerTexts()) seen.add(Number(/\((\d+)\)$/.exec(text)?.[1]));
  }
  // Covers 91 to 91 + 59 = 150; any number that was never drawn on the way down is listed in the
  // failure.
  expect(Array.from({ length: 60 }, (_, index) => 91 + index).filter((number) => !seen.has(number))).toEqual([]);

  await openFound();
  await page.mouse.wheel(0, -100);
  await back.waitFor();
  const pages: (string | null)[] = [];
  // Recorded from here on, so pages loaded while the thread was opened do not count. A request for
  // page 2 would mean that the jump went through the messages between.
  page.on('request', (request) => pages.push(new URL(request.url()).searchParams.get('pageIndex')));
  await back.tap();
  await expectInView(newest);
  await back.waitFor({ state: 'detached' });
  expect(pages).not.toContain('2');
});
