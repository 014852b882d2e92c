// Starts the demonstration region and its phones, and prints the address of the page that opens the app.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';

import { installPackages, ROOT } from './setup.mjs';

// `--port 9000` gives the first page another port. Other options, such as `--conversations 5000`, go to the region.
const options = process.argv.slice(2);
const given = options.indexOf('--port');
const [, port = '8088'] = given < 0 ? [] : options.splice(given, 2);

console.log('Préparation de l’application… (la première fois, cela prend quelques minutes)');
installPackages();

const { buildWeb } = await import('./buildWeb.mjs');
await buildWeb();

const isFreeAt = (host, wanted) =>
  new Promise((resolve) => {
    const server = createServer().once('error', ({ code }) => resolve(code !== 'EADDRINUSE' && code !== 'EACCES'));
    server.listen(wanted, host, () => server.close(() => resolve(true)));
  });

/** A browser looks for `localhost` at both addresses, and another program may hold only one of them. */
const isFree = async (wanted) => (await isFreeAt('127.0.0.1', wanted)) && (await isFreeAt('::1', wanted));

/** The ports of the phones and of the region's three servers: each is the next free one. */
const ports = [];
for (let wanted of [Number(port), 7443, 7444, 7445]) {
  while (ports.includes(wanted) || !(await isFree(wanted))) wanted += 1;
  ports.push(wanted);
}
const [phonesPort, secured, open, control] = ports.map(String);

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

const region = await start('demo/region/main.ts', [
  `--secured=${secured}`,
  `--public=${open}`,
  `--control=${control}`,
  ...options,
]);
const phones = JSON.parse(await start('demo/phone/main.ts', ['--port', phonesPort], { REGION: region }));
console.log(`Kalyra est prête : http://localhost:${phones.port}/`);
