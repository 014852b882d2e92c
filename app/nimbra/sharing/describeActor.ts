import { type Id, isSameId } from '@/core/ids';

interface Wording<Person> {
  nameOf: (person: Person) => string | null | undefined;
  /** Written after the name of the person who acted. */
  role?: string;
  /** Written before "au nom de". */
  gap?: string;
}

/** Names who did something: the connected person "au nom de" the account, or one name if they are the same. */
export function describeActor<Person extends { Id?: Id | null }>(
  connected: Person | null | undefined,
  account: Person | null | undefined,
  { nameOf, role = '', gap = ' ' }: Wording<Person>,
): string {
  const name = (person: Person | null | undefined) => (person && nameOf(person)) ?? '';
  if (!connected || !account || isSameId(connected.Id, account.Id)) return (name(account) || name(connected)) + role;
  return `${name(connected)}${role}${gap}au nom de ${name(account)}`;
}
