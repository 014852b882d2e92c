/*
 * Production settings of DANTEL. FORMATION repeats these three storage names, so changing one here
 * alone would part the two pairings.
 */
import { dantelEnvironment } from './dantel';

export const dantelPROD = dantelEnvironment({
  hosts: {
    secured: 'https://mobile.dantel.example',
    public: 'https://portail.dantel.example',
    identity: 'https://identite.dantel.example',
    video: 'https://visio.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'prodHestinCertificateData',
    idTechPsKey: 'prodHestinIdTechPs',
    keyChainPin: 'prodHestinKeyChainPin',
  },
});
