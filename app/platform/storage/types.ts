/** Texts under names, kept on the device in the clear: nothing secret goes here. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  /** For what exists nowhere else: it fails on an unreadable value, which `getItem` takes for absent. */
  readItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<string[]>;
  multiGet(keys: string[]): Promise<Record<string, string | null>>;
  multiSet(entries: Record<string, string>): Promise<void>;
  multiRemove(keys: string[]): Promise<void>;
}
