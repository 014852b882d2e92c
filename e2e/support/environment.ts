import { TestEnvironment } from 'jest-environment-node';
import type { Browser } from 'playwright-core';

/** The environment of the journeys. When one fails, it prints what the open pages show: a rare failure can't be repeated. */
export default class Journeys extends TestEnvironment {
  async handleTestEvent({ name }: { name: string }): Promise<void> {
    if (name !== 'test_fn_failure' && name !== 'hook_failure') return;
    const { browsers = [] } = this.global as { browsers?: Browser[] };
    for (const page of browsers.flatMap((browser) => browser.contexts()).flatMap((context) => context.pages())) {
      const shown = await page
        .locator('body')
        .ariaSnapshot({ timeout: 5000 })
        .catch((error: unknown) => String(error));
      console.error(`${page.url()} shows:\n${shown}`);
    }
  }
}
