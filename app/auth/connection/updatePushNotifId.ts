import { Platform } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { fetchFailureAction } from '@/core/store/failureActions';
import { setUniqueId } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { deviceInfo } from '@/platform/deviceInfo';
import { logError, logFailure } from '@/platform/log';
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
    try {
      await AnnuaireDeviceService.createDevice({
        // The phone rings for its owner, even while he acts for a colleague.
        idTechPsIdentifie: idTechPs,
        registrationId: token,
        deviceModel: deviceInfo.getModel(),
        devicePlatform: Platform.OS,
        deviceUuid,
        applicationId: constant.APPID,
        firebaseRegistrationId: token,
      });
    } finally {
      // If the user has logged out during this request, the server may have handled the logout first: the token is
      // discarded, also if the answer was lost.
      if (!connection.isCurrent()) await discardFcmToken();
    }
  };

/** Whether the last registration has failed, also because the system gave no token. */
let isUnregistered = false;

/** Registers this device in the background. Gives false if the system has no token for it. */
const register = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!getState().globalStatus.registerIdFirebase) await getFcmToken();
  const { registerIdFirebase: token } = getState().globalStatus;
  isUnregistered = !token;
  if (!token) return false;
  dispatch(registerDevice(token)).catch((error: unknown) => {
    isUnregistered = true;
    logError('createDevice', error);
  });
  return true;
};

/** Registers the device again if that has failed: its user would get no notifications until his next login. */
export const registerMissingDevice = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { globalStatus, userConnectionInfos } = getState();
  const isConnected = userConnectionInfos.idTechPs !== null;
  if (isUnregistered && isConnected && globalStatus.hasInternetConnection) await dispatch(register());
};

/** Registers this device with the server for the user's push messages. */
export const updatePushNotifId = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (!(await dispatch(register()))) {
    const message = `Les notifications de ${messages.appName} sont désactivées. Veuillez vous réappairer ou vérifier les paramètres de l'application si vous souhaitez recevoir des notifications PUSH.`;
    await dispatch(fetchFailureAction({ message }));
  }
  if (isVorne) {
    AnnuaireZervService.majPreferencePSKalyra({ kalyra: true }).catch(logFailure('majPreferencePSKalyra'));
  }
};
