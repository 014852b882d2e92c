import { getAppConfig } from '@/core/config/appConfig';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchRequestAction, fetchSuccessAction, setAppairageRequired } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { deviceInfo } from '@/platform/deviceInfo';
import { log } from '@/platform/log';
import { connectUser } from '../connection/connectUser';
import { KalyraPublicService } from '../services/KalyraPublicService';
import { type Pairing, pairingRecord } from '../connection/pairingRecord';

const { SENDERID, PREFIX } = getAppConfig().constant;

const FAILURE =
  "Il y a eu une erreur lors de l'association, veuillez réessayer. Si cela ne marche toujours pas, vous pouvez essayer de réinstaller l'application.";

async function buyCertificate(artefactId: string | null | undefined, code: string): Promise<Pairing> {
  if (!artefactId) throw new Error('Nothing buys the certificate.');
  const answer = await KalyraPublicService.createProtectedCertificateFromArtefact(SENDERID, artefactId, code, PREFIX);
  const certificateData = answer?.CertificateData ?? answer?.certificateData;
  const idTechPs = answer?.TechnicalId ?? answer?.technicalId;
  if (!certificateData || !idTechPs) throw new Error('The answer lacks the certificate or its owner.');
  return { certificateData, idTechPs: String(idTechPs) };
}

const keepPairing =
  (pairing: Pairing, code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await pairingRecord.write(pairing);
    // What bought the certificate has served; the code is all that opens it from now on.
    const served = { password: null, codeActivation: null, otpRequestId: null, kestralAuthToken: null };
    dispatch(setUserConnectionInfos(served));
    dispatch(setAppairageRequired(false));
    dispatch(connectUser(code)).catch(() => log('paired, but not connected'));
  };

/** Pairs the device with a one-time code. */
export const associateDeviceOtp =
  (otpCode: string, otpRequestId: string | number | null, password: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(fetchRequestAction());
    try {
      const answer = await KalyraPublicService.associateDeviceOtp(otpCode, otpRequestId);
      if (answer?.Status !== 'AuthenticationSuccess' && answer?.Status !== 1) {
        await dispatch(fetchFailureAction({ message: answer?.Message || FAILURE }));
        return;
      }
      await dispatch(keepPairing(await buyCertificate(answer.ArtefactId, password), password));
    } catch (error) {
      await dispatch(fetchFailureAction({ message: FAILURE, error }));
    }
  };

/** Pairs the device with the token of the sign-in page. False when it must be tried again. */
export const associateDeviceKestral =
  (pin: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { kestralAuthToken } = getState().userConnectionInfos;
    dispatch(fetchRequestAction());
    try {
      await dispatch(keepPairing(await buyCertificate(kestralAuthToken, pin), pin));
      return true;
    } catch (error) {
      await dispatch(fetchFailureAction({ message: FAILURE, error }));
      return false;
    }
  };

/** Pairs a device that the server already knows with the password alone. */
export const autoPairAndConnectUser =
  (password: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const fail = (message: string, error?: unknown) => dispatch(fetchFailureAction({ message, error }));
    dispatch(fetchRequestAction());
    let pairing: Pairing;
    try {
      const { registerIdFirebase } = getState().globalStatus;
      const uuid = await deviceInfo.getUniqueId();
      const answer = await KalyraPublicService.getArtefactIdOnExistingDevice(password, uuid, registerIdFirebase);
      if (answer?.Status === 'AuthenticationFailed') {
        await fail('Connection impossible, le mot de passe renseigné est incorrect.');
        return;
      }
      if (answer?.Status !== 'Success') {
        dispatch(fetchSuccessAction());
        return;
      }
      pairing = await buyCertificate(answer.ArtefactId, password);
    } catch (error) {
      await fail('Une erreur est survenue lors de la tentative connection.', error);
      return;
    }
    await dispatch(keepPairing(pairing, password)).catch((error: unknown) =>
      fail("Une erreur s'est produite lors de l'appairage.", error),
    );
  };
