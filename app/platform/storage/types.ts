/** Texts stored on the device without encryption: nothing secret belongs here. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  /** For data that exists nowhere else: rejects when a value is unreadable, where `getItem` gives null. */
  readItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<string[]>;
  multiGet(keys: string[]): Promise<Record<string, string | null>>;
  multiSet(entries: Record<string, string>): Promise<void>;
  multiRemove(keys: string[]): Promise<void>;
}
