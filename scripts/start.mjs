// Starts the demonstration region and the phones, and names the page from which the app opens.
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

import { installPackages, ROOT } from './setup.mjs';

installPackages();

const { buildWeb } = await import('./buildWeb.mjs');
console.log('Préparation de l’application…');
await buildWeb();

/** Starts a server of `demo/` and waits for the line in which it says where it listens. */
function start(file, options, environment = {}) {
  const child = spawn(process.execPath, ['--import', 'tsx', file, ...options], {
    cwd: ROOT,
    env: { ...process.env, ...environment },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  child.once('exit', (code) => process.exit(code ?? 0));
  const lines = createInterface({ input: child.stdout });
  return new Promise((resolve) => lines.once('line', resolve));
}

const region = await start('demo/region/main.ts', process.argv.slice(2));
const phones = JSON.parse(await start('demo/phone/main.ts', [], { REGION: region }));
console.log(`Les comptes et les codes envoyés par la région : ${JSON.parse(region).control}/`);
console.log(`Kalyra est prête : http://localhost:${phones.port}/`);
