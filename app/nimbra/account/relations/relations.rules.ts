import { DelegationDomain, DelegationState } from '@/annuaire/constants';
import { type Id, isSameId } from '@/core/ids';
import type { UserRelation } from '../../services/UserRelationService.types';

export const DOMAINS = [
  { name: 'Dossier', code: DelegationDomain.DOSSIER, field: 'DossierDelegationState' },
  { name: 'Discussion', code: DelegationDomain.DISCUSSION, field: 'DiscussionDelegationState' },
] as const;

export type Domain = (typeof DOMAINS)[number];

export const isPending = (relation: UserRelation, { field }: Domain) => relation[field] === DelegationState.IN_PROGRESS;

/**
 * Whether the professional is a referent: the first relation of which he is the target decides, in the server's order.
 */
export const isReferentAmong = (relations: readonly UserRelation[], idTechPs: Id): boolean =>
  relations.find(({ UserIdTarget }) => isSameId(UserIdTarget, idTechPs))?.EstGestionnaire === true;

function rankOf(relation: UserRelation): number {
  const [dossier, discussion] = DOMAINS.map((domain) => isPending(relation, domain));
  return [dossier && discussion, dossier, discussion, Boolean(relation.EstFavori), true].indexOf(true);
}

/** Puts waiting requests first, then favourites, then the others, each group sorted by the delegate's name. */
export const orderByDelegationState = (relations: readonly UserRelation[]): UserRelation[] =>
  [...relations].sort(
    (one, other) =>
      rankOf(one) - rankOf(other) || (one.TargetUserFullName ?? '').localeCompare(other.TargetUserFullName ?? ''),
  );
