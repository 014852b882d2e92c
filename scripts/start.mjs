// Starts the demonstration region and its phones, and prints the address of the page that opens the app.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';

import { installPackages, ROOT } from './setup.mjs';

/** The ports of the phones and of the region's three servers. */
const PORTS = [8088, 7443, 7444, 7445];

const isTaken = (port) =>
  new Promise((resolve) => {
    const server = createServer().once('error', () => resolve(true));
    server.listen(port, '127.0.0.1', () => server.close(() => resolve(false)));
  });

// Checks the ports before the build, which would replace the files of a running demonstration.
const taken = [];
for (const port of PORTS) if (await isTaken(port)) taken.push(port);
if (taken.length > 0) {
  console.error(`Ports déjà pris (${taken.join(', ')}) : Kalyra tourne peut-être sur http://localhost:${PORTS[0]}/`);
  process.exit(1);
}

installPackages();

const { buildWeb } = await import('./buildWeb.mjs');
console.log('Préparation de l’application…');
await buildWeb();

/** Starts a server of `demo/`, and waits for the line in which it tells its address. */
function start(file, options, environment = {}) {
  const child = spawn(process.execPath, ['--import', 'tsx', file, ...options], {
    cwd: ROOT,
    env: { ...process.env, ...environment },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  process.once('exit', () => child.kill());
  child.once('exit', (code) => process.exit(code ?? 0));
  const lines = createInterface({ input: child.stdout });
  return new Promise((resolve) => lines.once('line', resolve));
}

for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit());

const region = await start('demo/region/main.ts', process.argv.slice(2));
const phones = JSON.parse(await start('demo/phone/main.ts', [], { REGION: region }));
console.log(`Kalyra est prête : http://localhost:${phones.port}/`);
