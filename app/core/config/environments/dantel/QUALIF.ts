/*
 * Settings of the QUALIF environment, which DANTEL alone has. An origin named by the build
 * replaces the one of the same key here.
 */
import { dantelEnvironment } from './dantel';

export const dantelQUALIF = dantelEnvironment({
  hosts: {
    secured: 'https://qualif-mobile.dantel.example',
    public: 'https://qualif-portail.dantel.example',
    identity: 'https://qualif-identite.dantel.example',
    video: 'https://visio.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'qualifHestinCertificateData',
    idTechPsKey: 'qualifHestinIdTechPs',
    keyChainPin: 'qualifHestinKeyChainPin',
  },
});
