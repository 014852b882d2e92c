import { checkValidEmail } from '@/core/helpers/emails';
import { checkValidMobilePhone } from '@/core/helpers/phones';
import { readName } from '@/core/helpers/typed';
import type { PhoneContact } from '@/platform/contacts/types';
import { readPhone } from '@/ui/fields/readPhone';

export interface InvitationForm {
  nomComplet: string;
  mail: string;
  phone: string;
}

export const isValidMail = (mail: string) => checkValidEmail(mail.toLowerCase());

/** The reason why the typed data can't be sent, if there is one. */
export function findMistake({ nomComplet, mail, phone }: InvitationForm): string | undefined {
  if (!nomComplet.trim()) return 'Merci de remplir le prénom et nom du confrère';
  if (mail && !isValidMail(mail)) return 'Merci de remplir un email valide';
  if (phone && !checkValidMobilePhone(phone)) return 'Merci de remplir un numéro de téléphone portable valide';
  return mail || phone ? undefined : "Merci d'infiquer un email ou un numéro de téléphone";
}

/** A phone number or an address of a contact. */
export interface ContactItem {
  Id: string;
  Label: string;
  Details: string;
  Data: string;
}

const NO_DATA = 'Aucune coordonée trouvée';

function toItems(contact: PhoneContact, hasPhones: boolean): ContactItem[] {
  const Label = contact.displayName || [contact.givenName, contact.familyName].filter(Boolean).join(' ');
  const phones = hasPhones ? (contact.phones ?? []) : [];
  const entries = [
    ...phones.map(({ number, label }) => ({ sign: '📞  ', data: number && (readPhone(number) ?? number), label })),
    ...(contact.emails ?? []).map(({ address, label }) => ({ sign: '📧  ', data: readName(address), label })),
  ];
  return entries.map(({ sign, data, label }, index) => ({
    // The selectable list would tick all lines with the same identifier: each needs its own.
    Id: `${contact.id}/${index}`,
    Label,
    Details: (data ? sign + data : NO_DATA) + (label ? ` (${label})` : ''),
    Data: data || NO_DATA,
  }));
}

/** The contacts' numbers or addresses, sorted by name. One that several contacts share is listed once. */
export function getContactItems(contacts: readonly PhoneContact[], hasPhones: boolean): ContactItem[] {
  const items = new Map<string, ContactItem>();
  for (const item of contacts.flatMap((contact) => toItems(contact, hasPhones))) {
    if (!items.has(item.Data)) items.set(item.Data, item);
  }
  return [...items.values()].sort((one, other) => {
    const [first, second] = [one.Label.toLowerCase(), other.Label.toLowerCase()];
    return Number(first > second) - Number(first < second);
  });
}

export function readContactItem({ Label, Data }: ContactItem): Partial<InvitationForm> {
  if (Data === NO_DATA) return { nomComplet: Label };
  return { nomComplet: Label, [Data.includes('@') ? 'mail' : 'phone']: Data };
}
