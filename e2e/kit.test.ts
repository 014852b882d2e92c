/*
 * Exercises the interface components on a page of samples, without the application around them:
 * focus, keys, touch areas, dialogs, forms and the directory search. The page is built once and
 * then served, so `buildKit` must finish before `serveKit`. Each test opens its own screen at the
 * served address and closes its context afterwards, so counters and notes start afresh. The
 * samples print their state as text, such as `Réponse : non` or `2 appuis`, and the tests read the
 * outcome there.
 */
import type { Browser, Page } from 'playwright-core';

import { buildKit, serveKit } from './kit/page';
import { launchBrowser } from './support/browser';
import { openScreen } from './support/screen';

let browser: Browser;
let page: Page;
let kit: { address: string; close: () => void };

beforeAll(async () => {
  browser = await launchBrowser();
  await buildKit();
  kit = await serveKit();
});

afterAll(async () => {
  // Either may be undefined if the setup stopped halfway, so both are closed only when present.
  await browser?.close();
  kit?.close();
});

beforeEach(async () => {
  page = await openScreen(browser);
  await page.goto(kit.address);
});
afterEach(() => page.context().close());

const button = (name: string) => page.getByRole('button', { name, exact: true });
const dialog = (name: string) => page.getByRole('dialog', { name });
/** Waits until a dialog that slides in has the focus. */
const arrival = () => page.waitForFunction(() => document.activeElement?.closest('[role="dialog"]'));
/**
 * Compares elements inside the page, so it tells whether this very button has the focus, not
 * merely one with the same name.
 */
const hasFocus = (name: string) => button(name).evaluate((element) => element === document.activeElement);

test('a question is answered by keyboard, and only on purpose', async () => {
  const question = dialog('Voulez-vous supprimer cette adresse ?');
  await button('Question').press('Enter');
  await question.waitFor();

  // A key that is held down or pressed twice must not answer a question that nobody has read.
  await arrival();
  await page.keyboard.press('Enter');
  await page.getByText('Réponse : aucune').waitFor();

  // Escape counts as a refusal and gives the focus back to the button that opened the question.
  // The next Enter relies on this, since it is typed without naming a target.
  await page.keyboard.press('Escape');
  await question.waitFor({ state: 'detached' });
  await page.getByText('Réponse : non').waitFor();
  expect(await hasFocus('Question')).toBe(true);

  await page.keyboard.press('Enter');
  await question.waitFor();
  await arrival();
  // The focus starts where Enter answers nothing; one Tab brings it to the button that says yes.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.getByText('Réponse : oui').waitFor();
});

test('a dialog shows the messages and questions that come while it is open', async () => {
  const window = dialog('Motif de l’annulation');
  await button('Fenêtre').click();
  await page.getByRole('textbox', { name: 'Motif' }).fill('Patient absent');
  await button('Échouer').click();
  await window.getByRole('alert').getByText('L’annulation a échoué.').waitFor();
  // The count covers the whole page, dialog included, so one means that the message is not
  // repeated behind the dialog.
  expect(await page.getByRole('alert').filter({ hasText: 'L’annulation a échoué.' }).count()).toBe(1);

  await button('Demander').click();
  await dialog('Voulez-vous annuler ce rendez-vous ?').waitFor();
  // Escape goes to whatever has the focus. Sent before the question has taken it, the key could
  // close the dialog beneath, and the typed reason with it.
  await page.waitForFunction(() =>
    document.activeElement?.closest('[aria-label="Voulez-vous annuler ce rendez-vous ?"]'),
  );
  await page.keyboard.press('Escape');
  await dialog('Voulez-vous annuler ce rendez-vous ?').waitFor({ state: 'detached' });
  expect(await page.getByRole('textbox', { name: 'Motif' }).inputValue()).toBe('Patient absent');

  // A click on the card itself keeps it open.
  await window.getByRole('heading', { name: 'Motif de l’annulation' }).click();
  expect(await window.isVisible()).toBe(true);
  // This point lies outside the card, near the left edge, and a click there closes the dialog.
  await page.mouse.click(5, 700);
  await window.waitFor({ state: 'detached' });
});

test('a working screen takes neither touches nor keys', async () => {
  const work = button('Travailler deux secondes');
  // The focus is set first because the test follows it: the button loses it while the work runs
  // and must have it again when the progress bar is gone.
  await work.focus();
  await page.keyboard.press('Enter');
  await page.getByRole('progressbar', { name: 'Chargement en cours' }).waitFor();
  expect(await hasFocus('Travailler deux secondes')).toBe(false);
  await page.getByRole('progressbar', { name: 'Chargement en cours' }).waitFor({ state: 'detached' });
  expect(await hasFocus('Travailler deux secondes')).toBe(true);
});

