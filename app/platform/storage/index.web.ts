import { build } from '../build';
import type { KeyValueStore } from './types';

// Several editions may run in one browser origin: each has entries of its own, like separate apps on a phone.
const PREFIX = `${build.edition}:`;

const read = (key: string) => localStorage.getItem(PREFIX + key);
const readAll = (keys: string[]) => Object.fromEntries(keys.map((key) => [key, read(key)]));

function write(entries: Record<string, string | null>): void {
  for (const [key, value] of Object.entries(entries)) {
    if (value === null) localStorage.removeItem(PREFIX + key);
    else localStorage.setItem(PREFIX + key, value);
  }
}

export const storage: KeyValueStore = {
  getItem: async (key) => read(key),
  readItem: async (key) => read(key),
  setItem: async (key, value) => write({ [key]: value }),
  removeItem: async (key) => write({ [key]: null }),
  getAllKeys: async () =>
    Object.keys(localStorage)
      .filter((name) => name.startsWith(PREFIX))
      .map((name) => name.slice(PREFIX.length)),
  multiGet: async (keys) => readAll(keys),
  async multiSet(entries) {
    const before = readAll(Object.keys(entries));
    try {
      write(entries);
    } catch (error) {
      // The storage is full. These values belong together, so all of them get their old content back.
      write(Object.fromEntries(Object.keys(before).map((key) => [key, null])));
      write(before);
      throw error;
    }
  },
  multiRemove: async (keys) => write(Object.fromEntries(keys.map((key) => [key, null]))),
};
