/*
 * Checks where the app's controls lie on the screen and what the Tab key can reach, by measuring
 * boxes and walking through the focus in a real page. One world and one page paired by PIN are
 * opened before the tests and shared, so order counts: the second test starts on the screen that
 * the first one leaves. The last test pairs another phone by password.
 */
import type { Locator, Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { expectInbox, openDrawer, openTab, pairWithPassword, pairWithPin, press } from './support/people';
import { INSETS, SCREEN } from './support/screen';
import { openWorld, type World } from './support/world';

const FLOOR = SCREEN.height - INSETS.bottom;

let world: World;
let page: Page;

/**
 * An element without a box gives NaN edges. A comparison with NaN is false, so an element that
 * isn't drawn fails its check instead of passing as if it stood at zero.
 */
async function edgesOf(element: Locator) {
  const { y, height } = (await element.boundingBox()) ?? { y: NaN, height: NaN };
  return { top: y, bottom: y + height };
}

/** The controls that the Tab key reaches, and those among them that a finger couldn't touch. */
async function walkWithTab() {
  const stops: { name: string; isCovered: boolean }[] = [];
  // The walk doesn't notice when the focus comes round again. It presses a fixed 70 times, and the
  // Set below drops the names met twice.
  for (let count = 0; count < 70; count += 1) {
    await page.keyboard.press('Tab');
    const stop = await page.evaluate(() => {
      const focused = document.activeElement;
      if (!focused || focused === document.body) return undefined;
      const { left, right } = focused.getBoundingClientRect();
      return {
        name: focused.getAttribute('aria-label') ?? focused.textContent ?? '',
        isCovered: right <= 0 || left >= innerWidth || focused.closest('[aria-hidden="true"]') !== null,
      };
    });
    if (stop) stops.push(stop);
  }
  const names = (some: typeof stops) => [...new Set(some.map(({ name }) => name))];
  return { reached: names(stops), covered: names(stops.filter(({ isCovered }) => isCovered)) };
}

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPin(world, 1, COMPTES.KESTRAL.medecin);
  await page.getByRole('button', { name: SUJETS.pansement }).waitFor();
});
afterAll(() => world.close());

test('header, tab bar and toast stand clear of the system’s bars', async () => {
  const menu = await edgesOf(page.getByRole('button', { name: 'Ouvrir le menu' }));
  expect(menu.top).toBeGreaterThanOrEqual(INSETS.top);
  // A header that applied the inset twice would start at this limit or below it, and fail.
  expect(menu.top).toBeLessThan(2 * INSETS.top);
  expect((await edgesOf(page.getByRole('tablist'))).bottom).toBe(FLOOR);

  await press(page, 'Nouveau');
  // The first Escape closes the menu. Without the wait for its entry to go, the second could be
  // spent on the menu as well, and no toast would come.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Démarrer une conversation' }).waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  const toast = page.getByRole('alert').filter({ hasText: 'Appuyer à nouveau sur retour' });
  expect((await edgesOf(toast)).bottom).toBe(FLOOR - 20);
});

test('keyboard and screen reader reach neither a closed drawer, nor a hidden tab, nor a covered screen', async () => {
  const logOut = page.getByRole('button', { name: /connexion|connecter/i });
  // A search by role skips what is hidden from screen readers, so zero means that the closed
  // drawer is out of their reach.
  expect(await logOut.count()).toBe(0);
  expect(await walkWithTab()).toEqual({ reached: expect.arrayContaining(['Ouvrir le menu']), covered: [] });

  await openDrawer(page);
  // A trial tap makes the usual checks without tapping: it waits until the entry has stopped
  // moving and can be touched, and nobody is logged out.
  await logOut.tap({ trial: true });
  // The drawer's content has the focus, and the Tab key goes on from there.
  expect(await logOut.evaluate((entry) => entry.closest(':focus') !== null)).toBe(true);
  expect(await walkWithTab()).toEqual({ reached: expect.arrayContaining(['Fermer le menu']), covered: [] });
  await page.keyboard.press('Escape');

  await openTab(page, 'Accueil');
  await page.getByRole('tab', { name: 'Accueil', selected: true }).waitFor();
  expect((await walkWithTab()).covered).toEqual([]);
  await openTab(page, 'Discussions');
  await expectInbox(page);

  // The Tab key has scrolled the list, which draws only the rows near its view.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -10000);
  const row = page.getByRole('button', { name: SUJETS.pansement });
  // Pressing Enter puts the focus on the row first. The end of the test waits for the focus to
  // return to this same row.
  await row.press('Enter');
  await page.getByRole('textbox', { name: 'Rédiger un message...' }).waitFor();
  expect((await edgesOf(page.getByRole('button', { name: 'Envoyer' }))).bottom).toBeLessThanOrEqual(FLOOR);
  expect(await walkWithTab()).toEqual({ reached: expect.arrayContaining(['Actions du message']), covered: [] });

  await page.getByRole('link', { name: 'Retour', exact: true }).last().press('Enter');
  await expectInbox(page);
  await row.and(page.locator(':focus')).waitFor();
});

test('a screen without a header begins under the status bar', async () => {
  const phone = await pairWithPassword(world, 2, COMPTES.VORNE.medecin);
  // The reload brings up the password prompt, which is the screen without a header.
  await phone.reload();
  await phone.getByLabel('Saisissez votre mot de passe').waitFor();
  expect((await edgesOf(phone.getByRole('img').first())).top).toBeGreaterThanOrEqual(INSETS.top + 32);
});
