import { coordinationCall, listCall } from '../../services/coordinationClient';
import type { UserPhone } from '../../user/user.types';

/** The phones of a user of the platform. */
export class UserPhoneService {
  GetUserPhonesByUserId = (userId: number) => listCall<UserPhone>('GET', 'userPhone_getUserPhonesByUserId', { userId });

  CreateUserPhone = (UserId: number, Type: string, Number: string, Commentaire: string) =>
    coordinationCall('POST', 'userPhone_createUserPhone', { UserId, Type, Number, Commentaire });

  UpdateUserPhone = (UserId: number, Id: number, Type: string, Number: string, Commentaire: string) =>
    coordinationCall('POST', 'userPhone_updateUserPhone', { UserId, Id, Type, Number, Commentaire });

  UpdateUserPhoneIsMain = (PhoneId: number, IsMain: boolean) =>
    coordinationCall('POST', 'userPhone_updateUserPhoneIsMain', { PhoneId, IsMain });

  UpdateUserPhoneIsPrivate = (PhoneId: number, IsPrivate: boolean) =>
    coordinationCall('POST', 'userPhone_updateUserPhoneIsPrivate', { PhoneId, IsPrivate });

  UpdateUserPhoneIsNotified = (PhoneId: number, IsNotified: boolean) =>
    coordinationCall('POST', 'userPhone_updateUserPhoneIsNotified', { PhoneId, IsNotified });

  DeleteUserPhone = (PhoneId: number) => coordinationCall('POST', 'userPhone_deleteUserPhone', { PhoneId });
}
