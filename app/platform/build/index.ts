import { DEFAULT_BUILD } from './defaults';
import type { BuildSettings } from './types';

export type { BuildSettings } from './types';

function readHosts(text: string | undefined): Record<string, string> {
  return text ? (JSON.parse(text) as Record<string, string>) : DEFAULT_BUILD.hosts;
}

// The bundler replaces these names by their values: each must be written in full.
export const build: BuildSettings = {
  edition: process.env.EXPO_PUBLIC_EDITION || DEFAULT_BUILD.edition,
  environment: process.env.EXPO_PUBLIC_ENVIRONMENT || DEFAULT_BUILD.environment,
  hosts: readHosts(process.env.EXPO_PUBLIC_HOSTS),
  stores: {
    playStoreId: process.env.EXPO_PUBLIC_PLAY_STORE_ID ?? '',
    appStoreId: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '',
    productPage: process.env.EXPO_PUBLIC_PRODUCT_PAGE ?? '',
  },
  certificatePrefix: process.env.EXPO_PUBLIC_CERTIFICATE_PREFIX || DEFAULT_BUILD.certificatePrefix,
  autoLogin: process.env.EXPO_PUBLIC_AUTO_LOGIN || DEFAULT_BUILD.autoLogin,
  patientMailDomain: process.env.EXPO_PUBLIC_PATIENT_MAIL_DOMAIN || DEFAULT_BUILD.patientMailDomain,
};
