import { Platform } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { fetchFailureAction } from '@/core/store/failureActions';
import { setUniqueId } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { deviceInfo } from '@/platform/deviceInfo';
import { logError } from '@/platform/log';
import { discardFcmToken, getFcmToken } from '../notifications/fcmToken';
import { AnnuaireDeviceService } from '../services/AnnuaireDeviceService';
import { AnnuaireZervService } from '../services/AnnuaireZervService';

const { constant, messages } = getAppConfig();

export const getUniqueId = (): Promise<string> => deviceInfo.getUniqueId();

const registerDevice =
  (token: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { idTechPs } = getState().userConnectionInfos;
    const connection = visitConnection();
    const deviceUuid = await getUniqueId();
    if (!deviceUuid || !idTechPs) throw new Error('Neither this device nor its user may be unknown.');
    // A logout needs this identifier to unregister the device.
    dispatch(setUniqueId(deviceUuid));
    await AnnuaireDeviceService.createDevice({
      // The phone rings for its owner, whomever he acts for when this request is sent.
      idTechPsIdentifie: idTechPs,
      registrationId: token,
      deviceModel: deviceInfo.getModel(),
      devicePlatform: Platform.OS,
      deviceUuid,
      applicationId: constant.APPID,
      firebaseRegistrationId: token,
    });
    // The server may have been told of a logout before it registered the device.
    if (!connection.isCurrent()) await discardFcmToken();
  };

/** Registers this device with the server for the user's push messages. */
export const updatePushNotifId = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().globalStatus.registerIdFirebase) await getFcmToken();
  const { registerIdFirebase } = getState().globalStatus;
  if (registerIdFirebase) {
    dispatch(registerDevice(registerIdFirebase)).catch((error: unknown) => logError('createDevice', error));
  } else {
    const message = `Les notifications de ${messages.appName} sont désactivées. Veuillez vous réappairer ou vérifier les paramètres de l'application si vous souhaitez recevoir des notifications PUSH.`;
    await dispatch(fetchFailureAction({ message }));
  }
  if (isVorne) {
    const failed = (error: unknown) => logError('majPreferencePSKalyra', error);
    AnnuaireZervService.majPreferencePSKalyra({ kalyra: true }).catch(failed);
  }
};
