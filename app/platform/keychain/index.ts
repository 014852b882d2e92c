import { deleteItemAsync, getItemAsync, setItemAsync, WHEN_UNLOCKED_THIS_DEVICE_ONLY } from 'expo-secure-store';

import { createKeychain } from './createKeychain';

export const keychain = createKeychain({
  // Secrets belong to the pairing of this device: a backup doesn't carry them to another one.
  set: (name, value) => setItemAsync(name, value, { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY }),
  get: (name) => getItemAsync(name),
  delete: (name) => deleteItemAsync(name),
});
