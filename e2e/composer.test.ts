/*
 * Writes messages on one phone and checks on a second, with the same thread open, what has really
 * arrived. Both phones stay open through all the tests, which run in order, and files left at the
 * region by one test are looked for again in a later one. Failures are staged with world.disturb:
 * refused, delayed or cut off. After each, the text, the file and the send button must be as the
 * writer left them, and a message must reach the colleague exactly once.
 */
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { type Account, pairWithPassword } from './support/people';
import { openWorld, type World } from './support/world';

const { medecin, sms: collegue } = COMPTES.VORNE;

const SWITCHES = { pageSizeEchange: 20, isMentionAvailable: true, isRepondreA: true };

let world: World;
let page: Page;
let other: Page;

/**
 * Waits for the field, so the thread is ready to write in when the phone is handed back.
 */
async function openThread(number: number, account: Account): Promise<Page> {
  const phone = await pairWithPassword(world, number, account);
  await phone.getByText(SUJETS.pansement).first().click();
  await fieldOf(phone).waitFor();
  return phone;
}

const fieldOf = (phone: Page) => phone.getByRole('textbox', { name: 'Rédiger un message...' });
const button = (name: string, phone = page) => phone.getByRole('button', { name, exact: true });
const readText = () => fieldOf(page).inputValue();
const readCursor = () => fieldOf(page).evaluate((field: HTMLTextAreaElement) => field.selectionStart);

/**
 * Returns once the file is handed over, not when it is uploaded, so callers wait for what the
 * composer shows. The wait for the chooser begins before the click that opens it. A size of 0
 * gives an empty file.
 */
async function attach(name: string, size: number): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await button('Joindre un fichier').click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.alloc(size, '%') });
}

/** Waits for the failure message, and until it has gone: the next one has the same text. */
async function expectNotSent(message = "Erreur lors de l'envoi du message. Veuillez réessayer."): Promise<void> {
  const toast = page.getByText(message);
  await toast.waitFor();
  await toast.waitFor({ state: 'detached' });
}

