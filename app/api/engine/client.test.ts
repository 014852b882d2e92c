/** @jest-environment node */
import axios, { type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';

import { guardAnswers } from '@/platform/http/guardAnswers';
import { openLocalServer } from '@/testing/localServer';
import { DocumentClient } from '../v1/DocumentClient';
import type { MultiDocRequest } from '../v1/DocumentClient.types';
import { FichierTravailClient } from '../v2/FichierTravailClient';
import { defineClient } from './client';
import { operation } from './operation';

// The tests need the real HTTP module, since they look at what arrives at a local server.
jest.unmock('@/platform/http');

/**
 * Between them these operations place an argument in the path, the body and the query.
 */
const Client = defineClient({
  lire: operation<(id: number) => { nom: string }>('GET', '/api/dossiers/{id}', 'id'),
  ecrire: operation<(id: number, texte?: string | null) => null>('PUT', '/api/dossiers/{id}', 'id :body', {
    answer: 'none',
  }),
  fermer: operation<(code: string) => null>('POST', '/api/fermer', 'code', { answer: 'none' }),
});

/**
 * One server serves the whole run; each test sets its reply before it sends anything.
 */
let server: Awaited<ReturnType<typeof openLocalServer>>;
beforeAll(async () => {
  server = await openLocalServer();
});
afterAll(() => server.close());

test('requests carry what their operation says and nothing else', async () => {
  // The same JSON answers all four calls; `ecrire` and `fermer` expect no content and ignore it.
  server.replyWith((response) => response.end('{"nom":"Dossier"}'));
  const client = new Client(server.address);

  expect(await client.lire(3)).toEqual({ nom: 'Dossier' });
  await client.ecrire(3, 'été');
  // An explicit null is sent as the JSON text `null`, not as an empty body.
  await client.ecrire(3, null);
  await client.fermer('a+b');

  // The array must match in length too, so exactly four requests arrived. The double slash comes
  // from joining the server's address to a path that starts with one.
  expect(server.received).toMatchObject([
    { verb: 'GET', url: '//api/dossiers/3', headers: { accept: 'application/json', platform: 'Mobile' }, body: '' },
    { verb: 'PUT', url: '//api/dossiers/3', headers: { 'content-type': 'application/json' }, body: '"été"' },
    { body: 'null' },
    { verb: 'POST', url: '//api/fermer?code=a%2Bb', body: '' },
  ]);
  // `toMatchObject` can't show that a header is absent, hence these separate checks.
  expect(server.received[3].headers).not.toHaveProperty('accept');
  expect(server.received[3].headers).not.toHaveProperty('content-type');
});

test('a wrong argument throws at the call, and nothing leaves', () => {
  server.replyWith((response) => response.end());
  const client = new Client(server.address);
  // The error is thrown synchronously, not as a rejected promise, so the call is wrapped in a
  // function.
  expect(() => void client.lire(null as never)).toThrow("The parameter 'id' must be defined.");
  // This holds only if the requests of the previous test are no longer in `received`.
  expect(server.received).toEqual([]);
});

test('failures stay what they are', async () => {
  const client = new Client(server.address);
  server.replyWith((response) => response.writeHead(500).end('<html>panne</html>'));
  await expect(client.lire(3)).rejects.toMatchObject({
    isApiException: true,
    status: 500,
    response: '<html>panne</html>',
  });

  // The connection drops without an answer, so there is no status and the network error comes
  // through with its own code.
  server.replyWith((response) => response.destroy());
  await expect(client.lire(3)).rejects.toMatchObject({ code: 'ECONNRESET' });

  // The server never replies, which leaves the 50 ms limit to end the call. Request options follow
  // the operation's own arguments.
  server.replyWith(() => undefined);
  await expect(client.lire(3, { timeout: 50 })).rejects.toMatchObject({ code: 'ECONNABORTED' });
});

test('an upload tells its progress and can be given up', async () => {
  const client = new FichierTravailClient(server.address);
  const file = new File(['x'.repeat(300_000)], 'radio.png', { type: 'image/png' });
  const progress: (number | undefined)[] = [];

  server.replyWith((response) => response.writeHead(201).end('815'));
  const send = () =>
    client.createFichierTravail(5, 'Chat', undefined, undefined, undefined, file, {
      onUploadProgress: (event) => progress.push(event.progress),
    });
  expect(await send()).toBe('815');
  const [{ url, headers, body }] = server.received;
  // The three undefined arguments leave no trace in the query.
  expect(url).toBe('//api/v2/fichiers-travail?idDocumentTravail=5&source=Chat');
  expect(headers['content-type']).toMatch(/^multipart\/form-data; boundary=/);
  expect(body).toMatch(/Content-Disposition: form-data; name="file"; filename="radio.png"\r\nContent-Type: image\/png/);
  // The last progress event must report the whole upload, as a fraction of 1.
  expect(progress.at(-1)).toBe(1);

  const giveUp = new AbortController();
  // Aborts once the request has reached the server, so the call is given up under way and not
  // before it starts.
  server.replyWith(() => giveUp.abort());
  const { signal } = giveUp;
  const upload = client.createFichierTravail(5, 'Chat', undefined, undefined, undefined, file, { signal });
  await expect(upload).rejects.toMatchObject({ code: 'ERR_CANCELED' });
});

test('a document that comes inside JSON has the time of a file to arrive', async () => {
  // Stands in for the network and records each request's configuration, from which the timeouts
  // are read.
  const adapter = jest.fn(
    async (config: InternalAxiosRequestConfig) => ({ status: 200, data: '[]', config }) as AxiosResponse,
  );
  const client = new DocumentClient('', guardAnswers(axios.create({ adapter })));
  await client.getMultiDoc({} as MultiDocRequest);
  await client.getInfosDocInitial({});
  // In milliseconds: ten minutes for the call that brings documents, one minute for the other.
  expect(adapter.mock.calls.map(([{ timeout }]) => timeout)).toEqual([600000, 60000]);
});
