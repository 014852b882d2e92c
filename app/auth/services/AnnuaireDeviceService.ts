import { kalyraApis } from '@/api/ApiFactory';
import type { DeviceRegistration } from '@/api/v1/DeviceClient';

/** The devices that receive push messages. */
export const AnnuaireDeviceService = {
  createDevice: (device: DeviceRegistration) => kalyraApis.device.createDevice(device),
  desactivateByUuid: (uuid: string) => kalyraApis.device.desactivateByUuid({ uuid }),
};
