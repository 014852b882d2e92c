import { isSameId } from '@/core/ids';
import type { Habilitation } from '../services/HabilitationService.types';
import type { User } from '../user/user.types';

/** Somebody with whom a form, a document or a note can be shared. */
export interface SharedPerson {
  /** The person's identifier, not that of his entry in the care circle. */
  Id: number;
  Name?: string | null;
  User?: User | null;
}

/** The people in a care circle, each once, with or without an account. */
export function toSharedPeople(entries: readonly Habilitation[]): SharedPerson[] {
  const people = entries.flatMap((entry) => {
    const Id = (entry.User ?? entry.FreeUser ?? entry.FreeOrganization)?.Id;
    return Id ? { Id, Name: entry.Name, User: entry.User } : [];
  });
  return [...new Map(people.map((person) => [String(person.Id), person])).values()];
}

/** The people in a care circle who have an account. */
export const toSharedUsers = (entries: readonly Habilitation[]): SharedPerson[] =>
  toSharedPeople(entries.filter(({ User }) => User));

/** The people with these identifiers. One who isn't among the `known` ones has no name. */
export const namePeople = (ids: readonly number[], known: readonly SharedPerson[]): SharedPerson[] =>
  ids.map((Id) => known.find((person) => isSameId(person.Id, Id)) ?? { Id, Name: 'Professionnel inconnu' });
