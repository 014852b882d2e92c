import type { OwnId } from '@/core/ids';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** A device that asks for push notifications. */
export interface DeviceRegistration {
  idTechPsIdentifie: OwnId;
  registrationId: string;
  deviceModel: string;
  /** "android" or "ios". */
  devicePlatform: string;
  deviceUuid: string;
  applicationId: string;
  firebaseRegistrationId: string;
}

export const DeviceClient = defineClient({
  deviceV1ExistByUUID: operation<(uuid: string, registrationId: string) => unknown>(
    'GET',
    '/api/Device/DeviceV1ExistByUUID',
    'uuid registrationId',
  ),
  getArtefactIdByUUIDAndPassword: operation<(uuid: string, password: string, registrationId: string) => unknown>(
    'GET',
    '/api/Device/GetArtefactIdByUUIDAndPassword',
    'uuid password registrationId',
  ),
  createDevice: operation<(device: DeviceRegistration) => null>('POST', '/api/Device/CreateDevice', ':body', {
    answer: 'none',
  }),
  desactivateByUuid: operation<(device: { uuid?: string }) => null>('POST', '/api/Device/DesactivateByUuid', ':body', {
    answer: 'none',
  }),
});
