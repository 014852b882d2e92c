/*
 * Development settings of MIRVO, with two features switched on. The storage names spell `MIRVO` in
 * capitals, unlike those of FORMATION, and must keep that spelling.
 */
import { mirvoEnvironment } from './mirvo';

export const mirvoDEV = mirvoEnvironment({
  hosts: {
    secured: 'https://dev-mobile.mirvo.example',
    public: 'https://dev-portail.mirvo.example',
    identity: 'https://dev-identite.mirvo.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'devMIRVOCertificateData',
    idTechPsKey: 'devMIRVOIdTechPs',
    keyChainPin: 'devMIRVOKeyChainPin',
  },
  featureToggle: { isCourrier: true, isSollicitationEquipe: true },
});
