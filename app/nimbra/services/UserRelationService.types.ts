import type { Sparse } from './sparse.types';

/** A delegation: the source gives it, the target receives it. */
export type UserRelation = { UserIdSource: number; UserIdTarget: number } & Sparse<{
  /** This and the next are values of `DelegationState`. */
  DossierDelegationState: number;
  DiscussionDelegationState: number;
  EstFavori: boolean;
  /** The target manages the source's account. */
  EstGestionnaire: boolean;
  SourceUserFullName: string;
  TargetUserFullName: string;
  TargetUserLastConnection: string;
}>;
