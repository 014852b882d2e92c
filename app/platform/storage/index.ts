import AsyncStorage from '@react-native-async-storage/async-storage';

import { logError } from '../log';
import type { KeyValueStore } from './types';

/** A value that the device can't read counts as absent: otherwise the app wouldn't start. */
async function getItem(key: string): Promise<string | null> {
  try {
    return await AsyncStorage.getItem(key);
  } catch (error) {
    logError('storage.unreadable', error);
    return null;
  }
}

export const storage: KeyValueStore = {
  getItem,
  readItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  getAllKeys: async () => [...(await AsyncStorage.getAllKeys())],
  // Reads one value at a time: the library's `multiGet` fails as a whole when a single value is unreadable.
  multiGet: async (keys) => Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await getItem(key)]))),
  multiSet: (entries) => AsyncStorage.multiSet(Object.entries(entries)),
  multiRemove: (keys) => AsyncStorage.multiRemove(keys),
};
