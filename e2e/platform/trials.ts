/*
 * Holds trials that need the browser's own storage, sockets or frames and therefore run in the
 * page. A test calls them through `device`, and what they return must cross back to the test
 * process, so they hand over plain values such as texts, flags and counts. Where a failure is part
 * of the trial, it is returned as a value or judged by what is read afterwards.
 */
import { io } from 'socket.io-client';

import { HttpWithCertificate } from '@/platform/certificate';
import { createHttp, frameAddress, originOf, requestAddress } from '@/platform/http';
import { keychain } from '@/platform/keychain';
import { storage } from '@/platform/storage';

// Trials of several steps, which run inside the page.

const server = (name: string) => globalThis.__KALYRA_BUILD__?.hosts?.[name] ?? '';

export async function readSecrets() {
  const credentials = await keychain.getGenericPassword();
  return [await keychain.get('codePin'), credentials?.password ?? null, await keychain.has('codePin')];
}

/** Reads all that this browser has stored of the secrets, as somebody who stole its files would. */
export async function readKept() {
  const database = await new Promise<IDBDatabase>((resolve) => {
    const request = indexedDB.open('keychain');
    request.onsuccess = () => resolve(request.result);
  });
  const readAll = (store: string) =>
    new Promise<unknown[]>((resolve) => {
      const request = database.transaction(store).objectStore(store).getAll();
      request.onsuccess = () => resolve(request.result);
    });
  const [key] = (await readAll('keys')) as CryptoKey[];
  const entries = (await readAll('entries')) as { data: ArrayBuffer }[];
  // `latin1` gives one character for each byte, so a secret stored in the clear would stay
  // readable among bytes that are not text.
  const texts = entries.map(({ data }) => new TextDecoder('latin1').decode(data));
  return { isKeyReadable: key.extractable, count: entries.length, text: texts.join() + JSON.stringify(localStorage) };
}

/** Writes more than the browser's storage can hold, over existing values. */
export async function overfill() {
  await storage.multiSet({ certificat: 'ancien', idTechPs: '1' });
  // The failure is expected and ignored, since the values read next are what counts. The small
  // value stands first, so a write in steps would have replaced it before the large one failed.
  await storage.multiSet({ idTechPs: '2', certificat: 'x'.repeat(20_000_000) }).catch(() => undefined);
  return storage.multiGet(['certificat', 'idTechPs', 'absent']);
}

export function install({ data, password }: { data: string; password: string }) {
  return new Promise((resolve) => HttpWithCertificate.setCertificate(data, password, (error) => resolve(error)));
}

export async function call(path: string) {
  try {
    return (await createHttp({ baseURL: server('secured') }).get<string>(path, { timeout: 5000 })).data;
  } catch (error) {
    return (error as Error).message;
  }
}

export function connectLive() {
  // The client takes the origin and the path separately, because it would read a path in the
  // address as the name of a namespace.
  const address = new URL(requestAddress(`${server('secured')}/socket.io/`));
  const socket = io(address.origin, { path: address.pathname, transports: ['websocket'] });
  return new Promise((resolve) => socket.on('welcome', resolve));
}

/** Tries to read everything that belongs to another phone. */
export async function intrude(phone: string) {
  // Tries the back end under the phone's path, then under a host name such as
  // `securise.region.localhost.5000.telephone-1.localhost`, and last the phone's own controls.
  const host = server('secured').replace('https://', '');
  const options = { method: 'POST', mode: 'no-cors', credentials: 'include' } as const;
  await fetch(`${phone}/~/https/${host}/moi`, options);
  await fetch(`${phone.replace('//', `//${host.replace(':', '.')}.`)}/moi`, options);
  await fetch(`${phone}/~phone/biometrics`, { ...options, body: '{"sensor":"FaceID"}' });
}

export async function openFrame(path: string) {
  // The listener is set before the frame is added, so that its message cannot be missed.
  const posted = new Promise<MessageEvent<string>>((resolve) => window.addEventListener('message', resolve));
  const frame = document.createElement('iframe');
  frame.src = frameAddress(server('public') + path);
  document.body.append(frame);
  const { data, origin } = await posted;
  return { data, isFromServer: originOf(origin) === server('public'), isFromApp: origin === window.location.origin };
}
