import { type Id, isSameId } from '@/core/ids';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';

interface ContactRules<Contact> {
  /** The number or address itself, as a text that can be compared and shown. */
  write: (contact: Contact) => string;
  /** The reason why a contact can't be deleted while there are others. */
  getProtection?: (contact: Contact) => string | false | null | undefined;
}

/**
 * Reads the contacts again before the shown one is deleted: a colleague may have corrected it, given it a role, or added
 * others.
 */
export async function checkDeletion<Contact extends { Id?: Id }>(
  shown: Contact,
  read: () => Promise<readonly Contact[] | null | undefined>,
  { write, getProtection }: ContactRules<Contact>,
): Promise<void> {
  const contacts = await readAgain(async () => (await read()) ?? []);
  const contact = contacts.find(({ Id }) => isSameId(Id, shown.Id));
  if (!contact) return;
  if (write(contact) !== write(shown)) {
    throw new ShownError(`Cette coordonnée vient d’être corrigée : ${write(contact).trim()}. Rien n’a été supprimé.`);
  }
  const protection = contacts.length > 1 && getProtection?.(contact);
  if (protection) throw new ShownError(protection);
}
