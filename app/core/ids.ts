export type Id = string | number;

// Two kinds of identifiers that the compiler keeps apart. Plain ones, such as those of the servers, pass for both.

/** The identifier of the connected professional himself. */
export type OwnId = Id & { readonly whose?: 'own' };
/** The identifier of the account acted for: his own, or that of a colleague who delegated it to him. */
export type AccountId = Id & { readonly whose?: 'account' };

/** The connected professional's own account, for work in his own name. */
export function asAccount(own: OwnId): AccountId;
export function asAccount(own: OwnId | null): AccountId | null;
export function asAccount(own: Id | null): AccountId | null {
  return own;
}

/** Compares identifiers: the servers write the same one now as a number, now as a text. */
export function isSameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  if (one === null || one === undefined || other === null || other === undefined) return false;
  return String(one) === String(other);
}

/**
 * Compares identifiers of which one may be missing: the servers write 0 or an empty text then, which matches nothing.
 */
export const isSameGiven = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  Boolean(one) && isSameId(one, other);
