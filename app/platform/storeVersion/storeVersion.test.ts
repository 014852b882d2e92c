import type { StoreVersion } from './types';

const PLAY = 'https://play.google.com/store/apps/details?id=fr.exemple.kalyra';
const APPLE = 'https://apps.apple.com/app/id42';
const playData = (version: string) =>
  `<script>AF_initDataCallback({data:[null,[[["${version}"]],[[[35]],[[[24,"7.0"]]]]]]})`;

function openPhone(system: string, hasStores: boolean, answer: string) {
  jest.resetModules();
  const stores = hasStores
    ? { playStoreId: 'fr.exemple.kalyra', appStoreId: '42' }
    : { playStoreId: '', appStoreId: '' };
  jest.doMock('../build', () => ({ build: { stores } }));
  jest.doMock('../appInfo', () => ({ appInfo: { getVersion: () => '2024.6.24' } }));
  jest.doMock('react-native', () => ({ Platform: { OS: system } }));
  const fetch = jest.fn(async () => ({ ok: true, text: async () => answer }));
  Object.defineProperty(globalThis, 'fetch', { value: fetch, configurable: true });
  return { fetch, ...jest.requireActual<{ storeVersion: StoreVersion }>('./index') };
}

const QUESTION = { provider: 'playStore', packageName: 'fr.exemple.kalyra' };

test.each([
  ['android', playData('2024.10.1'), { isNeeded: true, storeUrl: PLAY }],
  ['android', playData('2024.6.24'), { isNeeded: false, storeUrl: PLAY }],
  ['android', '<p>Varie selon les appareils</p>', { isNeeded: false, storeUrl: '' }],
  ['ios', '{"resultCount":1,"results":[{"version":"2025.1.1"}]}', { isNeeded: true, storeUrl: APPLE }],
  ['ios', '{"resultCount":0,"results":[]}', { isNeeded: false, storeUrl: '' }],
])('%s reads its own store: %s', async (system, answer, expected) => {
  expect(await openPhone(system, true, answer).storeVersion.needUpdate(QUESTION)).toEqual(expected);
});

test.each(['android', 'ios'])('a build for %s without store identifiers asks nobody', async (system) => {
  const { storeVersion, fetch } = openPhone(system, false, '');
  expect((await storeVersion.needUpdate(QUESTION)).isNeeded).toBe(false);
  expect(await storeVersion.getRatingPage()).toBe('');
  expect(fetch).not.toHaveBeenCalled();
});
