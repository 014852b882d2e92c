import { createServer as createPlainServer, type Server } from 'node:http';
import { createServer } from 'node:https';
import { setImmediate } from 'node:timers/promises';

import { ANSWERS } from './answers/answers';
import { AnswerTable } from './answerTable';
import { openAuthority } from './authority';
import { publicBases, securedBases } from './bases';
import { createControl } from './control';
import { announceOtherwise } from './otherAnswers';
import { createRegion, type Region } from './region';
import { createRouter } from './router';
import { EDITIONS, type Sizes } from './seed/seed';

interface Options {
  /** 0 chooses a free port. */
  secured: number;
  public: number;
  control: number;
  /** The folder in which the certificate authority is stored. */
  folder: string;
  sizes?: Partial<Sizes>;
  otherAnswers?: boolean;
}

function listen(server: Server, port: number): Promise<number> {
  // Idle connections are never closed: a client might be sending a request on one at that moment, which would fail.
  server.keepAliveTimeout = 0;
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', () => resolve((server.address() as { port: number }).port));
  });
}

/** Creates the conversations in advance, and lets requests be answered in between. */
async function prepareEditions({ messagerieOf }: Region): Promise<void> {
  for (const edition of EDITIONS) {
    await setImmediate();
    messagerieOf(edition);
  }
}

/** Starts the region's servers on this machine's loopback address. */
export async function startRegion(options: Options) {
  const authority = openAuthority(options.folder);
  const region = createRegion(authority, options.sizes, options.otherAnswers);
  const answers = new AnswerTable(ANSWERS);
  const tls = { key: authority.serverKey, cert: authority.serverCertificate, ca: authority.certificate };
  const secured = createServer(
    { ...tls, requestCert: true, rejectUnauthorized: true },
    createRouter(region, securedBases(), answers),
  );
  if (options.otherAnswers) region.live.changeSending((adapter) => announceOtherwise(region, adapter));
  region.live.attach(secured);
  const open = createServer(tls, createRouter(region, publicBases(), answers));
  const control = createPlainServer(createControl(region));

  region.hosts.secured = `https://securise.region.localhost:${await listen(secured, options.secured)}`;
  region.hosts.public = `https://public.region.localhost:${await listen(open, options.public)}`;
  const controlPort = await listen(control, options.control);

  void prepareEditions(region);

  return {
    region,
    /** The addresses that the program which started the region needs. */
    address: { hosts: region.hosts, control: `http://127.0.0.1:${controlPort}`, authority: authority.certificate },
    async close() {
      await region.live.close();
      for (const server of [secured, open, control]) {
        server.closeAllConnections();
        server.close();
      }
    },
  };
}
