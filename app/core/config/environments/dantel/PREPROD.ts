/*
 * Preproduction settings of DANTEL, whose storage names are shared with no other environment, so a
 * pairing made elsewhere is not found here.
 */
import { dantelEnvironment } from './dantel';

export const dantelPREPROD = dantelEnvironment({
  hosts: {
    secured: 'https://preprod-mobile.dantel.example',
    public: 'https://preprod-portail.dantel.example',
    identity: 'https://preprod-identite.dantel.example',
    video: 'https://visio.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'preprodHestinCertificateData',
    idTechPsKey: 'preprodHestinIdTechPs',
    keyChainPin: 'preprodHestinKeyChainPin',
  },
});
