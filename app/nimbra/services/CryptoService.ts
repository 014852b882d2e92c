import { randomHex } from '@/core/crypto/randomHex';
import { keychain } from '@/platform/keychain';
import { storage } from '@/platform/storage';

const PASSPHRASE = 'offline.cryptoKey';

const loadCipher = () => import('@/core/crypto/ciphers');

let creation: Promise<void> | undefined;

async function createPassphrase(): Promise<void> {
  // Another one would make unreadable what is stored.
  if (await keychain.has(PASSPHRASE)) return;
  await keychain.set(PASSPHRASE, randomHex(32));
}

async function requirePassphrase(): Promise<string> {
  const passphrase = await keychain.get(PASSPHRASE);
  if (!passphrase) throw new Error('The device has no passphrase for offline data.');
  return passphrase;
}

/** What the app needs without network, enciphered on the device. */
export class CryptoService {
  async setSecuredPasswordToStorage(): Promise<void> {
    creation ??= createPassphrase().finally(() => {
      creation = undefined;
    });
    await creation;
  }

  getSecuredPassword(): Promise<string | null> {
    return keychain.get(PASSPHRASE);
  }

  async encode(text: string): Promise<string> {
    const { encipher } = await loadCipher();
    return encipher(text, await requirePassphrase());
  }

  async decode(sealed: string): Promise<string> {
    const { decipher } = await loadCipher();
    return decipher(sealed, await requirePassphrase());
  }

  /** Settles once the device has kept it: what was filled in offline exists nowhere else. */
  async setDataToStorage(key: string | number, json: string): Promise<void> {
    await storage.setItem(String(key), await this.encode(json));
  }

  async getDataFromStorage<Value>(key: string | number): Promise<Value | undefined> {
    const sealed = await storage.getItem(String(key));
    return sealed === null ? undefined : (JSON.parse(await this.decode(sealed)) as Value);
  }
}
