import { kalyraApis, kalyraApisPublic_V2 } from '@/api/ApiFactory';
import { ssoAddress } from '@/api/identity';
import { Api } from '@/api/legacy/Api';
import { isVorne } from '@/core/config/featureSwitchboard';
import type { AccountId } from '@/core/ids';
import { currentAccount } from '@/core/store/currentAccount';
import { createGuid } from '@/platform/guid';
import type { Widget } from '../portail/portailSlice';
import type {
  CertificateResult,
  KnownDeviceResult,
  OtpAuthenticateResult,
  OtpChannel,
  OtpRequestResult,
  PsConnexionInfos,
} from './pairing.types';
import { TokenService } from './TokenService';

/** Some of these services wrap their answer in a member such as `d`. */
function unwrap<T>(answer: unknown, member = 'd'): T {
  const isWrapped = typeof answer === 'object' && answer !== null && member in answer;
  return (isWrapped ? (answer as Record<string, unknown>)[member] : answer) as T;
}

const get = async <T>(path: string, parameters: object, account?: AccountId | null): Promise<T> =>
  unwrap<T>(await Api.get(ssoAddress, path, parameters, account));

const post = async <T>(path: string, body: object): Promise<T> => unwrap<T>(await Api.post(ssoAddress, path, body));

/** A server that never answers must not block the app: these two requests fail after one minute. */
const AT_START = { timeout: 60000 };

/**
 * The requests that a device can make before it holds a certificate. `Api` logs their failures, without what was sent.
 */
export const KalyraPublicService = {
  /** Null when nobody has this login, undefined when the server could not say. */
  getUserConnectionInfos: (login: string) =>
    post<PsConnexionInfos | null>('GetPsConnexionInfosKalyra', { login }).catch(() => undefined),

  requestOtp: (password: string, login: string, channel: OtpChannel) =>
    post<OtpRequestResult | null>(channel === 'sms' ? 'RequestOtpSms' : 'RequestOtpMail', { login, password }),

  /** The address of the page on which the terms of use are accepted. */
  requestURLForCGUValidation: async (password: string, login: string) =>
    unwrap<string>(await Api.post(ssoAddress, 'CGUValidationRequest', { login, password }), 'target'),

  associateDeviceOtp: (otpCode: string, otpRequestId: string | number | null) =>
    post<OtpAuthenticateResult | null>('Authenticate', { otpCode, otpRequestId }),

  /** Exchanges a one-time artefact for a certificate archive, which opens with the prefix followed by the password. */
  async createProtectedCertificateFromArtefact(senderId: string, artefactId: string, password: string, prefix: string) {
    const body = { senderId, artefactId, password, prefix };
    const answer = isVorne
      ? await Api.postWithoutAddingIdTechPs(ssoAddress, 'CreateProtectedCertificateFromArtefact', body)
      : await Api.postWithoutAddingIdTechPs(ssoAddress, 'Certificate', {
          ...body,
          headers: { Authorization: `Bearer ${artefactId}` },
        });
    return unwrap<CertificateResult | null | undefined>(answer);
  },

  changePSPassword: (codeActivation: string, loginParametrable: string, password: string) =>
    post<unknown>('ChangePassword', { codeActivation, loginParametrable, password }),

  requestChangePassword: (login: string) => get<unknown>('RequestPasswordChange', { login, mode: 'MobileFactor' }),

  /** VORNE only: the list of tiles, opened by a web token. */
  async getWidgetList() {
    const account = currentAccount();
    const artefactId = await TokenService.generatePortailToken();
    return get<Widget[]>('GetWidgetList', { artefactId, includeDynamic: true }, account);
  },

  getFeaturesConfigurationsMobile: () =>
    isVorne
      ? kalyraApis.configuration.getFeaturesConfigurationsMobile(AT_START)
      : kalyraApisPublic_V2.config.getFeaturesConfigurationsMobile(AT_START),

  getFeatureConfigurationFront: () => kalyraApisPublic_V2.config.getConfigurationFront(AT_START),

  deviceExists: (uuid: string) => get<unknown>('DeviceExistsByUUID', { uuid }),

  deviceV1Exists: (uuid: string, registrationId?: string | null) =>
    get<unknown>('DeviceV1ExistsByUUID', { uuid, registrationId: registrationId || null }),

  getArtefactIdOnExistingDevice: (password: string, uuid: string, registrationId: string | null) =>
    get<KnownDeviceResult | null>('GetArtefactIdByUUIDAndPassword', { uuid, password, registrationId }),

  _getDeviceId: createGuid,
};
