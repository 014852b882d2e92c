import { requireLists } from '@/core/answers';
import type { Id } from '@/core/ids';
import { coordinationCall, listCall } from '../services/coordinationClient';
import type { SharingStatus, UserGroup, UserGroupLists } from './userGroup.types';

type GroupFields = [
  Name: string,
  IsActive: boolean,
  Description: string | null | undefined,
  IsPublic: boolean,
  MemberIds: readonly Id[],
  SharingIds: readonly Id[],
];

const toBody = (...[Name, IsActive, Description, IsPublic, MemberIds, SharingIds]: GroupFields) => ({
  Name,
  IsActive,
  Description,
  IsPublic,
  MemberIds,
  SharingIds,
});

/** Favourite groups. They belong to the account acted for, which the HTTP client names in a header. */
export class UserGroupService {
  GetUserGroupsByUserId = async (userId: Id) => {
    const response = await coordinationCall<UserGroupLists | null>('GET', 'userGroup_getUserGroupsById', { userId });
    requireLists(response.data, 'CreatedUserGroups', 'SharedUserGroups');
    return response;
  };

  /** The groups from which the user may choose. */
  GetValidatedUserGroupsByUserId = (userId: Id) =>
    listCall<UserGroup>('GET', 'userGroup_getValidatedUserGroupsByUserId', { userId });

  SearchUserGroupsByName = (name: string) => listCall<UserGroup>('GET', 'userGroup_searchUserGroupsByName', { name });

  CreateUserGroup = (...fields: GroupFields) =>
    coordinationCall('POST', 'userGroup_createUserGroup', toBody(...fields));

  UpdateUserGroup = (UserGroupId: Id, ...fields: GroupFields) =>
    coordinationCall('POST', 'userGroup_updateUserGroup', { UserGroupId, ...toBody(...fields) });

  UpdateUserGroupSharingStatus = (UserGroupId: Id, SharingUserId: Id, Status: SharingStatus) =>
    coordinationCall('POST', 'userGroup_updateUserGroupSharingStatus', { UserGroupId, SharingUserId, Status });

  DeleteUserGroup = (UserGroupId: Id) => coordinationCall('POST', 'userGroup_deleteUserGroup', { UserGroupId });
}
