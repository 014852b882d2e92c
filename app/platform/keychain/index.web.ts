import { build } from '../build';
import { createKeychain } from './createKeychain';

export type { Credentials } from './types';

// The sealing key can be used by this page but not read, so that it never leaves the browser.

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const KEYS = 'keys';
const ENTRIES = 'entries';

function settle<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

let opened: Promise<IDBDatabase> | undefined;

function open(): Promise<IDBDatabase> {
  opened ??= new Promise((resolve, reject) => {
    const request = indexedDB.open('keychain', 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore(KEYS);
      request.result.createObjectStore(ENTRIES);
    };
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => {
      opened = undefined;
      reject(request.error);
    };
  });
  return opened;
}

async function inStore<T>(name: string, ask: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const transaction = (await open()).transaction(name, 'readwrite');
  const result = await settle(ask(transaction.objectStore(name)));
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve(result);
    transaction.onabort = () => reject(transaction.error);
    transaction.commit();
  });
}

async function getKey(): Promise<CryptoKey> {
  const known = await inStore(KEYS, (store) => store.get('key') as IDBRequest<CryptoKey | undefined>);
  if (known) return known;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // If another window has stored a key in this moment, that key stays.
  await inStore(KEYS, (store) => store.add(key, 'key')).catch(() => undefined);
  return inStore(KEYS, (store) => store.get('key') as IDBRequest<CryptoKey>);
}

/** Each edition is an app of its own, with a keychain of its own. */
const fullName = (name: string) => `${build.edition}:${name}`;

/** The entry's name is part of the seal: an entry copied under another name doesn't open. */
const cipher = (name: string, iv: Uint8Array<ArrayBuffer>) => ({
  name: 'AES-GCM',
  iv,
  additionalData: new TextEncoder().encode(fullName(name)),
});

export const keychain = createKeychain({
  async set(name, value) {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(cipher(name, iv), await getKey(), new TextEncoder().encode(value));
    await inStore(ENTRIES, (store) => store.put({ iv, data } satisfies Sealed, fullName(name)));
  },
  async get(name) {
    const sealed = await inStore(ENTRIES, (store) => store.get(fullName(name)) as IDBRequest<Sealed | undefined>);
    if (!sealed) return null;
    try {
      return new TextDecoder().decode(
        await crypto.subtle.decrypt(cipher(name, sealed.iv), await getKey(), sealed.data),
      );
    } catch {
      return null;
    }
  },
  async delete(name) {
    await inStore(ENTRIES, (store) => store.delete(fullName(name)));
  },
});
