/** @jest-environment node */
// The expected requests describe the platform independently of the services: a shared mistake would go unnoticed.
import { getAppConfig } from '@/core/config/appConfig';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, Refusal } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import * as content from './content.cases';
import type { Contract } from './notation';
import * as patient from './patient.cases';
import * as people from './people.cases';
import * as planning from './planning.cases';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

type Service = Record<string, (...given: unknown[]) => Promise<unknown>>;

/**
 * The filter drops exported helpers such as ADDRESS, which patient.cases.ts shares with
 * people.cases.ts and which aren't contracts.
 */
const CONTRACTS = Object.entries({ ...patient, ...content, ...people, ...planning }).filter(([name]) =>
  name.endsWith('Service'),
) as [string, Contract][];
const WITHOUT_REQUEST = ['getIconName', 'convertAlertLevel'];
const ANSWER = [{ said: 'oui' }];

const OWN = '7';
const COLLEAGUE = '8';

// Acting for account 8 while 7 is connected gives the claims header two possible values, so the
// test can tell which account a method serves.
beforeEach(() => void startConnected().dispatch(setUserAgirAuNomDe(COLLEAGUE)));

/** The path and query of an address, decoded for comparison. An ampersand inside a value stays encoded. */
function readAddress(url: string): string {
  const [path, query] = url.replace(getAppConfig().baseAddress.endpointVantor ?? '', '').split('?');
  // URLSearchParams decodes names and values, so an address with A%20%26%20B is compared as A %26
  // B.
  const pairs = [...new URLSearchParams(query)].map(([name, value]) => `${name}=${value.replaceAll('&', '%26')}`);
  return query === undefined ? path : `${path}?${pairs.join('&')}`;
}

const readBody = (body: unknown) =>
  body instanceof FormData ? Object.fromEntries(body as unknown as Iterable<[string, string]>) : body;

describe.each(CONTRACTS)('%s', (name, { room = 'services', own = [], response = [], body = [] }) => {
  const create = () => new (jest.requireActual<Record<string, new () => Service>>(`../../${room}/${name}`)[name])();
  const lines = [...response, ...body].map((line) => [line[0], line] as const);

  test('every method has a line in one of the files *.cases.ts', () => {
    // Object.keys sees an instance's own fields, not methods on its prototype, so this check
    // covers methods that are assigned as fields.
    const methods = Object.keys(create()).filter((method) => !WITHOUT_REQUEST.includes(method));
    expect(methods.sort()).toEqual([...new Set(lines.map(([method]) => method))].sort());
  });

  test.each(lines)('%s', async (method, line) => {
    const [, given, request, sent] = line;
    backEnd.answers[''] = () => ANSWER;
    const resolved = await create()[method](...given);

    const received = backEnd.received.map((each) => [
      `${each.request.split(' ')[0]} ${readAddress(each.url)}`,
      readBody(each.body),
    ]);
    // Comparing the whole list also proves that the call sent exactly one request. For a line
    // without a body, sent is undefined, and so must the received body be.
    expect(received).toEqual([[request, sent]]);
    expect(backEnd.received[0].headers['x-claims-iddelegant']).toBe(own.includes(method) ? OWN : COLLEAGUE);
    if (body.includes(line)) expect(resolved).toEqual(ANSWER);
    // A service may add to its answer the zeros that were left out.
    else {
      // Spreading the list gives { 0: { said: 'oui' } }, which toMatchObject accepts even if the
      // received data has further fields. Downloads need only some data that is neither null nor
      // undefined.
      const data: unknown = method.startsWith('Download') ? expect.anything() : { ...ANSWER };
      expect(resolved).toMatchObject({ status: 200, data });
    }

    backEnd.answers[''] = () => new Refusal(400, '{"Message":"Non"}');
    const refused = create()[method](...given);
    const refusal = { status: 400, data: { Message: 'Non' } };
    // On a refusal, the GET methods of AttachmentService resolve with undefined. createStep
    // rejects with status and data at the top level, the others with both under response.
    if (name === 'AttachmentService' && request.startsWith('GET')) await expect(refused).resolves.toBeUndefined();
    else await expect(refused).rejects.toMatchObject(method === 'createStep' ? refusal : { response: refusal });
  });
});
