import type { Page } from 'playwright-core';

import type { EditionCode } from '@/core/config/types';
import type { World } from './world';

export interface Account {
  login: string;
  password: string;
}

export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).tap();

export const expectInbox = (page: Page) => page.getByRole('heading', { name: 'Boîte de réception' }).waitFor();

/** Types a text into a field and presses Enter. */
export async function type(page: Page, label: string, text: string): Promise<void> {
  await page.getByLabel(label, { exact: true }).fill(text);
  await page.keyboard.press('Enter');
}

/** Types the one-time code that the region has just sent. */
export async function enterCode(world: World, page: Page, login: string): Promise<void> {
  await page.getByText('Saisissez le code que vous venez de recevoir').waitFor();
  await type(page, 'Saisissez votre code', (await world.readSent(login))[0]?.code ?? '');
}

/** Pairs a new phone of edition VORNE, and waits for the inbox. */
export async function pairWithPassword(world: World, phone: number, { login, password }: Account): Promise<Page> {
  const page = await world.openPhone(phone, 'VORNE');
  await type(page, 'Saisissez votre identifiant', login);
  await type(page, 'Saisissez votre mot de passe', password);
  await enterCode(world, page, login);
  await expectInbox(page);
  return page;
}

/** Signs in on the single-sign-on page of the other editions. */
export async function signIn(page: Page, { login, password }: Account): Promise<void> {
  const signInPage = page.frameLocator('iframe');
  await signInPage.getByLabel('Identifiant').fill(login);
  await signInPage.getByLabel('Mot de passe', { exact: true }).fill(password);
  await signInPage.getByRole('button', { name: 'Se connecter' }).click();
}

/** Types a PIN once the keypad shows this title. */
export async function typePin(page: Page, title: string, pin: string): Promise<void> {
  await page.getByRole('heading', { name: title }).waitFor();
  for (const digit of pin) await press(page, digit);
}

export async function choosePin(page: Page, pin: string): Promise<void> {
  await typePin(page, 'Entrez un code secret', pin);
  await typePin(page, 'Confirmez votre code secret', pin);
}

export const PIN = '4711';

/** Pairs a phone of an edition with a PIN, accepts the terms of use if they are shown, and waits for the inbox. */
export async function comeInWithPin(page: Page, account: Account): Promise<void> {
  await signIn(page, account);
  await choosePin(page, PIN);
  const terms = page.getByRole('checkbox', { name: "J'accepte les CGU" });
  await terms.or(page.getByRole('heading', { name: 'Boîte de réception' })).waitFor();
  if (await terms.isVisible()) {
    await terms.tap();
    await press(page, 'Valider');
  }
  await expectInbox(page);
}

/** Opens a new phone and pairs it with `comeInWithPin`. */
export async function pairWithPin(
  world: World,
  phone: number,
  account: Account,
  edition: Exclude<EditionCode, 'VORNE'> = 'KESTRAL',
): Promise<Page> {
  const page = await world.openPhone(phone, edition);
  await comeInWithPin(page, account);
  return page;
}

/** Searches the inbox. Its search field may be open already. */
export async function searchInbox(page: Page, text: string): Promise<void> {
  const field = page.getByPlaceholder('Rechercher...');
  // Neither the field nor its button is there while the list slides in.
  await field
    .or(page.getByRole('button', { name: 'Rechercher', exact: true }))
    .first()
    .waitFor();
  if (!(await field.isVisible())) await press(page, 'Rechercher');
  await field.fill(text);
  await field.press('Enter');
}

/** Opens a main tab from the bar at the bottom. */
export const openTab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name }).tap();

/** Opens the drawer, and one of its entries if one is named. */
export async function openDrawer(page: Page, entry?: string | RegExp): Promise<void> {
  await press(page, 'Ouvrir le menu');
  if (entry) await page.getByRole('button', { name: entry }).tap();
}
