// `npm run bench` measures everything, `npm run bench startUp` one thing. Each figure stands beside a neighbour
// measured in the same run, on production builds and a slowed processor, and ends when the content can be read.
import { findChromium, installChromium, installPackages } from '../setup.mjs';

installPackages();
installChromium();
process.env.CHROMIUM = findChromium();

const { buildWeb } = await import('../buildWeb.mjs');
const { runBenches } = await import('./benches.ts');

await runBenches(process.argv.slice(2), buildWeb);
console.log(`The bench took ${Math.round(process.uptime())} s.`);
