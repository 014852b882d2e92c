/** @jest-environment node */
import type * as AppConfig from '@/core/config/appConfig';
import { getAppConfig } from '@/core/config/appConfig';
import type * as Build from '@/platform/build';
import type * as Http from '@/platform/http';
import type * as ApiFactory from '../ApiFactory';
import { guid, kalyraApis, kalyraApis_V2, kalyraApisPublic_V2 } from '../ApiFactory';
import { Api } from '../legacy/Api';
import { connectAs } from '@/testing/connectAs';
import { openLocalServer } from '@/testing/localServer';
import { kalyraApisCases } from './kalyraApis.cases';
import { kalyraApis_V2Cases, kalyraApisPublic_V2Cases } from './kalyraApis_V2.cases';
import { legacyApiCases } from './legacyApi.cases';
import { Body, FILE } from './notation';
import type { Line, SetCases } from './notation';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`. It is an object because the address is known only in `beforeAll`, after
 * the clients were set up.
 */
const mockServer = { address: '' };

// Every request goes to a server in this test; its path is the full address that was meant.
jest.mock('@/platform/http', () => {
  const platform = jest.requireActual<typeof Http>('@/platform/http');
  // Puts the server's address in front of the one that was meant. The path therefore starts with a
  // slash, which `received` cuts off.
  const requestAddress = (address = '') => mockServer.address + address;
  const createHttp: typeof platform.createHttp = (defaults) => {
    const http = platform.createHttp(defaults);
    http.interceptors.request.use((request) => ({ ...request, url: requestAddress(request.url) }));
    return http;
  };
  // `requestAddress` is replaced as well, so that a caller who uses it without an instance also
  // reaches the server.
  return { ...platform, createHttp, requestAddress };
});

let server: Awaited<ReturnType<typeof openLocalServer>>;

/**
 * The file name goes out with each answer, whatever its kind, and shows up only in the results of
 * file operations.
 */
function answerWith(status: number, text: string) {
  server.replyWith((response) => {
    response.writeHead(status, { 'content-disposition': 'attachment; filename="bilan.pdf"' });
    response.end(text);
  });
}

/** The requests that the server received since its answer was last set. */
const received = () =>
  server.received.map(({ verb, url, headers, body }) => ({ request: `${verb} ${url?.slice(1)}`, headers, body }));

beforeAll(async () => {
  server = await openLocalServer();
  mockServer.address = server.address;
});
afterAll(() => server.close());

const { baseAddress, version } = getAppConfig();
/**
 * The edition under test has no separate address for single sign-on; the test near the end covers
 * one that has.
 */
const BASES = { ...baseAddress, sso: baseAddress.publicServices };

/**
 * The flow identifier changes with each request, so only its form can be checked: 36 hexadecimal
 * digits and hyphens.
 */
const IDENTITY = {
  'client-type': 'Mobile',
  'client-version': version,
  'client-id': `kalyra:${guid}`,
  'x-logs-idflux': expect.stringMatching(/^[0-9a-f-]{36}$/),
};

/**
 * Must stay the JSON text of `VALUE`. The accent would reveal an answer decoded with the wrong
 * character set.
 */
const TEXT = '{"cle":"é"}';
const VALUE = { cle: 'é' };
const file = (status: number) => expect.objectContaining({ status, fileName: 'bilan.pdf', data: expect.anything() });

/**
 * For each kind of answer: the "Accept" header of the request, and the result of a call for each
 * status that isn't an error.
 */
const ANSWERS: Record<string, { accept?: string; gives: Record<number, unknown> }> = {
  '200 JSON': { accept: 'application/json', gives: { 200: VALUE, 204: null } },
  '201 JSON': { accept: 'application/json', gives: { 200: null, 201: VALUE, 204: null } },
  '200 text': { accept: 'text/plain', gives: { 200: TEXT, 204: null } },
  '201 text': { accept: 'text/plain', gives: { 200: null, 201: TEXT, 204: null } },
  none: { gives: { 200: null, 204: null } },
  file: { gives: { 200: file(200), 204: null, 206: file(206) } },
};

type Call = (...args: unknown[]) => Promise<unknown>;

const SETS: [name: string, clients: object, cases: SetCases][] = [
  ['kalyraApis', kalyraApis, kalyraApisCases],
  ['kalyraApis_V2', kalyraApis_V2, kalyraApis_V2Cases],
  ['kalyraApisPublic_V2', kalyraApisPublic_V2, kalyraApisPublic_V2Cases],
];

const calls = SETS.flatMap(([set, clients, cases]) =>
  Object.entries(cases).flatMap(([key, { base, lines }]) =>
    lines.map((line) => {
      // A key without a client gives an undefined `call`, so its own tests fail instead of the
      // whole file while the cases are collected.
      const client: object = Reflect.get(clients, key) ?? {};
      // The operation is taken off its client and called bare, so it must work without `this`.
      const call: Call = Reflect.get(client, line[0]);
      return { name: `${set}.${key}.${line[0]}`, base: BASES[base], call, line };
    }),
  ),
);

/** Each operation once, with its required arguments only. */
const shortest = [...new Map(calls.map((one) => [one.name, one])).values()];

/**
 * `Body` marks the argument that is sent as JSON. The client itself gets the plain value.
 */
const valueOf = (argument: unknown) => (argument instanceof Body ? argument.value : argument);

/**
 * Turns a call into a value that can be compared: `value` when it resolves, `message` and `status`
 * for an `Error`, `raised` for anything else that was thrown.
 */
async function outcomeOf(call: Call, args: unknown[]): Promise<unknown> {
  try {
    return { value: await call(...args.map(valueOf)) };
  } catch (error) {
    return error instanceof Error
      ? { message: error.message, status: Reflect.get(error, 'status') }
      : { raised: error };
  }
}

function expectedOutcome([, , , kind, special]: Line, status: number): unknown {
  // `special` is a status, a space and a message, so `slice(4)` leaves the message. For 401 and
  // 404 the parsed answer itself is raised instead, as long as there is one.
  if (special?.startsWith(`${status} `)) {
    return status === 401 || status === 404 ? { raised: VALUE } : { message: special.slice(4), status };
  }
  const { gives } = ANSWERS[kind.split(' as ')[0]];
  // Looks for the key, not the value, since null is a valid result. For '201 JSON' a 200 gives
  // null, a 201 gives `VALUE` and a 400 gives the general error.
  return status in gives ? { value: gives[status] } : { message: 'An unexpected server error occurred.', status };
}

// An operation may have several lines, hence the set. Both sides are sorted, as the order of
// declaration doesn't matter.
it.each(SETS)('%s has the operations of its lines, and no other', (_set, clients, cases) => {
  const operations = Object.entries(clients).map(([key, client]) => [key, Object.keys(client as object).sort()]);
  const lines = Object.entries(cases).map(([key, client]) => [
    key,
    [...new Set(client.lines.map(([operation]) => operation))].sort(),
  ]);
  expect(Object.fromEntries(operations)).toEqual(Object.fromEntries(lines));
});

it.each(calls)('$name sends $line.2', async ({ base, call, line: [, args, request, kind] }) => {
  // A 204 without content is a success for each kind of answer, so the test can look at the
  // request alone.
  answerWith(204, '');
  await outcomeOf(call, args);

  const [verb, path] = request.split(' ');
  // A kind may end in ' as ' and another "Accept" value. Otherwise the usual one applies, and for
  // 'none' and 'file' the header must be absent.
  const [usual, accept = ANSWERS[usual].accept] = kind.split(' as ');
  // Without a `Body` argument or a file, the request must have an empty body and no content type.
  const json = args.find((argument) => argument instanceof Body);
  const isUpload = args.includes(FILE);

  expect(received()).toEqual([
    {
      request: `${verb} ${base}${path}`,
      headers: expect.objectContaining({ ...IDENTITY, platform: 'Mobile' }),
      body: isUpload
        ? expect.stringMatching(/^--[^]*; name="file"[^]*\r\n\r\ncontenu\r\n--/)
        : (JSON.stringify(json?.value) ?? ''),
    },
  ]);
  const { headers } = server.received[0];
  expect(headers.accept).toBe(accept);
  expect(headers['content-type']?.split(';')[0]).toBe(isUpload ? 'multipart/form-data' : json && 'application/json');
});

it.each(shortest)('$name gives or raises what the status says', async ({ call, line }) => {
  for (const status of [200, 201, 204, 206, 400, 401, 404, 500]) {
    answerWith(status, TEXT);
    // The status stands on both sides so that a failure shows which round of the loop it came
    // from.
    expect([status, await outcomeOf(call, line[1])]).toEqual([status, expectedOutcome(line, status)]);
  }
});

it.each(calls.filter(({ line }) => /^40[14] /.test(line[4] ?? '')))(
  '$name raises its own message when the answer has no error to raise',
  async ({ call, line: [, args, , , special = ''] }) => {
    const status = Number(special.slice(0, 3));
    // The text 'null' parses to nothing that could be raised, so the operation has to fall back on
    // its own message.
    answerWith(status, 'null');
    expect(await outcomeOf(call, args)).toEqual({ message: special.slice(4), status });
  },
);

it.each(shortest.filter(({ line }) => line[1].some((argument) => !(argument instanceof Body))))(
  '$name refuses at once a call without one of its parameters',
  ({ call, line: [, args] }) => {
    args.forEach((argument, index) => {
      // Arguments that are already undefined are optional, and a body isn't covered by this check.
      if (argument === undefined || argument instanceof Body) return;
      // `with` returns a copy, so the next round starts again from the full list.
      const incomplete = args.map(valueOf).with(index, undefined);
      // The error must come from the call itself: a rejected promise wouldn't satisfy `toThrow`.
      expect(() => void call(...incomplete)).toThrow(/^The parameter '\w+' (must be defined|cannot be null)/);
    });
  },
);

it('reaches single sign-on at an address of its own in the other editions', async () => {
  answerWith(204, '');
  // Addresses are read while the modules load, so another edition needs a fresh registry. `doMock`
  // isn't moved to the top like `mock`, and so can use `build` from the line above it.
  await jest.isolateModulesAsync(async () => {
    const { build } = jest.requireActual<typeof Build>('@/platform/build');
    jest.doMock('@/platform/build', () => ({ build: { ...build, edition: 'KESTRAL' } }));
    const { ssoServices } = jest.requireActual<typeof AppConfig>('@/core/config/appConfig').getAppConfig().baseAddress;
    await jest.requireActual<typeof ApiFactory>('../ApiFactory').kalyraApis.sso.generateWebToken({});
    expect(received()).toMatchObject([{ request: `POST ${ssoServices}/api/SSO/GenerateWebToken` }]);
  });
});

it.each(legacyApiCases)('Api.$method sends $request', async ({ method, args, request, body, headers }) => {
  connectAs('ps-1');
  // Unlike the operations of the clients, this method keeps `Api` as its `this`.
  const call: Call = Reflect.get(Api, method).bind(Api);
  const base = `${baseAddress.securedServices}api/Professionnel/`;
  answerWith(200, TEXT);

  expect(await call(base, ...args)).toEqual(VALUE);
  const [verb, path] = request.split(' ');
  // Headers named by a case are spread after these and replace them where both have the same key.
  const standard = { accept: 'application/json', 'content-type': 'application/json', datatype: 'json' };
  expect(received()).toEqual([
    {
      request: `${verb} ${base}${path}`,
      headers: expect.objectContaining({ ...IDENTITY, ...standard, ...headers }),
      body: JSON.stringify(body) ?? '',
    },
  ]);
});
