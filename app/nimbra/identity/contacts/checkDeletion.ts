import { type Id, isSameId } from '@/core/ids';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';

/**
 * Reads the contacts again before one of them is deleted: a colleague may have added others, or given this one a role.
 * `getProtection` gives the reason why a contact can't be deleted while there are others.
 */
export async function checkDeletion<Contact extends { Id?: Id }>(
  id: Id,
  read: () => Promise<readonly Contact[] | null | undefined>,
  getProtection: (contact: Contact) => string | false | null | undefined,
): Promise<void> {
  const contacts = await readAgain(async () => (await read()) ?? []);
  const contact = contacts.find(({ Id }) => isSameId(Id, id));
  const protection = contact && contacts.length > 1 && getProtection(contact);
  if (protection) throw new ShownError(protection);
}