test('a small button answers as far as a finger reaches, and a disabled one not at all', async () => {
  await button('Ouvrir').scrollIntoViewIfNeeded();
  const box = await button('Ouvrir').boundingBox();
  if (!box) throw new Error('The button is not drawn.');
  // The sample has size 15 and an offset of 5, hence 20. The click then lands 10 pixels above the
  // drawn edge and must still count.
  expect(box.width).toBe(20);
  await page.mouse.click(box.x + 10, box.y - 10);
  await page.getByText('1 appuis').waitFor();
  // `force` skips the check that the button is enabled, so the click is really made. Had it
  // counted, `Ajouter` would bring the total to 3 instead of 2.
  await button('Éteint').click({ force: true });
  await button('Ajouter').click();
  await page.getByText('2 appuis').waitFor();
});

test('on a small phone the chosen tab comes into view whole', async () => {
  await page.setViewportSize({ width: 320, height: 568 });
  const tab = page.getByRole('tab', { name: 'Habilitations modules' });
  await tab.tap();
  // The tab scrolls into place over time, so its right edge is polled until it is inside the 320
  // pixel window.
  await page.waitForFunction(
    (element) => element && element.getBoundingClientRect().right < window.innerWidth,
    await tab.elementHandle(),
  );
});

test('a form keeps its input when refused, sends once, and its list shows the result', async () => {
  await page.getByText('Aucune note').waitFor();
  await button('Écrire une note').click();
  const field = page.getByRole('textbox', { name: 'Texte de la note' });
  const refusal = page.getByRole('switch', { name: 'Le serveur refuse' });
  await field.fill('TA < 10');
  await refusal.click();
  await button('Valider la note').click();
  await page.getByText('Ce dossier est fermé.').waitFor();
  expect(await field.inputValue()).toBe('TA < 10');

  // The second click on the switch lets the server accept again. The double click then tries to
  // send twice, and a single `Note : ` in the list shows that one was saved.
  await refusal.click();
  await field.fill('TA < 11');
  await button('Valider la note').dblclick();
  await page.getByText('Note ajoutée').waitFor();
  await page.getByText('Note : TA < 11').waitFor();
  expect(await page.getByText('Note : ').count()).toBe(1);
});

test('members are picked from the directory by profession or as structures', async () => {
  // Search screens open on top of the form with fields of the same name, so the last match is the
  // one in front.
  const choose = (name: string, label: string) => page.getByRole('combobox', { name }).last().selectOption({ label });
  await page.goto(`${kit.address}?edition=KESTRAL`);
  await button('Ouvrir l’annuaire').tap();

  await choose('Profession', 'Autre (Préciser)');
  // Speciality is absent until the free profession is filled in, so the order of these steps
  // matters.
  expect(await page.getByRole('combobox', { name: 'Specialité' }).count()).toBe(0);
  await page.getByLabel('Préciser la profession').fill('Podologue');
  await choose('Specialité', 'Autre (Préciser)');
  await page.getByLabel('Préciser la spécialité').fill('Sport');
  // A free choice yields -1 and keeps its text, here `-1 / -1 / Podologue / Sport`. Choosing
  // listed values afterwards gives `1 / 11` and must clear both texts.
  await page.getByText('Métier : -1 / -1 / Podologue / Sport').waitFor();
  await choose('Profession', 'Médecin');
  await choose('Specialité', 'Cardiologie');
  await page.getByText('Métier : 1 / 11 / /').waitFor();

  await button('Ajouter un professionnel').tap();
  await button('Plus de critères').tap();
  await choose('Structure de coordination', 'Réseau du Vallon');
  await choose('Profession', 'Médecin');
  await button('Lancer la recherche').tap();
  await page.getByRole('button', { name: /^Basile Ostraval, Médecin - Cabinet/ }).tap();
  await page.getByText('3 rue des Saules - Bourg-Vermeil').waitFor();
  await page.getByText('Site inconnu').waitFor();
  // The list is already drawn at this point, as the waits above have found the expected person's
  // details, so a count of zero is meaningful.
  expect(await page.getByText('Aline Vermillet').count()).toBe(0);
  await page.getByRole('checkbox', { name: 'Choisir Basile Ostraval' }).tap();
  await button('Valider').last().tap();

  await button('Ajouter une structure').tap();
  await button('Plus de critères').last().tap();
  await choose("Catégories d'établissement", 'Clinique');
  await button('Lancer la recherche').tap();
  await page.getByRole('checkbox', { name: 'Choisir Réseau du Vallon' }).tap();
  await button('Valider').last().tap();
  await button('Retirer Réseau du Vallon').waitFor();
  // Removing the professional must leave the list without him; the structure was added in the same
  // form by its own search.
  await button('Retirer Basile Ostraval').tap();
  await button('Basile Ostraval').waitFor({ state: 'detached' });
});
