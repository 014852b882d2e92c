import { statusOf } from '@/core/answers';
import { getAppConfig } from '@/core/config/appConfig';
import { isNimbra } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchRequestAction, fetchSuccessAction, setAppairageRequired } from '@/core/store/globalStatusSlice';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { claimOfflineEntries } from '@/nimbra/offline/offlineEntries';
import { deviceInfo } from '@/platform/deviceInfo';
import { log } from '@/platform/log';
import { connectUser } from '../connection/connectUser';
import { cleanNotification } from '../notifications/notificationSlice';
import { KalyraPublicService } from '../services/KalyraPublicService';
import { type Pairing, pairingRecord } from '../connection/pairingRecord';

const { SENDERID, PREFIX } = getAppConfig().constant;

const FAILURE =
  "Il y a eu une erreur lors de l'association, veuillez réessayer. Si cela ne marche toujours pas, vous pouvez essayer de réinstaller l'application.";

/** The servers write this status as a word, a number or its text. */
const PAIRED = ['AuthenticationSuccess', '1'];

const TOO_LATE = 'Votre connexion a expiré. Veuillez vous connecter à nouveau.';
/** Whether the token of the sign-in page was too old: it lasts a few minutes. */
const isTooLate = (error: unknown) => statusOf(error) === 401;

async function buyCertificate(artefactId: string | null | undefined, code: string): Promise<Pairing> {
  if (!artefactId) throw new Error('There is no artefact or token to exchange for a certificate.');
  const answer = await KalyraPublicService.createProtectedCertificateFromArtefact(SENDERID, artefactId, code, PREFIX);
  const certificateData = answer?.CertificateData ?? answer?.certificateData;
  const idTechPs = answer?.TechnicalId ?? answer?.technicalId;
  if (!certificateData || !idTechPs) throw new Error('The answer lacks the certificate or its owner.');
  return { certificateData, idTechPs: String(idTechPs) };
}

/** Stores a new pairing and connects. The caller has raised the busy flag, and the connection lowers it. */
const keepPairing =
  (pairing: Pairing, code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (isNimbra) await claimOfflineEntries(pairing.idTechPs);
    await pairingRecord.write(pairing);
    // The password, codes and token have been exchanged for the certificate: only the user's code opens it from now on.
    const served = { password: null, codeActivation: null, otpRequestId: null, kestralAuthToken: null };
    dispatch(setUserConnectionInfos(served));
    dispatch(setAppairageRequired(false));
    // A notification that was tapped before the pairing was for the former user.
    dispatch(cleanNotification());
    dispatch(connectUser(code)).catch(() => log('paired, but not connected'));
  };

/** Pairs the device with a one-time code. */
export const associateDeviceOtp = (otpCode: string, otpRequestId: string | number | null, password: string) =>
  plainAction({ name: 'associateDeviceOtp', failure: FAILURE }, async (dispatch) => {
    dispatch(fetchRequestAction());
    const answer = await KalyraPublicService.associateDeviceOtp(otpCode, otpRequestId);
    if (!answer || !PAIRED.includes(String(answer.Status))) throw new ShownError(answer?.Message || FAILURE);
    await dispatch(keepPairing(await buyCertificate(answer.ArtefactId, password), password));
  });

/**
 * Pairs the device with the token of the sign-in page. Gives false when the person must try again, or sign in again if
 * the PIN came too late.
 */
export const associateDeviceKestral =
  (pin: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { kestralAuthToken } = getState().userConnectionInfos;
    const pair = async () => dispatch(keepPairing(await buyCertificate(kestralAuthToken, pin), pin));
    const failure = (error: unknown) => (isTooLate(error) ? TOO_LATE : FAILURE);
    dispatch(fetchRequestAction());
    const outcome = await dispatch(plainAction({ name: 'associateDeviceKestral', failure }, pair));
    if (!outcome.ok && isTooLate(outcome.error)) NavigationService.navigate('AuthenticationStep');
    return outcome.ok;
  };

/** Pairs a device that the server already knows with the password alone. */
export const autoPairAndConnectUser = (password: string) =>
  plainAction(
    { name: 'autoPairAndConnectUser', failure: 'Une erreur est survenue lors de la tentative connection.' },
    async (dispatch, getState) => {
      dispatch(fetchRequestAction());
      const { registerIdFirebase } = getState().globalStatus;
      const uuid = await deviceInfo.getUniqueId();
      const answer = await KalyraPublicService.getArtefactIdOnExistingDevice(password, uuid, registerIdFirebase);
      if (answer?.Status === 'AuthenticationFailed')
        throw new ShownError('Connection impossible, le mot de passe renseigné est incorrect.');
      if (answer?.Status !== 'Success') {
        dispatch(fetchSuccessAction());
        return;
      }
      const pairing = await buyCertificate(answer.ArtefactId, password);
      await dispatch(keepPairing(pairing, password)).catch((cause: unknown) => {
        throw new ShownError("Une erreur s'est produite lors de l'appairage.", { cause });
      });
    },
  );
