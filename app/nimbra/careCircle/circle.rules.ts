import { isSameGiven, isSameId } from '@/core/ids';
import type { Establishment } from '../services/AdminService.types';
import type { Habilitation, HabilitationRole } from '../services/HabilitationService.types';
import type { Sparse } from '../services/sparse.types';

export const LEGAL_PERSON = 3;

export const isLegalPerson = ({ IsPersonneMorale, User, Type }: Habilitation): boolean =>
  Boolean(IsPersonneMorale || User?.IsPersonneMorale) || Type === LEGAL_PERSON;

/** Whether an entry belongs to the record itself rather than to a module. The platform may leave out the 0. */
export const isOfRecord = ({ Domain }: Habilitation): boolean => Number(Domain ?? 0) === 0;

export function getAccessState({ IsHabilite, IsRejected, IsExpired }: Habilitation) {
  if (IsExpired) return 'expiré';
  if (IsHabilite) return 'habilité';
  return IsRejected ? 'révoqué' : 'non habilité';
}

const withoutProvider = (id: string | null | undefined) => (id?.includes('QORB:') ? id.slice(5) : id);

type Hit = Sparse<{ FunctionalId: string; ExternalId: string; ExternalUserId: string }>;

export const holdsProfessionnel = (circle: readonly Habilitation[], hit: Hit): boolean =>
  circle.some(({ ExternalUserId, User }) =>
    hit.ExternalUserId
      ? isSameGiven(hit.ExternalId, ExternalUserId)
      : isSameGiven(withoutProvider(hit.FunctionalId), withoutProvider(User?.FunctionalId)),
  );

export const withoutEntry = (circle: readonly Habilitation[] = [], entry?: Habilitation): Habilitation[] =>
  circle.filter(({ Id }) => !isSameId(Id, entry?.Id));

type Roles = readonly HabilitationRole[] | null | undefined;

const hasRole = (roles: Roles, role: HabilitationRole): boolean =>
  roles?.some(({ Id }) => isSameId(Id, role.Id)) ?? false;

export const isTaken = (role: HabilitationRole, others: readonly Habilitation[]): boolean =>
  others.some(({ Roles }) => hasRole(Roles, role));

/** Says which of the newly chosen roles another entry already holds. */
export function refuseTakenRoles(chosen: Roles, current: Roles, others: readonly Habilitation[]): string | undefined {
  const taken = (chosen ?? []).filter((role) => !hasRole(current, role) && isTaken(role, others));
  if (taken.length === 0) return undefined;
  const names = taken.map(({ Libelle }) => Libelle).join(', ');
  return `Il ne peut y avoir qu'un seul utilisateur dans le cercle de soins avec le rôle ${names}`;
}

/** The establishment, unit and function for which a professional acts. */
export type Post = Pick<Habilitation, 'Etablissement' | 'Unite' | 'Fonction' | 'UserEmail' | 'UserPhoneNumber'>;

export const NO_WORKPLACE = { ExternalId: null, Label: null };

/** Changes the establishment. A unit or function that the new one doesn't have is dropped. */
export function moveTo({ Unite, Fonction }: Post, establishment: Establishment | undefined): Post {
  const keepsUnit = establishment?.Unites?.some(({ ExternalId }) => isSameId(ExternalId, Unite?.ExternalId));
  return {
    Etablissement: establishment ?? NO_WORKPLACE,
    Unite: keepsUnit ? Unite : NO_WORKPLACE,
    Fonction: Fonction && establishment?.Fonctions?.includes(Fonction) ? Fonction : '',
    UserEmail: null,
    UserPhoneNumber: null,
  };
}
