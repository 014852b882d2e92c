import type { Browser, Page } from 'playwright-core';

export const median = (values: number[]): number =>
  [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)];

/** A figure is worth something beside its neighbour of the same run. */
export function report(name: string, value: number, neighbour: number, unit = 'ms'): void {
  const ratio = (value / neighbour).toFixed(2);
  console.log(`${name}: ${Math.round(value)} ${unit}, neighbour ${Math.round(neighbour)} ${unit}, ratio ${ratio}`);
}

/** A page at phone size in a fresh profile, on a processor four times slowed. */
export async function openSlowPage(browser: Browser): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height: 780 }, locale: 'fr-FR' });
  const page = await context.newPage();
  await slowDown(page);
  return page;
}

/** Makes the page's processor four times slower. */
export async function slowDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}
