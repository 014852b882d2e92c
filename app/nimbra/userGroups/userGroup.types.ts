import type { Sparse, Stored } from '../services/sparse.types';
import type { User } from '../user/user.types';

/** Without an `Id` until it is saved. */
export type UserGroupMember = { UserId: number } & Sparse<{
  Id: number;
  UserGroupId: number;
  CreationDate: string;
  User: User;
}>;

export type SharingStatus = 'VALIDE' | 'ANNULE';

/** Without a `Status` until that user has answered. */
export type UserGroupSharing = { UserId: number } & Sparse<{ Status: SharingStatus; User: User }>;

/** A favourite group. */
export type UserGroup = Stored<{
  Name: string;
  Description: string;
  IsActive: boolean;
  IsPublic: boolean;
  CreationDate: string;
  /** The account in whose name it was created. */
  CreatorUser: User;
  /** Somebody else when a delegate created it. */
  CreatorConnectedUser: User;
  Members: UserGroupMember[];
  Sharings: UserGroupSharing[];
}>;

export type UserGroupLists = Sparse<{ CreatedUserGroups: UserGroup[]; SharedUserGroups: UserGroup[] }>;
