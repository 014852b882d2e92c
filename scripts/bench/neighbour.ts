import type { Page, Request } from 'playwright-core';

import type { Recording, Step } from '../../e2e/bench/bareList';
import { openScreen } from '../../e2e/support/screen';
import type { World } from '../../e2e/support/world';
import { addStopwatch, timeTap } from './measure';

/** The requests that load a screen's content, and the texts in their answers. */
export interface Content<Answer> {
  paths: RegExp[];
  toRows: (answers: Answer[]) => string[][];
}

/** Records the requests that the app makes during an action, up to those that load the content. */
export async function record<Answer>(page: Page, { paths, toRows }: Content<Answer>, act: () => Promise<unknown>) {
  const asked: { request: Request; after: number[] }[] = [];
  const answered: number[] = [];
  const onRequest = (request: Request) => {
    const isCall = ['xhr', 'fetch'].includes(request.resourceType()) && !request.url().includes('socket.io');
    if (isCall) asked.push({ request, after: [...answered] });
  };
  const onAnswer = (done: Request) => {
    const index = asked.findIndex(({ request }) => request === done);
    if (index >= 0) answered.push(index);
  };
  page.on('request', onRequest).on('requestfinished', onAnswer);
  await act();
  page.off('request', onRequest).off('requestfinished', onAnswer);

  const content = paths.map((path) => {
    const index = asked.findIndex(({ request }) => path.test(new URL(request.url()).pathname));
    if (index < 0) throw new Error(`The app did not ask for ${path}`);
    return index;
  });
  const steps = asked.slice(0, Math.max(...content) + 1).map(({ request, after }, index): Step => {
    const [url, method, headers, body] = [request.url(), request.method(), request.headers(), request.postData()];
    return { url, method, headers, body, after, isContent: content.includes(index) };
  });
  const answers = content.map(async (index) => (await (await asked[index].request.response())?.json()) as Answer);
  return { steps, rows: toRows(await Promise.all(answers)) } satisfies Recording;
}

/**
 * Opens the bare page on the same origin as the app, so that its requests take the same way with the same certificate.
 */
export async function openNeighbour(world: World, servedAt: string) {
  const page = await openScreen(world.browser);
  await addStopwatch(page);
  return {
    page,
    async load(): Promise<void> {
      await page.route('**', async (route) => {
        const url = new URL(new URL(route.request().url()).pathname, servedAt).href;
        await route.fulfill({ response: await route.fetch({ url }) });
      });
      await page.goto(world.phone(1));
      await page.getByRole('button', { name: 'Entrer' }).waitFor();
      // Intercepted requests are slower: the interception ends before the measure.
      await page.unrouteAll({ behavior: 'wait' });
    },
    async time(button: 'Entrer' | 'Ouvrir', given: Recording, text: string): Promise<number> {
      await page.evaluate((json) => void (globalThis.recording = JSON.parse(json)), JSON.stringify(given));
      return timeTap(page.getByRole('button', { name: button }), text);
    },
  };
}
