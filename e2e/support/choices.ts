import type { Page } from 'playwright-core';

import { press } from './people';

/** Chooses an entry in the menu of the floating button. */
export async function add(page: Page, entry: string | RegExp): Promise<void> {
  await press(page, 'Nouveau');
  await press(page, entry);
}

export async function search(page: Page, field: string, text: string): Promise<void> {
  await page.getByRole('textbox', { name: field }).fill(text);
  await page.getByRole('button', { name: 'Lancer la recherche' }).first().tap();
}

export const choiceOf = (page: Page, name: string) =>
  page
    .getByRole('radio')
    .or(page.getByRole('checkbox'))
    .and(page.getByLabel(new RegExp(`^Choisir .*${name}`, 'i')))
    .first();

/** Ticks a line of the selectable list, and confirms with the header's check button. */
export async function choose(page: Page, name: string): Promise<void> {
  await choiceOf(page, name).tap();
  await press(page, 'Valider');
}
