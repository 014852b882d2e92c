import type { Locator, Page } from 'playwright-core';

import { SUJETS } from '../demo/region/seed/knownConversations';
import { PIN } from './support/people';
import { openWorld, type World } from './support/world';

let world: World;
let first: Page;

async function follow(link: Locator): Promise<Page> {
  const opened = first.context().waitForEvent('page');
  await link.click();
  return opened;
}

/** Opens the first phone of an edition, with the login and password shown beside it. */
async function openPhone(edition: Locator) {
  const page = await follow(edition.getByRole('link', { name: 'Ouvrir son téléphone' }).first());
  await page.getByTitle('Téléphone').waitFor();
  const [login, password] = await page.getByRole('definition').allInnerTexts();
  expect(await edition.getByRole('definition').allInnerTexts()).toEqual(expect.arrayContaining([login, password]));
  return { page, app: page.getByTitle('Téléphone').contentFrame(), login, password };
}

beforeAll(async () => {
  world = await openWorld();
  first = await (await world.browser.newContext({ viewport: { width: 1280, height: 860 } })).newPage();
  await first.goto(world.firstPage);
});
afterAll(() => world.close());

test('a newcomer with a mouse gets from the first offer to a filled inbox, at the size of a phone', async () => {
  const { page, app, login, password } = await openPhone(first.getByRole('article').first());
  const signInPage = app.frameLocator('iframe');
  await signInPage.getByLabel('Identifiant').fill(login);
  await signInPage.getByLabel('Mot de passe', { exact: true }).fill(password);
  await signInPage.getByRole('button', { name: 'Se connecter' }).click();
  for (const name of ['Entrez un code secret', 'Confirmez votre code secret']) {
    await app.getByRole('heading', { name }).waitFor();
    for (const digit of PIN) await app.getByRole('button', { name: digit, exact: true }).click();
  }
  await app.getByText(SUJETS.pansement).waitFor();
  expect(await app.locator('body').boundingBox()).toMatchObject({ width: 390, height: 780 });

  await page.reload();
  await app.getByRole('heading', { name: 'Veuillez entrer votre code secret' }).waitFor();
});

test('the link beside the phone leads to the one-time code', async () => {
  const { page, app, login, password } = await openPhone(first.getByRole('article', { name: 'VORNE' }));
  const region = await follow(page.getByRole('link', { name: 'la page de la région' }));
  const enter = async (label: string, text: string) => {
    await app.getByLabel(label, { exact: true }).fill(text);
    await page.keyboard.press('Enter');
  };
  await region.getByText('Rien pour le moment').waitFor();
  await enter('Saisissez votre identifiant', login);
  await enter('Saisissez votre mot de passe', password);
  const sent = await region.locator('#envois').getByRole('cell').last().innerText();
  await enter('Saisissez votre code', /\d{4,}/.exec(sent)?.[0] ?? '');
  await app.getByText(SUJETS.pansement).waitFor();
});
