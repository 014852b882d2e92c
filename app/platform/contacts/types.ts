export interface PhoneContact {
  id: string;
  displayName?: string | null;
  givenName?: string | null;
  familyName?: string | null;
  phones?: { label?: string | null; number?: string | null }[] | null;
  emails?: { label?: string | null; address?: string | null }[] | null;
}

/** The phone's address book. */
export interface Contacts {
  /** Whether the app may read the address book; asks the person if nobody has decided yet. */
  askPermission(): Promise<boolean>;
  getAll(): Promise<PhoneContact[]>;
}
