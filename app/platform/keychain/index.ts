import { deleteItemAsync, getItemAsync, setItemAsync, WHEN_UNLOCKED_THIS_DEVICE_ONLY } from 'expo-secure-store';

import { createKeychain } from './createKeychain';

export const keychain = createKeychain({
  // Secrets belong to this device's pairing: a backup must not carry them to another device.
  set: (name, value) => setItemAsync(name, value, { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY }),
  get: (name) => getItemAsync(name),
  delete: (name) => deleteItemAsync(name),
});
