import type { Page } from 'playwright-core';

import { press } from './people';

/** Chooses an entry of the round button's menu. */
export async function add(page: Page, entry: string): Promise<void> {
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

/** Ticks a line of the list of choices, and leaves it by its check. */
export async function choose(page: Page, name: string): Promise<void> {
  await choiceOf(page, name).tap();
  await press(page, 'Valider');
}
