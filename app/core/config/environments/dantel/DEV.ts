/*
 * Development settings of DANTEL. Neither `site` nor `events` is given, so both fall back to the
 * public origin unless the build names them.
 */
import { dantelEnvironment } from './dantel';

export const dantelDEV = dantelEnvironment({
  hosts: {
    secured: 'https://dev-mobile.dantel.example',
    public: 'https://dev-portail.dantel.example',
    identity: 'https://dev-identite.dantel.example',
    video: 'https://visio.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'devHestinCertificateData',
    idTechPsKey: 'devHestinIdTechPs',
    keyChainPin: 'devHestinKeyChainPin',
  },
});
