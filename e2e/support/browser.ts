import { type Browser, chromium } from 'playwright-core';

declare global {
  /** The browsers of this file's journeys, for `environment.ts`. */
  var browsers: Browser[] | undefined;
}

/** Keeps the browser quiet where there is no internet. */
const QUIET = ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'];

/**
 * Starts the browser named in CHROMIUM. A test starts it before its servers, which would otherwise go on running when
 * there is no browser.
 */
export async function launchBrowser(): Promise<Browser> {
  const executablePath = process.env.CHROMIUM;
  if (!executablePath) throw new Error('The journeys need Chromium: install it, or name a browser in CHROMIUM.');
  const browser = await chromium.launch({ executablePath, args: QUIET });
  (global.browsers ??= []).push(browser);
  return browser;
}
