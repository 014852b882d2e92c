import { randomHex } from '@/core/crypto/randomHex';
import { keychain } from '@/platform/keychain';
import { logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';

const PASSPHRASE = 'offline.cryptoKey';

const loadCipher = () => import('@/core/crypto/ciphers');

/** Android can't read a stored value above about 2 MB. A longer text is stored in pieces, and its entry names them. */
const PIECE_LENGTH = 500_000;
const IN_PIECES = /^pieces:(\w+):(\d+)$/;

const pieceKeys = (key: string, writing: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${key}#${writing}.${index}`);

async function removePieces(key: string, kept: string[] = []): Promise<void> {
  const old = (await storage.getAllKeys()).filter((name) => name.startsWith(`${key}#`) && !kept.includes(name));
  if (old.length > 0) await storage.multiRemove(old);
}

/** Stores the pieces before the entry that names them: if this is interrupted, the old value stays complete. */
async function writeText(key: string, text: string): Promise<void> {
  const writing = randomHex(4);
  const count = text.length > PIECE_LENGTH ? Math.ceil(text.length / PIECE_LENGTH) : 0;
  const keys = pieceKeys(key, writing, count);
  for (const [index, name] of keys.entries()) {
    await storage.setItem(name, text.slice(index * PIECE_LENGTH, (index + 1) * PIECE_LENGTH));
  }
  await storage.setItem(key, count > 0 ? `pieces:${writing}:${count}` : text);
  await removePieces(key, keys).catch(logFailure('removePieces'));
}

async function readText(key: string): Promise<string | null> {
  const text = await storage.readItem(key);
  const [, writing, count] = IN_PIECES.exec(text ?? '') ?? [];
  if (!writing) return text;
  const pieces = await Promise.all(pieceKeys(key, writing, Number(count)).map((name) => storage.readItem(name)));
  if (pieces.includes(null)) throw new Error('A piece of the entry is missing.');
  return pieces.join('');
}

/** Matches the keys of the data for use without network, and of the pieces in which a large value is stored. */
const SEALED = /^((patient|patientDate|patientStepRights|savedForm)?\d+|workflows|medicalThemes|userRights)(#|$)/;

/** Deletes what nobody can decipher any more, or what belongs to another professional. */
export async function removeSealedData(): Promise<void> {
  const sealed = (await storage.getAllKeys()).filter((key) => SEALED.test(key));
  if (sealed.length > 0) await storage.multiRemove(sealed);
}

let creation: Promise<void> | undefined;

async function createPassphrase(): Promise<void> {
  // An existing passphrase is kept: a new one couldn't decipher the stored data. If the keychain gives no answer, this
  // throws and nothing is deleted.
  if (await keychain.has(PASSPHRASE)) return;
  await removeSealedData();
  await keychain.set(PASSPHRASE, randomHex(32));
}

async function requirePassphrase(): Promise<string> {
  const passphrase = await keychain.get(PASSPHRASE);
  if (!passphrase) throw new Error('The device has no passphrase for offline data.');
  return passphrase;
}

/** Encrypts the data that the device keeps for use without network. */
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

  /** Resolves once the value is stored: answers typed without network exist nowhere else. */
  async setDataToStorage(key: string | number, json: string): Promise<void> {
    await writeText(String(key), await this.encode(json));
  }

  /** Gives undefined for a missing entry, and rejects when an entry can't be read. */
  async getDataFromStorage<Value>(key: string | number): Promise<Value | undefined> {
    const sealed = await readText(String(key));
    return sealed === null ? undefined : (JSON.parse(await this.decode(sealed)) as Value);
  }

  async removeDataFromStorage(key: string): Promise<void> {
    await storage.removeItem(key);
    await removePieces(key);
  }
}
