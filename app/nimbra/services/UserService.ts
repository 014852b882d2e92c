import type { AccountId, Id, OwnId } from '@/core/ids';
import type { RightsOnFile, UserRights } from '../user/rights.types';
import type { AlertUserConfig, User, UserAddress, UserProfile } from '../user/user.types';
import { toAddressBody } from './AddressService';
import { coordinationCall, listCall, logged, ownCall, ownListCall } from './coordinationClient';
import type { HabilitationRole } from './HabilitationService.types';

/** The connected user, other users, and their rights. */
export class UserService {
  GetConnectedUser = () => ownCall<User>('GET', 'user_getConnectedUser');

  GetUserProfile = () => coordinationCall<UserProfile>('GET', 'user_getUserProfile');

  GetAlertUserConfigs = (userId: OwnId, isPersonneMoral: boolean) =>
    ownListCall<AlertUserConfig>('GET', 'user_getAlertUserConfigs', { userId, isPersonneMoral });

  ChangeAllUserNotificationsValues = (userId: OwnId, value: boolean, isPersonneMoral: boolean) =>
    ownCall('GET', 'user_changeAllUserNotificationsValues', { userId, value, isPersonneMoral });

  UpdateUserConfigs = (
    AcceptApplicationAlert: boolean,
    AcceptMailAlert: boolean,
    AcceptPushAlert: boolean,
    AcceptSMSAlert: boolean,
    AlertCategoryId: number,
    AlertId: number | null,
    AcceptMssAlert: boolean,
  ) =>
    ownCall<AlertUserConfig>('POST', 'user_updateUserConfigs', {
      AcceptApplicationAlert,
      AcceptMailAlert,
      AcceptPushAlert,
      AcceptSMSAlert,
      AlertCategoryId,
      AlertId,
      AcceptMssAlert,
    });

  GetUserById = (idUser: Id) => coordinationCall<User>('GET', 'user_getUserById', { idUser });

  GetUserByIds = (userIds: Id[]) => listCall<User>('GET', 'user_getUserByIds', { userIds });

  GetAllActiveUsers = () => listCall<User>('GET', 'user_getActiveUsers');

  GetUserRights = (account?: AccountId | null) =>
    coordinationCall<UserRights>('GET', 'user_getUserRights', undefined, 'response', account);

  GetUserRightsOnPatient = (idPatient: Id) =>
    coordinationCall<RightsOnFile>('GET', 'user_getRightsOnPatient', { idPatient });

  GetPatientHabilitationsForUser = (userId: Id) =>
    listCall<HabilitationRole>('GET', 'patient_getPatientHabilitationsForUser', { userId });

  GetDefaultPatientRoleAssociationIdsByUserId = (userId: Id) =>
    listCall<number>('GET', 'patient_getDefaultPatientRoleAssociationIdsByUserId', { userId });

  UpdateUserEmail = (email: string) =>
    logged('UpdateUserEmail', coordinationCall('POST', 'user_updateUserEmail', { email }));

  GetUserAdressesByUserId = (userId: Id) =>
    logged(
      'GetUserAdressesByUserId',
      listCall<UserAddress>('POST', 'userAddresses_getUserAddressesByUserId', { userId }),
    );

  createUserAddress = (userId: Id, address: Partial<UserAddress>) =>
    logged(
      'createUserAddress',
      coordinationCall<UserAddress>('POST', 'user_createUserAddress', {
        userId,
        ...toAddressBody(address),
        codeInsee: address.CodeInsee,
      }),
    );

  updateUserAddress = (address: UserAddress) =>
    logged(
      'updateUserAddress',
      coordinationCall<UserAddress>('POST', 'user_updateUserAddress', {
        addressId: address.Id,
        ...toAddressBody(address),
      }),
    );

  deleteUserAddress = (addressId: Id) => coordinationCall('POST', 'user_deleteUserAddress', { addressId });
}
