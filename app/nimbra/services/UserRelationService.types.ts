import type { Sparse } from './sparse.types';

/** A delegation from the source's account to the target. */
export type UserRelation = { UserIdSource: number; UserIdTarget: number } & Sparse<{
  /** This and the next are values of `DelegationState`. */
  DossierDelegationState: number;
  DiscussionDelegationState: number;
  EstFavori: boolean;
  /** Whether the target manages the source's account. */
  EstGestionnaire: boolean;
  SourceUserFullName: string;
  TargetUserFullName: string;
  TargetUserLastConnection: string;
}>;
