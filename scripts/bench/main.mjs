// `npm run bench` measures everything, `npm run bench startUp` one thing. Each figure stands beside a bare neighbour
// measured in the same run, on production builds and a slowed processor.
import { findChromium, installChromium, installPackages } from '../setup.mjs';

installPackages();
installChromium();

const { buildWeb } = await import('../buildWeb.mjs');
const { chromium } = await import('playwright-core');

const BENCHES = ['startUp', 'unlock', 'selectableList', 'inbox', 'conversation', 'androidSize'];
const wanted = process.argv.slice(2);

await buildWeb();
const browser = await chromium.launch({ executablePath: findChromium() });
for (const name of BENCHES) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  const { run } = await import(`./${name}.ts`);
  await run(browser);
}
await browser.close();
