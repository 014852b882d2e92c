import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { join } from 'node:path';
import { createInterface } from 'node:readline';

import { type Browser, chromium, type Page } from 'playwright-core';

import type { Fault } from '../../demo/region/faults';

const ROOT = join(__dirname, '../..');

/** Starts a server of `demo/` and waits for the line in which it says where it listens. */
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

export interface World {
  /** Opens a phone with an edition of the app, at phone size. */
  openPhone(number: number, edition: string, path?: string): Promise<Page>;
  /** Disturbs the region's next answers. */
  disturb(fault: Fault): Promise<void>;
  calm(): Promise<void>;
  close(): Promise<void>;
}

/** A region, its phones and a browser of their own, on free ports. */
export async function openWorld(): Promise<World> {
  const region = await start<{ control: string }>('demo/region/main.ts', [
    ...['--secured', '0', '--public', '0', '--control', '0'],
  ]);
  const phones = await start<{ port: number }>('demo/phone/main.ts', ['--port', '0'], {
    REGION: JSON.stringify(region.said),
  });
  const executablePath = process.env.CHROMIUM ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim();
  const browser: Browser = await chromium.launch({
    executablePath,
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'],
  });

  return {
    async openPhone(number, edition, path = '/') {
      const context = await browser.newContext({ viewport: { width: 390, height: 780 }, locale: 'fr-FR' });
      const page = await context.newPage();
      page.on('pageerror', (error) => console.error(`telephone-${number}`, error));
      const origin = `http://telephone-${number}.localhost:${phones.said.port}`;
      await page.goto(`${origin}/installer?edition=${edition}`);
      if (path !== '/') await page.goto(origin + path);
      return page;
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
