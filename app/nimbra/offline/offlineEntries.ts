import { dropNulls } from '@/core/dropNulls';
import { type Id, isSameId } from '@/core/ids';
import { storage } from '@/platform/storage';
import { CryptoService, removeSealedData } from '../services/CryptoService';

/** The storage keys of the data for use without network. A logout and a reset keep all; `removeSealedData` knows them. */
export const KEYS = {
  savedPatients: (idTechPs: Id) => String(idTechPs),
  patient: (id: Id) => `patient${id}`,
  saveDate: (id: Id) => `patientDate${id}`,
  stepRights: (id: Id) => `patientStepRights${id}`,
  forms: (id: Id) => `savedForm${id}`,
  templates: 'workflows',
  themes: 'medicalThemes',
};

const OWNER = 'offlineOwner';

const crypto = new CryptoService();
const queues = new Map<string, Promise<unknown>>();

/** Runs the works with the same key one after the other. */
export function inTurn<Value>(key: string, work: () => Promise<Value>): Promise<Value> {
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

/** Reads an entry: undefined when there is none, an error when it can't be read. */
export const readEntry = <Value>(key: string) =>
  inTurn(key, async () => dropNulls(await crypto.getDataFromStorage<Value>(key)) as Value | undefined);

export const writeEntry = (key: string, value: object) => inTurn(key, () => put(key, value));

export const removeEntry = (key: string) => inTurn(key, () => put(key, undefined));

/**
 * Changes an entry, while no other access to its key can come in between. A result of `undefined` removes the entry.
 */
export const changeEntry = <Value>(key: string, change: (stored: Value | undefined) => Value | undefined) =>
  inTurn(key, async () => put(key, change(await crypto.getDataFromStorage<Value>(key))));

export const listPatientsWithForms = async (): Promise<string[]> =>
  (await storage.getAllKeys()).flatMap((key) => /^savedForm(\d+)$/.exec(key)?.[1] ?? []);

/**
 * Called when a device is paired. Data saved by another professional are deleted: his forms don't name their author and
 * would be sent in the new user's name.
 */
export async function claimOfflineEntries(idTechPs: Id): Promise<void> {
  const keys = await storage.getAllKeys();
  const owner = await storage.getItem(OWNER);
  const isOwner = owner === null ? keys.includes(KEYS.savedPatients(idTechPs)) : isSameId(owner, idTechPs);
  if (!isOwner) await removeSealedData();
  await storage.setItem(OWNER, String(idTechPs));
}
