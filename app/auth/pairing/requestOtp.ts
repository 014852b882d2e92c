import { ApiError } from '@/api/legacy/ApiError';
import { isUnanswered } from '@/core/answers';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { KalyraPublicService } from '../services/KalyraPublicService';
import type { OtpChannel } from '../services/pairing.types';
import { TokenService } from '../services/TokenService';

const SENT = 6;
const TERMS_OF_USE_FIRST = 9;

const REFUSALS: Record<number, string> = {
  2: "La connexion par OTP n'est pas active.",
  5: 'Demande de code OTP refusé : Le mot de passe renseigné est incorrect.',
  7: 'Demande de code OTP refusé : Trop de demande. Veuillez attendre 5 minutes puis réessayer.',
};
const FAILURE = 'Une erreur technique est survenue. Si le problème persiste, contacter la hotline.';

/** Asks the server to send a one-time code. */
export const requestOtp = (password: string, login: string, channel: OtpChannel) =>
  plainAction({ name: 'requestOtp', failure: FAILURE, isBusy: true }, async (dispatch) => {
    const answer = await KalyraPublicService.requestOtp(password, login, channel);
    const status = Number(answer?.Status);
    if (answer && status === SENT) {
      const { OTPRequestId: otpRequestId, SentTo: otpRequestSentTo } = answer;
      dispatch(setUserConnectionInfos({ otpRequestId, otpRequestSentTo, password, login }));
      NavigationService.navigate('EnterCodeOtpStep');
    } else if (status === TERMS_OF_USE_FIRST) {
      const page = await KalyraPublicService.requestURLForCGUValidation(password, login);
      await TokenService.openLinkWithTokenIfNeeded(page, false);
    } else {
      throw new ShownError(REFUSALS[status] ?? FAILURE);
    }
  });

/** The activation code that may have been used without an answer. */
let unansweredCode: string | undefined;

const isCodeRefused = (error: unknown) =>
  error instanceof ApiError && String(error.serverMessage).includes('InvalidChangePasswordGuid');

const explainActivation = (error: unknown) =>
  isCodeRefused(error)
    ? "Le code d'activation utilisé n'est pas valide."
    : "Une erreur est survenue durant l'activation du compte, veuillez réessayer.";

/**
 * Activates an account with its new password, then asks the server to send a one-time code. The activation
 * code can be used only once.
 */
export const createPSPasswordAndRequestOtp = (
  codeActivation: string | null,
  login: string,
  password: string,
  channel: OtpChannel,
) =>
  plainAction({ name: 'createPSPasswordAndRequestOtp', failure: explainActivation, isBusy: true }, async (dispatch) => {
    if (codeActivation) {
      await KalyraPublicService.changePSPassword(codeActivation, login, password).catch((error: unknown) => {
        if (isUnanswered(error)) unansweredCode = codeActivation;
        // The first try has used the code, although its answer was lost.
        if (codeActivation !== unansweredCode || !isCodeRefused(error)) throw error;
      });
      // The account is now active: if no one-time code was sent, another try needs only the new password.
      dispatch(setUserConnectionInfos({ codeActivation: null }));
    }
    await dispatch(requestOtp(password, login, channel));
  });

/** Asks for a new password. Gives true when the server has accepted: it sends the instructions by e-mail. */
export const requestChangePassword =
  (login: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const failure =
      'Une erreur est survenue durant la demande de réinitialisation de mot de passe, veuillez réessayer.';
    const ask = () => KalyraPublicService.requestChangePassword(login);
    return (await dispatch(plainAction({ name: 'requestChangePassword', failure, isBusy: true }, ask))).ok;
  };
