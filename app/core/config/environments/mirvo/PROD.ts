import { mirvoEnvironment } from './mirvo';

export const mirvoPROD = mirvoEnvironment({
  hosts: {
    secured: 'https://mobile.mirvo.example',
    public: 'https://portail.mirvo.example',
    identity: 'https://identite.mirvo.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'prodMirvoCertificateData',
    idTechPsKey: 'prodMirvoIdTechPs',
    keyChainPin: 'prodMirvoKeyChainPin',
  },
  featureToggle: { isSollicitationEquipe: false },
});
