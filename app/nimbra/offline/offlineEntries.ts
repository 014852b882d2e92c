import { type Id, isSameId } from '@/core/ids';
import { storage } from '@/platform/storage';
import { CryptoService } from '../services/CryptoService';

/** Where the device keeps what serves without network. A logout and a reset leave all of it. */
export const KEYS = {
  savedPatients: (idTechPs: Id) => String(idTechPs),
  patient: (id: Id) => `patient${id}`,
  saveDate: (id: Id) => `patientDate${id}`,
  stepRights: (id: Id) => `patientStepRights${id}`,
  forms: (id: Id) => `savedForm${id}`,
  templates: 'workflows',
  themes: 'medicalThemes',
};

/** Each of the keys above, and the pieces of a large value. */
const ANY_KEY = /^((patient|patientDate|patientStepRights|savedForm)?\d+|workflows|medicalThemes)(#|$)/;
const OWNER = 'offlineOwner';

const crypto = new CryptoService();
const queues = new Map<string, Promise<unknown>>();

function inTurn<Value>(key: string, work: () => Promise<Value>): Promise<Value> {
  const done = (queues.get(key) ?? Promise.resolve()).then(work, work);
  queues.set(
    key,
    done.then(
      () => undefined,
      () => undefined,
    ),
  );
  return done;
}

async function put(key: string, value: unknown): Promise<void> {
  if (value === undefined) return crypto.removeDataFromStorage(key);
  await crypto.setSecuredPasswordToStorage();
  await crypto.setDataToStorage(key, JSON.stringify(value));
}

/** Nothing for an absent entry; an unreadable one is a failure. */
export const readEntry = <Value>(key: string) => inTurn(key, () => crypto.getDataFromStorage<Value>(key));

export const writeEntry = (key: string, value: object) => inTurn(key, () => put(key, value));

export const removeEntry = (key: string) => inTurn(key, () => put(key, undefined));

/** No other reading or writing of the key comes in between. A change that gives nothing removes the entry. */
export const changeEntry = <Value>(key: string, change: (stored: Value | undefined) => Value | undefined) =>
  inTurn(key, async () => put(key, change(await crypto.getDataFromStorage<Value>(key))));

export const listPatientsWithForms = async (): Promise<string[]> =>
  (await storage.getAllKeys()).flatMap((key) => /^savedForm(\d+)$/.exec(key)?.[1] ?? []);

/** At a pairing. A waiting form doesn't name its author: another professional would export it as his own. */
export async function claimOfflineEntries(idTechPs: Id): Promise<void> {
  const keys = await storage.getAllKeys();
  const owner = await storage.getItem(OWNER);
  const isOwner = owner === null ? keys.includes(KEYS.savedPatients(idTechPs)) : isSameId(owner, idTechPs);
  const foreign = isOwner ? [] : keys.filter((key) => ANY_KEY.test(key));
  if (foreign.length > 0) await storage.multiRemove(foreign);
  await storage.setItem(OWNER, String(idTechPs));
}
