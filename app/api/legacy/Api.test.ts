/** @jest-environment node */
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { logError, logWarning } from '@/platform/log';
import { connectAs } from '@/testing/connectAs';
import { openLocalServer } from '@/testing/localServer';
import { Api } from './Api';

// The requests here really travel to a local server, so the HTTP module mustn't be a mock. Jest
// lifts this call above the imports, before `Api` loads the module.
jest.unmock('@/platform/http');

let server: Awaited<ReturnType<typeof openLocalServer>>;
/**
 * Replaces the installation of a certificate, and counts how often `send` asks for it.
 */
const reconnect = jest.spyOn(ClientCertificate, 'reconnect').mockResolvedValue(undefined);

beforeAll(async () => {
  server = await openLocalServer();
});
beforeEach(() => {
  // Forgets the recorded calls but keeps the implementations, so `reconnect` goes on resolving.
  jest.clearAllMocks();
  // The account that `Api` uses when a call names none.
  connectAs('PS-7');
});
afterAll(() => server.close());

test('requests carry the account in whose name they are made, except where they must not', async () => {
  server.replyWith((response) => response.end('{}'));
  await Api.get(server.address, 'Lire', { texte: 'a&b é', rien: null });
  // The account passed as an argument wins over the one that the body already holds.
  await Api.post(server.address, 'Ecrire', { idTechPsIdentifie: 'autre', login: 'x' }, 'PS-8');
  await Api.postWithBody(server.address, 'Chercher', { page: 0 }, { mot: 'x' });
  await Api.postWithoutAddingIdTechPs(server.address, 'Certificate', {
    senderId: 'x',
    headers: { Authorization: 'Bearer y' },
  });
  // Null means "no account" and, unlike undefined, doesn't call up the current one. It vanishes
  // from a query but stays in a JSON body as null.
  await Api.get(server.address, 'Lire', undefined, null);
  await Api.put(server.address, 'Ecrire', undefined, null);

  expect(server.received).toMatchObject([
    { verb: 'GET', url: '/Lire?texte=a%26b%20%C3%A9&idTechPsIdentifie=PS-7', body: '' },
    { verb: 'POST', url: '/Ecrire', body: '{"idTechPsIdentifie":"PS-8","login":"x"}' },
    { verb: 'POST', url: '/Chercher?page=0', body: '{"mot":"x"}' },
    { verb: 'POST', url: '/Certificate', headers: { authorization: 'Bearer y' }, body: '{"senderId":"x"}' },
    { verb: 'GET', url: expect.stringMatching(/^\/Lire\??$/) },
    { verb: 'PUT', body: '{"idTechPsIdentifie":null}' },
  ]);
  // Node gives the names of received headers in lower case, hence `datatype` for `dataType`.
  const standard = {
    accept: 'application/json',
    'content-type': 'application/json',
    datatype: 'json',
    'client-type': 'Mobile',
  };
  for (const { headers } of server.received) expect(headers).toMatchObject(standard);
});

// The rows cover a leading byte order mark, the wrappers around `data`, a falsy `data` that leaves
// the answer whole, and texts that aren't JSON. Markup gives undefined.
test.each([
  ['\uFEFF{"d":[1]}', { d: [1] }],
  ['{"data":{"a:GetListPsResult":{"a:Ps":{"b:Nom":"x"},"@n":"1"}}}', [{ Nom: 'x' }]],
  ['{"data":{"a:Result":[null,{"b:Nom":"x"}]}}', [{ Nom: 'x' }]],
  ['{"data":0,"target":1}', { data: 0, target: 1 }],
  ['', ''],
  ['pas du json', 'pas du json'],
  ['<certificat>secret</certificat>', undefined],
])('the answer %j', async (text, expected) => {
  server.replyWith((response) => response.end(text));
  expect(await Api.get(server.address, 'Lire')).toEqual(expected);
  // A warning may tell the length of an answer but not its content.
  expect(JSON.stringify(jest.mocked(logWarning).mock.calls)).not.toContain('secret');
});

test('a lost certificate is installed again, once', async () => {
  // Only the first request gets 421, so the repeat that `send` makes by itself succeeds. The JSON
  // text `"lu"` is read as a plain string.
  server.replyWith((response) => response.writeHead(server.received.length === 1 ? 421 : 200).end('"lu"'));
  expect(await Api.post(server.address, 'Lire', { a: 1 })).toBe('lu');
  const [first, second] = server.received;
  expect(second.body).toBe(first.body);
  // The headers are built anew for the repeat, which gives it an identifier of its own.
  expect(second.headers['x-logs-idflux']).not.toBe(first.headers['x-logs-idflux']);
  expect(reconnect).toHaveBeenCalledTimes(1);

  // Now every request is refused: "refus 2" is the answer to the repeat, after which no third
  // attempt follows.
  server.replyWith((response) => response.writeHead(421).end(`refus ${server.received.length}`));
  await expect(Api.get(server.address, 'Lire')).rejects.toMatchObject({ status: 421, reason: 'refus 2' });
  expect(reconnect).toHaveBeenCalledTimes(2);

  // If the installation fails, the caller gets that error in place of the refusal.
  reconnect.mockRejectedValueOnce(new Error('no certificate'));
  await expect(Api.get(server.address, 'Lire')).rejects.toThrow('no certificate');
});

// A refusal goes unlogged either for its message, whatever the path, or for its path, whatever the
// message. The last row has neither and is logged once.
test.each([
  ['Search', '{"Message":"FunctionalErrorSearchDravo"}', 0],
  ['GetGlobalAlertMessage', 'panne', 0],
  ['Search', 'panne', 1],
])('a refusal of %s with %s is reported %i times', async (path, text, times) => {
  server.replyWith((response) => response.writeHead(500).end(text));
  await expect(Api.get(server.address, path, { mot: 'secret' })).rejects.toMatchObject({ reason: text });
  expect(logError).toHaveBeenCalledTimes(times);
  // The searched word is part of the query, which must not reach the log.
  expect(JSON.stringify(jest.mocked(logError).mock.calls)).not.toContain('secret');
});

test('a cut connection reaches the caller as such', async () => {
  server.replyWith((response) => response.destroy());
  // Without an answer there is no status to judge, so the library's error keeps its `code`.
  await expect(Api.get(server.address, 'Lire')).rejects.toMatchObject({ code: 'ECONNRESET' });
});
