/** @jest-environment node */
import { inspect } from 'node:util';

import { setUserTokenKestral } from '@/auth/connection/connectionRoutes';
import { connectUser } from '@/auth/connection/connectUser';
import { associateDeviceOtp } from '@/auth/pairing/associateDevice';
import { createPSPasswordAndRequestOtp, requestOtp } from '@/auth/pairing/requestOtp';
import { fetchFailureAction } from '@/core/store/failureActions';
import type { AppDispatch } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { pushFichierTemporaire } from '@/messagerie/brouillon/envoiMessageSlice';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { settle, startStore } from '@/testing/startStore';

jest.unmock('@/platform/log');

const SECRET = 'Tres-Secret-42';
const fichier = { NomFichierTravail: 'bilan', MimeType: 'text/plain', Date: '', IdTypePiece: 1 };

async function readLog(act: (dispatch: AppDispatch) => unknown): Promise<string> {
  const lines: unknown[] = [];
  const spies = (['log', 'warn', 'error'] as const).map((level) =>
    jest.spyOn(console, level).mockImplementation((...line) => void lines.push(line)),
  );
  backEnd.answers[''] = () => NO_NETWORK;
  act(startStore().dispatch);
  await settle(5000);
  for (const spy of spies) spy.mockRestore();
  return inspect(lines, { depth: null, maxArrayLength: null, maxStringLength: null });
}

test.each<[string, (dispatch: AppDispatch) => unknown, string]>([
  ['a request for a code without answer', (dispatch) => dispatch(requestOtp(SECRET, 'brume', 'mail')), 'ERR_NETWORK'],
  [
    'an activation without answer',
    (dispatch) => dispatch(createPSPasswordAndRequestOtp(SECRET, 'brume', SECRET, 'sms')),
    'ERR_NETWORK',
  ],
  ['a pairing without answer', (dispatch) => dispatch(associateDeviceOtp(SECRET, '1', SECRET)), 'ERR_NETWORK'],
  ['a connection', (dispatch) => dispatch(connectUser(SECRET)).catch(() => undefined), 'globalStatus'],
  [
    'a failure that is no Error',
    (dispatch) => dispatch(fetchFailureAction({ error: { status: 400, data: SECRET } })),
    '400',
  ],
  [
    'a kept password',
    (dispatch) => dispatch(setUserConnectionInfos({ password: SECRET, codeActivation: SECRET })),
    '***',
  ],
  ['a token', (dispatch) => dispatch(setUserTokenKestral(SECRET)), '***'],
  ['a file', (dispatch) => dispatch(pushFichierTemporaire({ ...fichier, ContenuFichierTravail: SECRET })), 'bilan'],
])('the log of a development build tells of %s, without its secret', async (_, act, told) => {
  const written = await readLog(act);
  expect(written.includes(told)).toBe(true);
  expect(written.split('\n').filter((line) => line.includes(SECRET))).toEqual([]);
});

test('a released app writes the type of an action and nothing else', async () => {
  const build = jest.replaceProperty(globalThis as unknown as { __DEV__: boolean }, '__DEV__', false);
  const action = setUserConnectionInfos({ login: 'brume' });
  const written = await readLog((dispatch) => dispatch(action));
  build.restore();
  expect(written).toContain(action.type);
  expect(written).not.toContain('brume');
});
