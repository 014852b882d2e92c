import type { Sparse, Stored } from '../services/sparse.types';
import type { User } from '../user/user.types';

/** A member of a group; without `Id` until he is saved. */
export type UserGroupMember = { UserId: number } & Sparse<{
  Id: number;
  UserGroupId: number;
  CreationDate: string;
  User: User;
}>;

export type SharingStatus = 'VALIDE' | 'ANNULE';

/** A user with whom a group is shared; without `Status` until he has answered. */
export type UserGroupSharing = { UserId: number } & Sparse<{ Status: SharingStatus; User: User }>;

/** A favourite group. */
export type UserGroup = Stored<{
  Name: string;
  Description: string;
  IsActive: boolean;
  IsPublic: boolean;
  CreationDate: string;
  /** The account in whose name the group was created. */
  CreatorUser: User;
  /** The connected user who created it. He differs from the account when he acted for another. */
  CreatorConnectedUser: User;
  Members: UserGroupMember[];
  Sharings: UserGroupSharing[];
}>;

export type UserGroupLists = Sparse<{ CreatedUserGroups: UserGroup[]; SharedUserGroups: UserGroup[] }>;
