import { build } from '../build';
import type { KeyValueStore } from './types';

// One origin may have opened several editions: each keeps entries of its own, as separate apps do on a phone.
const PREFIX = `${build.edition}:`;

const names = () =>
  Object.keys(localStorage)
    .filter((name) => name.startsWith(PREFIX))
    .map((name) => name.slice(PREFIX.length));

export const storage: KeyValueStore = {
  getItem: async (key) => localStorage.getItem(PREFIX + key),
  setItem: async (key, value) => localStorage.setItem(PREFIX + key, value),
  removeItem: async (key) => localStorage.removeItem(PREFIX + key),
  getAllKeys: async () => names(),
  multiGet: async (keys) => Object.fromEntries(keys.map((key) => [key, localStorage.getItem(PREFIX + key)])),
  multiSet: async (entries) =>
    Object.entries(entries).forEach(([key, value]) => localStorage.setItem(PREFIX + key, value)),
  multiRemove: async (keys) => keys.forEach((key) => localStorage.removeItem(PREFIX + key)),
};
