/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { keychain, secrets } from '@/testing/platform/keychain';
import { CryptoService } from './CryptoService';

const crypto = new CryptoService();
const note = { nom: 'Brume', note: 'été à l’hôpital 🩺' };

beforeEach(async () => {
  secrets.clear();
  await AsyncStorage.clear();
});

test('the passphrase is made once, of 32 random bytes, and opens what was stored', async () => {
  await Promise.all([crypto.setSecuredPasswordToStorage(), crypto.setSecuredPasswordToStorage()]);
  const passphrase = await crypto.getSecuredPassword();
  expect(passphrase).toMatch(/^[0-9a-f]{64}$/);
  await crypto.setDataToStorage(12, JSON.stringify(note));
  await crypto.setSecuredPasswordToStorage();

  expect(await crypto.getSecuredPassword()).toBe(passphrase);
  expect(await crypto.getDataFromStorage('12')).toEqual(note);
  expect(await AsyncStorage.getItem('12')).not.toContain('Brume');
  expect(await crypto.getDataFromStorage('13')).toBeUndefined();
});

test('entries that another tool sealed in the same format stay readable, under the passphrase of their time', async () => {
  // Made with: openssl enc -aes-256-cbc -md md5 -salt -a -A
  const sealed =
    'U2FsdGVkX19W1PpdcNX7+tBHgx5qXvj3u7nY3cqoS54fV488EuvwJhgY+MGbnPpwVaAJNWXzWVl+yAh07d1nQ41N97EjP+EbH7bO/g1mk18=';
  await keychain.set('offline.cryptoKey', '121717000000000');
  await AsyncStorage.setItem('savedForm5', sealed);
  await crypto.setSecuredPasswordToStorage();
  expect(await crypto.getDataFromStorage('savedForm5')).toEqual(note);

  await keychain.set('offline.cryptoKey', 'another');
  await expect(crypto.getDataFromStorage('savedForm5')).rejects.toThrow();
});

test('a new passphrase deletes what the lost one had sealed, but never because the keychain gave no answer', async () => {
  await crypto.setSecuredPasswordToStorage();
  await crypto.setDataToStorage(7, JSON.stringify({ Id: [5] }));
  await AsyncStorage.setItem('language', 'fr-FR');
  const silent = jest.spyOn(keychain, 'has').mockRejectedValueOnce(new Error('locked'));
  await expect(crypto.setSecuredPasswordToStorage()).rejects.toThrow('locked');
  silent.mockRestore();
  expect(await crypto.getDataFromStorage(7)).toEqual({ Id: [5] });

  secrets.clear();
  await crypto.setSecuredPasswordToStorage();
  expect(await crypto.getDataFromStorage(7)).toBeUndefined();
  expect(await AsyncStorage.getAllKeys()).toEqual(['language']);
});

test('without a passphrase nothing is written', async () => {
  await expect(crypto.setDataToStorage('userRights', '{}')).rejects.toThrow();
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});
