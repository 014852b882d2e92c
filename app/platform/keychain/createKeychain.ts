import type { Credentials, Keychain, NamedEntries } from './types';

const GENERIC_PASSWORD = 'genericPassword';

function readCredentials(text: string | null): Credentials | null {
  if (text === null) return null;
  try {
    const { username, password } = JSON.parse(text) as Partial<Credentials>;
    return username && password ? { username, password } : null;
  } catch {
    return null;
  }
}

/** Stores the generic password as one more named entry. */
export function createKeychain(entries: NamedEntries): Keychain {
  return {
    ...entries,
    has: async (name) => (await entries.get(name)) !== null,
    setGenericPassword: (username, password) => entries.set(GENERIC_PASSWORD, JSON.stringify({ username, password })),
    getGenericPassword: async () => readCredentials(await entries.get(GENERIC_PASSWORD)),
    clearGenericPassword: () => entries.delete(GENERIC_PASSWORD),
  };
}
