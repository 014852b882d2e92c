import type { PersonnePhysiqueSuggestion, ServiceSuggestion } from '@/api/professionnel.types';
import { toLowerCaseButFirst } from '@/core/helpers/texts';
import { type Id, isSameId } from '@/core/ids';
import { getIdTechPs, type Presence, type PsLists } from '../presence/presence.rules';

export type Personne = PersonnePhysiqueSuggestion & Partial<Presence>;
type Service = ServiceSuggestion & Partial<Presence>;
export type PsSuggestion = Personne | Service;
/** The entries of the directory, as the lists show them. */
export type ListesPs = PsLists<Personne, Service>;

export interface PsEmail {
  idTechPs: Id;
  email: string;
}

const nomOf = (ps: PsSuggestion) => ps.nom || ps.Nom || '';
const prenomOf = (ps: PsSuggestion) => ps.prenom || ps.Prenom || '';

function sortBy<Ps extends PsSuggestion>(entries: Ps[], keyOf: (ps: Ps) => string): Ps[] {
  return [...entries].sort((one, other) => keyOf(one).localeCompare(keyOf(other)));
}

/** Sorts persons and services by name. Groups keep their order. */
export function sortListes(listes: ListesPs, byLastName: boolean): ListesPs {
  const nameOf = (ps: Personne) => (byLastName ? `${nomOf(ps)} ${prenomOf(ps)}` : `${prenomOf(ps)} ${nomOf(ps)}`);
  return {
    ...listes,
    personnePhysiqueSuggestions: sortBy(listes.personnePhysiqueSuggestions, nameOf),
    serviceSuggestions: sortBy(listes.serviceSuggestions, nomOf),
  };
}

/** Changes the address of a professional in all lists of a reducer's state. */
export function setEmailInListes(draft: ListesPs, { idTechPs, email }: PsEmail): void {
  for (const ps of [...draft.personnePhysiqueSuggestions, ...draft.serviceSuggestions]) {
    if (!isSameId(getIdTechPs(ps), idTechPs)) continue;
    // Entries from the older service hold their address in `Email`, with a capital.
    if (ps.idTechPS || ps.idTechPs) ps.email = email;
    else ps.Email = email;
  }
}

/** Joins the parts of a place or an address that aren't blank. */
export const joinDashed = (...parts: (string | number | null | undefined)[]): string =>
  parts.flatMap((part) => String(part ?? '').trim() || []).join(' - ');

/** Writes a name such as "Dr Odilon PILUNE"; empty without a last name. */
export function getNameLine(ps: PsSuggestion): string {
  const titre = ps.titre || ps.Titre || '';
  return nomOf(ps) ? `${titre} ${toLowerCaseButFirst(prenomOf(ps))} ${nomOf(ps)}`.trim() : '';
}