beforeAll(async () => {
  world = await openWorld();
  // Must stand before the phones are paired, as they take the switches over then: the world is
  // calmed after the first test, yet the second still mentions and answers.
  await world.disturb({ path: 'GetFeaturesConfigurationsMobile', body: JSON.stringify(SWITCHES) });
  // The elements are awaited in turn, so the second phone is paired only when the first has its
  // thread open.
  [page, other] = [await openThread(1, medecin), await openThread(2, collegue)];
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('a mention is typed, kept and deleted as a whole, and the cursor stays where one writes', async () => {
  await fieldOf(page).click();
  await page.keyboard.type('Bonjour @mouf');
  await button('Mentionner Apolline MOUFY').click();
  await page.keyboard.type(', merci');
  expect(await readText()).toBe('Bonjour @Apolline MOUFY, merci');

  for (const _ of ', merci') await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('Backspace');
  expect(await readText()).toBe('Bonjour , merci');
  expect(await readCursor()).toBe('Bonjour '.length);

  await page.keyboard.type('@');
  await button('Mentionner tous les destinataires').click();
  // Puts the text in at once, without a key press for each character, as a paste would.
  await page.keyboard.insertText(' et bonsoir');
  expect(await readText()).toBe('Bonjour @tous et bonsoir, merci');

  // The visible text is a copy below the field: it must wrap and scroll exactly like the field's own.
  await page.keyboard.insertText(' à Apolline, qui passera demain matin avec le nouveau matériel'.repeat(6));
  // The copy is scrolled by moving it up, so its vertical shift is negative: at a scrollTop of 40
  // it stands at -40, and the minus sign makes the two comparable.
  const heights = await fieldOf(page).evaluate((field: HTMLTextAreaElement) => {
    const copy = field.previousElementSibling as HTMLElement;
    return [field.scrollHeight, copy.scrollHeight, field.scrollTop, -new DOMMatrix(copy.style.transform).f];
  });
  expect(heights[1]).toBe(heights[0]);
  expect(heights[3]).toBe(heights[2]);
  // Without this the comparison of the two positions would also pass at 0 and 0, with nothing
  // scrolled at all.
  expect(heights[2]).toBeGreaterThan(0);
  await fieldOf(page).fill('');
});

test('an answer with everything reaches the colleague, and leaves an empty composer', async () => {
  const question = page.getByText('la famille demande si la marche est permise.').last();
  await question.hover();
  await button('Actions du message').last().press('Enter');
  await button('Répondre').click();
  await button('Annuler la réponse à ce message').waitFor();
  await page.getByRole('checkbox', { name: 'Question' }).click();

  // Keeps the upload running while the text is written, so that the send button can be seen
  // disabled although there is something to send.
  await world.disturb({ path: 'CreateFichierTravail', delay: 5000, times: 1 });
  await attach('consignes.pdf', 2000);
  await fieldOf(page).click();
  await page.keyboard.type('Oui, @');
  await button('Mentionner Apolline MOUFY').click();
  await page.keyboard.type(' peut marcher avec lui.');
  await page.getByText('Chargement en cours').waitFor();
  expect(await button('Envoyer').isDisabled()).toBe(true);
  await button('Supprimer consignes').waitFor();

  await button('Envoyer').click();
  // An exact match on the end of the sentence: the mention before it must be drawn as a piece of
  // its own.
  await other.getByText('peut marcher avec lui.', { exact: true }).waitFor();
  await other.getByText('consignes.pdf', { exact: true }).waitFor();
  // Looked for only now that the message is there. The colleague must see a name, never the raw
  // mark of a mention.
  expect(await other.getByText('@tagps_').count()).toBe(0);

  // The composer is emptied some time after the message has arrived. The checks below read at
  // once, so they need this wait.
  await button('Supprimer consignes').waitFor({ state: 'detached' });
  expect(await readText()).toBe('');
  expect(await button('Annuler la réponse à ce message').count()).toBe(0);
  expect(await button('Envoyer').isDisabled()).toBe(true);
  expect(await page.getByRole('checkbox', { name: 'Question' }).isChecked()).toBe(false);
});

test('a file that is too large, empty, cut off or not chosen ends on a message and a usable composer', async () => {
  await fieldOf(page).fill('Voici le compte rendu.');
  // One byte more than the limit, which counts 10 times 1024 times 1024, or 10485760 bytes.
  await attach('radio.pdf', 10 * 1024 * 1024 + 1);
  await page.getByText('La taille du document excède la limite autorisée (10Mo)').waitFor();

  await attach('vide.pdf', 0);
  await page.getByText('Ce document est vide. Veuillez en choisir un autre.').waitFor();

  // The region has stored this file, and only its answer is lost.
  await world.disturb({ path: 'CreateFichierTravail', cut: true, late: true, times: 1 });
  await attach('bilan.pdf', 2000);
  await page.getByText("Le document n'a pas pu être transmis dans le temps imparti").waitFor();

  const chooser = page.waitForEvent('filechooser');
  await button('Joindre un fichier').click();
  // Closes the chooser without a file. The composer must take this as nothing chosen and keep its
  // text.
  await (await chooser).element().dispatchEvent('cancel');

  expect(await readText()).toBe('Voici le compte rendu.');
  // A file whose fate is unknown stays in the composer under this name, and goes only after a
  // question. It must be gone before the next test, which checks that it is not sent along.
  await button('Supprimer bilan, transmission non confirmée').click();
  await button('Oui').click();
  await button('Supprimer bilan, transmission non confirmée').waitFor({ state: 'detached' });
  expect(await button('Envoyer').isEnabled()).toBe(true);
});

test('a failed sending, a lost network and an incoming message leave what was written; it then leaves once', async () => {
  await attach('ordonnance.pdf', 2000);
  await button('Supprimer ordonnance').waitFor();
  await fieldOf(page).fill('Je passe à 18 heures.');
  // Run after each mishap. The count of exactly one also catches a file that was attached a second
  // time by a new attempt.
  const expectKept = async () => {
    expect(await readText()).toBe('Je passe à 18 heures.');
    expect(await button('Supprimer ordonnance').count()).toBe(1);
    expect(await button('Envoyer').isEnabled()).toBe(true);
  };

  await world.disturb({ path: '/Send', status: 500, times: 1 });
  await button('Envoyer').click();
  await expectNotSent();
  await expectKept();

  // The region stores this file too, and only its answer is lost.
  await world.disturb({ path: 'CreateFichierTravail', cut: true, late: true, times: 1 });
  await attach('perdu.pdf', 2000);
  await page.getByText("Le document n'a pas pu être transmis dans le temps imparti").waitFor();
  await expectKept();
  await button('Supprimer perdu, transmission non confirmée').waitFor();

  await fieldOf(other).fill('Quand passez-vous ?');
  await button('Envoyer', other).click();
  await page.getByText('Quand passez-vous ?', { exact: true }).waitFor();
  await expectKept();

  // A locator looks again at each use, so the same one serves for the notice's coming and going.
  const waiting = page.getByText('En attente de réseau').first();
  await world.tellPhone(1, 'network', { isConnected: false });
  await waiting.waitFor();
  await button('Envoyer').click();
  // Offline has a message of its own, which tells the writer that nothing has left; the general
  // one would leave that open.
  await expectNotSent('Vous êtes hors-connexion : rien n’a été envoyé.');
  await expectKept();

  await world.tellPhone(1, 'network', { isConnected: true });
  await waiting.waitFor({ state: 'detached' });
  await button('Envoyer').click();
  // The colleague's phone is waited for first, so that the counts below are not taken before the
  // message is there.
  await other.getByText('perdu.pdf', { exact: true }).waitFor();
  await button('Supprimer ordonnance').waitFor({ state: 'detached' });
  expect(await readText()).toBe('');
  // Send was pressed three times, and only the last attempt may have delivered the text.
  expect(await other.getByText('Je passe à 18 heures.', { exact: true }).count()).toBe(1);
  // The first two attempts left copies at the region. They and the file that was taken off must not have been sent along.
  expect(await other.getByText(/^(bilan|ordonnance|perdu)\.pdf$/).allTextContents()).toEqual([
    'ordonnance.pdf',
    'perdu.pdf',
  ]);
});

test('a message whose answer was lost leaves once, and one that waits leaves with its file', async () => {
  // The region takes the message and only its answer is lost, so sending it again would give the
  // colleague two.
  await world.disturb({ path: '/Send', cut: true, late: true, times: 1 });
  await fieldOf(page).fill('La plaie est propre.');
  await button('Envoyer').click();
  // The thread is loaded again and contains the message, so the composer is emptied.
  await page.waitForFunction((field) => !(field as HTMLTextAreaElement).value, await fieldOf(page).elementHandle());

  await world.disturb({ path: '/Send', status: 500, times: 1 });
  await fieldOf(page).fill('Voici la mesure.');
  await button('Envoyer').click();
  await expectNotSent();
  // Long enough for the upload to be still running when the thread is left and taken up again.
  await world.disturb({ path: 'CreateFichierTravail', delay: 6000, times: 1 });
  await attach('mesure.pdf', 2000);
  await page.getByText('Chargement en cours').waitFor();
  await page.getByRole('link', { name: 'Retour', exact: true }).last().click();
  await button('Reprendre').click();
  await fieldOf(page).waitFor();
  expect(await readText()).toBe('Voici la mesure.');
  // The upload begun before leaving still belongs to the composer, so sending must wait for it
  // here too.
  expect(await button('Envoyer').isDisabled()).toBe(true);

  await button('Supprimer mesure').waitFor();
  await button('Envoyer').click();
  await other.getByText('mesure.pdf', { exact: true }).waitFor();
  // Counted after a later message has arrived, so a second copy of the earlier one would have had
  // time to show.
  expect(await other.getByText('La plaie est propre.', { exact: true }).count()).toBe(1);
});
