export interface Credentials {
  username: string;
  password: string;
}

/**
 * Secrets that the device encrypts: one generic password, and texts under names of letters, digits, ".", "-" and "_".
 */
export interface Keychain {
  setGenericPassword(username: string, password: string): Promise<void>;
  /** Null when there is no password, or when it can't be read. */
  getGenericPassword(): Promise<Credentials | null>;
  clearGenericPassword(): Promise<void>;
  set(name: string, value: string): Promise<void>;
  get(name: string): Promise<string | null>;
  delete(name: string): Promise<void>;
  has(name: string): Promise<boolean>;
}

export type NamedEntries = Pick<Keychain, 'set' | 'get' | 'delete'>;
