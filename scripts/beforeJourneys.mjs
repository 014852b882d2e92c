// Jest calls this before the first journey: all of them use the same browser, and see the app as its sources are now.
import { buildWeb } from './buildWeb.mjs';
import { findChromium } from './setup.mjs';

export default async function beforeJourneys() {
  process.env.CHROMIUM = findChromium() ?? '';
  await buildWeb();
}
