import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { createInterface } from 'node:readline';

import type { Browser, Page } from 'playwright-core';

import type { Fault } from '../../demo/region/faults';
import type { Sizes } from '../../demo/region/seed/seed';
import { launchBrowser } from './browser';
import { openScreen } from './screen';

const ROOT = join(__dirname, '../..');

/** Starts a server of `demo/`, and waits for the line in which it tells its address. */
function start<T>(file: string, options: string[], environment = {}): Promise<{ process: ChildProcess; said: T }> {
  const child = spawn(process.execPath, ['--import', 'tsx', join(ROOT, file), ...options], {
    cwd: ROOT,
    env: { ...process.env, ...environment },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  return new Promise((resolve, reject) => {
    child.once('exit', (code) => reject(new Error(`${file} ended with ${code}`)));
    createInterface({ input: child.stdout }).once('line', (line) =>
      resolve({ process: child, said: JSON.parse(line) as T }),
    );
  });
}

/** A message that the region has sent: a one-time code, an e-mail, a text message or a notification. */
export interface Sent {
  code?: string;
  lien?: string;
}

export interface World {
  browser: Browser;
  /** The address of the page that `npm start` names. */
  firstPage: string;
  /** The address of a phone. */
  phone(number: number): string;
  /** Opens a phone with an edition of the app. */
  openPhone(number: number, edition: string, path?: string): Promise<Page>;
  /** Triggers an event on a phone: `network`, `push`, `link`, `biometrics`... */
  tellPhone(number: number, service: string, given: object): Promise<void>;
  /** The messages that the region has sent to somebody, the newest first. */
  readSent(login: string): Promise<Sent[]>;
  /** The region's own page, as HTML. */
  readRegionPage(): Promise<string>;
  /** Posts a form of the region's page, and gives what it answers. */
  tellRegion<Answer>(path: string, given: object): Promise<Answer>;
  /** Disturbs the region's next answers. */
  disturb(fault: Fault): Promise<void>;
  calm(): Promise<void>;
  close(): Promise<void>;
}

/** Starts a region with its phones and a browser, on free ports. */
export async function openWorld(sizes: Partial<Sizes> = {}): Promise<World> {
  const browser = await launchBrowser();
  const region = await start<{ control: string }>('demo/region/main.ts', [
    ...('hasOtherAnswers' in globalThis ? ['--other-answers'] : []),
    ...['--secured', '0', '--public', '0', '--control', '0'],
    ...Object.entries(sizes).flatMap(([name, size]) => [`--${name}`, String(size)]),
  ]);
  const phones = await start<{ port: number }>(
    'demo/phone/main.ts',
    ['--port', '0', '--app', process.env.KALYRA_APP ?? join(ROOT, 'dist')],
    {
      REGION: JSON.stringify(region.said),
    },
  );
  const phone = (number: number) => `http://telephone-${number}.localhost:${phones.said.port}`;

  return {
    browser,
    firstPage: `http://localhost:${phones.said.port}/`,
    phone,
    async openPhone(number, edition, path = '/') {
      const page = await openScreen(browser);
      // A failing step is reported by name, before the whole journey runs out of time.
      page.setDefaultTimeout(40000);
      page.on('pageerror', (error) => console.error(`telephone-${number}`, error));
      await page.goto(`${phone(number)}/installer?edition=${edition}`);
      if (path !== '/') await page.goto(phone(number) + path);
      return page;
    },
    async tellPhone(number, service, given) {
      const answer = await fetch(`http://127.0.0.1:${phones.said.port}/telephone-${number}/${service}`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(given),
      });
      if (!answer.ok) throw new Error(`The phone refused ${service} with ${answer.status}`);
    },
    async readSent(login) {
      const answer = await fetch(`${region.said.control}/envois?login=${encodeURIComponent(login)}`);
      return (await answer.json()) as Sent[];
    },
    readRegionPage: async () => (await fetch(region.said.control)).text(),
    async tellRegion<Answer>(path: string, given: object) {
      const answer = await fetch(region.said.control + path, { method: 'POST', body: JSON.stringify(given) });
      if (!answer.ok) throw new Error(`The region refused ${path} with ${answer.status}`);
      return (await answer.json()) as Answer;
    },
    async disturb(fault) {
      await fetch(region.said.control, { method: 'POST', body: JSON.stringify(fault) });
    },
    async calm() {
      await fetch(region.said.control, { method: 'DELETE' });
    },
    async close() {
      await browser.close();
      phones.process.kill();
      region.process.kill();
    },
  };
}
