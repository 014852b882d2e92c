import { createKeychain } from '@/platform/keychain/createKeychain';

export const secrets = new Map<string, string>();

export const keychain = createKeychain({
  set: async (name, value) => void secrets.set(name, value),
  get: async (name) => secrets.get(name) ?? null,
  delete: async (name) => void secrets.delete(name),
});
