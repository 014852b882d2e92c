import { createServer as createPlainServer } from 'node:http';
import { createServer } from 'node:https';
import type { Server } from 'node:net';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { configurationAnswers } from './answers/configuration';
import { openAuthority } from './authority';
import { publicBases, securedBases } from './bases';
import { Faults, type Fault } from './faults';
import { createRouter } from './router';

const { values } = parseArgs({
  options: {
    // 0 takes any free port.
    secured: { type: 'string', default: '7443' },
    public: { type: 'string', default: '7444' },
    control: { type: 'string', default: '7445' },
    folder: { type: 'string', default: join(__dirname, '../../.region') },
  },
});

const authority = openAuthority(values.folder);
const answers = [...configurationAnswers];
const faults = new Faults();

const tls = { key: authority.serverKey, cert: authority.serverCertificate, ca: authority.certificate };
const secured = createServer(
  { ...tls, requestCert: true, rejectUnauthorized: true },
  createRouter(securedBases(), answers, faults),
);
const open = createServer(tls, createRouter(publicBases(), answers, faults));

/** Tells the region, from a test, to delay, refuse, cut or spoil single answers. */
const control = createPlainServer((request, response) => {
  const chunks: Buffer[] = [];
  request.on('data', (chunk: Buffer) => chunks.push(chunk));
  request.on('end', () => {
    if (request.method === 'DELETE') faults.clear();
    else faults.add(JSON.parse(Buffer.concat(chunks).toString('utf8')) as Fault);
    response.end();
  });
});

function listen(server: Server, port: string): Promise<number> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(Number(port), '127.0.0.1', () => resolve((server.address() as { port: number }).port));
  });
}

async function start() {
  const ports = {
    secured: await listen(secured, values.secured),
    public: await listen(open, values.public),
    control: await listen(control, values.control),
  };
  // Whoever started the region reads this line.
  console.log(
    JSON.stringify({
      hosts: {
        secured: `https://securise.region.localhost:${ports.secured}`,
        public: `https://public.region.localhost:${ports.public}`,
      },
      control: `http://127.0.0.1:${ports.control}`,
      authority: authority.certificate,
    }),
  );
}

void start();
