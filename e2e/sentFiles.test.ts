/*
 * Sends photos and documents between two paired phones, a doctor's and a nurse's, and checks on
 * the receiving side that each file arrives once and in order. draw makes the pictures, choose
 * hands them to the page, and sendAtOnce tries to send while they are still being prepared. File
 * names prove the order, and picture widths prove that each place holds the right picture.
 * beforeAll slows down decoding on both phones, and the second test needs the inboxes to which the
 * first returns.
 */
import type { Locator, Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { createSeed } from '../demo/region/seed/seed';
import { expectInbox, pairWithPin, press } from './support/people';
import { openWorld, type World } from './support/world';

const [patient] = createSeed().patients.filter(({ edition }) => edition === 'KESTRAL');
const { medecin, infirmiere } = COMPTES.KESTRAL;

/** The first picture is by far the largest: its upload ends last, if they all begin together. */
const WIDTHS = [1500, 300, 100];
/**
 * One name has a dot in the middle, which must not be taken for the start of the extension. choose
 * recognises photos by this very array, so a copy of it would be treated as documents.
 */
const PHOTOS = ['page 1.png', 'page.2.png', 'page 3.png'];
const DOCUMENTS = ['compte rendu.v2.docx', 'bilan.pdf', 'mesures.ods'];

let world: World;
let doctor: Page;
let colleague: Page;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const fieldOf = (page: Page) => page.getByRole('textbox', { name: 'Rédiger un message...' });
const goBack = (page: Page) => page.getByRole('link', { name: 'Retour', exact: true }).last().tap();
const links = (page: Page) => page.getByRole('link', { name: /\.(png|jpg|docx|pdf|ods)$/ });

/** Draws a noisy picture, which hardly any compression makes smaller. */
const draw = (page: Page, width: number) =>
  page.evaluate((side) => {
    // A canvas needs whole pixels: 1500 gives a height of 1000, 300 gives 200, and 100 gives 66.7,
    // rounded to 67.
    const canvas = Object.assign(document.createElement('canvas'), { width: side, height: Math.round(side / 1.5) });
    const pen = canvas.getContext('2d');
    // Squares of five pixels, each in a random hue: 300 by 200, or 60,000 of them, for the largest
    // picture.
    for (let x = 0; x < side; x += 5) {
      for (let y = 0; y < canvas.height; y += 5) {
        if (pen) pen.fillStyle = `hsl(${Math.random() * 360} 80% 50%)`;
        pen?.fillRect(x, y, 5, 5);
      }
    }
    // A data URL is a header, a comma, then the content in base64. Only the content is kept.
    return canvas.toDataURL('image/png').split(',')[1];
  }, width);

async function choose(page: Page, source: string, names: string[]): Promise<void> {
  const isPhoto = names === PHOTOS;
  // Both branches give base64, which is decoded below. A document simply contains its own name:
  // "bilan.pdf" becomes "YmlsYW4ucGRm" and then the same nine characters again.
  const contents = isPhoto ? await Promise.all(WIDTHS.map((width) => draw(page, width))) : names.map(btoa);
  const chooser = page.waitForEvent('filechooser');
  await press(page, source);
  // The files are given in the order of names, which is the order that the receiver must find. No
  // type is stated, so only the name tells what a file is.
  await (
    await chooser
  ).setFiles(names.map((name, index) => ({ name, mimeType: '', buffer: Buffer.from(contents[index], 'base64') })));
}

/** Chooses photos and presses "Envoyer" at once, while the device still prepares them; then does so with documents. */
async function sendAtOnce(page: Page, source: string, names: string[]): Promise<void> {
  await choose(page, source, names);
  // Read right after the choice: if the button were already active, the files would have been
  // ready and the test would not cover an early send.
  expect(await button(page, 'Envoyer').isDisabled()).toBe(true);
  await press(page, 'Envoyer');
}

async function addressTo(page: Page, name: string): Promise<void> {
  await button(page, /^À : /).tap();
  await page.getByRole('textbox', { name: /^Nom, / }).fill(name);
  await page.keyboard.press('Enter');
  await page.getByRole('checkbox', { name: new RegExp(`^Sélectionner .*${name}`, 'i') }).tap();
  await press(page, 'VALIDER');
}

async function expectFiles(page: Page, names: string[]): Promise<void> {
  // Waits for as many links as there are names, then compares the whole list in page order. The
  // screen must show these names only once: a second message with the same files would make the
  // list longer.
  const received = page.getByRole('link', { name: new RegExp(`^(${names.join('|')})$`) });
  await received.nth(names.length - 1).waitFor();
  expect(await received.evaluateAll((all) => all.map((one) => one.ariaLabel))).toEqual(names);
}

/**
 * naturalWidth is the width of the picture itself, not the size at which it is shown, and is 0
 * until it has loaded.
 */
const widthsOf = (pictures: Locator) =>
  pictures.evaluateAll((all) => all.map((one) => (one as HTMLImageElement).naturalWidth));

beforeAll(async () => {
  world = await openWorld();
  doctor = await pairWithPin(world, 1, medecin);
  colleague = await pairWithPin(world, 2, infirmiere);
  // A phone closes its chooser before it has decoded the photos.
  for (const page of [doctor, colleague]) {
    await page.evaluate(() => {
      // The real function is kept before it is replaced. The new one waits 700 ms and passes on
      // its result or its failure. It lasts as long as the page isn't reloaded.
      const decode = window.createImageBitmap.bind(window);
      window.createImageBitmap = (source: ImageBitmapSource) =>
        new Promise<ImageBitmap>((resolve) => setTimeout(() => resolve(decode(source)), 700));
    });
  }
});
afterEach(() => world.calm());
afterAll(() => world.close());

test('photos and files that are sent at once arrive whole and in their order, in a conversation and its answers', async () => {
  await press(doctor, 'Nouveau');
  await press(doctor, 'Démarrer une conversation');
  await addressTo(doctor, infirmiere.nom);
  await doctor.getByRole('textbox', { name: 'Objet' }).fill('Lettre photographiée');
  await fieldOf(doctor).fill('Voici la lettre.');
  await sendAtOnce(doctor, 'Joindre une photo', PHOTOS);
  // This button belongs to a conversation that exists, so the message has left before the
  // colleague looks for it.
  await button(doctor, 'Ajouter des destinataires').waitFor();

  await colleague.getByText('Lettre photographiée').first().tap();
  await fieldOf(colleague).waitFor();
  await expectFiles(colleague, PHOTOS);

  await fieldOf(colleague).fill('Et les miennes.');
  await sendAtOnce(colleague, 'Joindre une photo', PHOTOS);
  await doctor.getByText('Et les miennes.', { exact: true }).waitFor();
  // The sixth file is the last photo of the answer: three came with the letter and three with the
  // reply.
  await links(doctor).nth(5).scrollIntoViewIfNeeded();
  const pictures = links(doctor).locator('img');
  await pictures.nth(5).waitFor({ state: 'attached' });
  // expectFiles can't be used here, as each name now appears twice. The widths must read 1500,
  // 300, 100 and then the same again; in order of upload, the largest could come last.
  expect(await widthsOf(pictures)).toEqual([...WIDTHS, ...WIDTHS]);

  await fieldOf(doctor).fill('Avec les comptes rendus.');
  await sendAtOnce(doctor, 'Joindre un fichier', DOCUMENTS);
  await expectFiles(colleague, DOCUMENTS);
  // Both phones return to the inbox, where the next test starts.
  for (const page of [doctor, colleague]) {
    await goBack(page);
    await expectInbox(page);
  }
});

test('so they do in a mail and in a letter, whose sender is answered even after an own answer', async () => {
  await press(doctor, 'Nouveau');
  await press(doctor, /un mail sécurisé$/);
  await addressTo(doctor, infirmiere.nom);
  await doctor.getByRole('textbox', { name: 'Objet' }).fill('Lettre en pages');
  await sendAtOnce(doctor, 'Joindre une photo', PHOTOS);
  await doctor.getByText('Votre mail sécurisé santé a bien été envoyé').waitFor();
  await colleague
    .getByRole('button', { name: /Lettre en pages/ })
    .first()
    .tap();
  await expectFiles(colleague, PHOTOS);
  await goBack(colleague);
  await expectInbox(colleague);

  await press(doctor, 'Nouveau');
  await press(doctor, 'Transmettre un document');
  await addressTo(doctor, infirmiere.nom);
  await press(doctor, 'Patient *');
  await doctor.getByRole('textbox', { name: 'Rechercher un patient' }).fill(patient.nomUsuel);
  await button(doctor, new RegExp(`^${patient.prenom} ${patient.nomUsuel}`)).tap();
  await choose(doctor, 'Ajouter une pièce jointe', DOCUMENTS);
  // Each turn takes the first document that still has no type. This relies on the button losing
  // its name once a type is chosen; otherwise the first document would be typed three times.
  for (const _ of DOCUMENTS) {
    await button(doctor, 'Choisir le type de document').first().tap();
    await doctor.getByRole('textbox', { name: 'Filter les types' }).fill('LIAISON');
    await press(doctor, 'Lettre de liaison');
  }
  await press(doctor, 'Envoyer');
  await doctor.getByText('Votre document a bien été envoyé').waitFor();
  // The letter is still unread, which its name says, so it can't be confused with the mail opened
  // before.
  const letter = colleague.getByRole('button', { name: /^non lu, courrier/ }).first();
  await letter.getByText(medecin.nom).tap();
  await expectFiles(colleague, DOCUMENTS);

  // After this answer the latest message is the colleague's own. "Répondre" must still address the
  // doctor who sent the letter, not the author of the last message.
  await fieldOf(colleague).fill('Bien reçu, merci.');
  await press(colleague, 'Envoyer');
  await colleague.getByText('Bien reçu, merci.', { exact: true }).last().waitFor();
  await goBack(colleague);
  await button(colleague, 'Actions du document').first().tap();
  await press(colleague, 'Répondre');
  await button(colleague, new RegExp(`^À : .*${medecin.nom}`, 'i')).waitFor();
});
