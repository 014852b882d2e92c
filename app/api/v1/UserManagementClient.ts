import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const UserManagementClient = defineClient({
  requestPasswordChange: operation<(login: string, mode: string) => unknown>(
    'GET',
    '/api/UserManagement/RequestPasswordChange',
    'login mode',
  ),
  activeDirectoryAccountExist: operation<(userLogin: string) => unknown>(
    'POST',
    '/api/UserManagement/ActiveDirectoryAccountExist',
    'userLogin',
  ),
  changePassword: operation<(codeActivation: string, login: string, password: string) => null>(
    'POST',
    '/api/UserManagement/ChangePassword',
    'codeActivation login password',
    { answer: 'none' },
  ),
});
