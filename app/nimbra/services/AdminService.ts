import type { GlobalAlertMessage } from '@/auth/connection/globalAlert.rules';
import { coordinationCall } from './coordinationClient';

export class AdminService {
  getGlobalAlertMessage = () =>
    coordinationCall<GlobalAlertMessage | null>('GET', 'parameter_getGlobalAlertMessage', undefined, 'body');
}
