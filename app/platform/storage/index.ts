import AsyncStorage from '@react-native-async-storage/async-storage';

import type { KeyValueStore } from './types';

export const storage: KeyValueStore = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  getAllKeys: async () => [...(await AsyncStorage.getAllKeys())],
  multiGet: async (keys) => Object.fromEntries(await AsyncStorage.multiGet(keys)),
  multiSet: (entries) => AsyncStorage.multiSet(Object.entries(entries)),
  multiRemove: (keys) => AsyncStorage.multiRemove(keys),
};
