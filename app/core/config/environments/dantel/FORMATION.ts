import { dantelEnvironment } from './dantel';

export const dantelFORMATION = dantelEnvironment({
  hosts: {
    secured: 'https://formation-mobile.dantel.example',
    public: 'https://formation-portail.dantel.example',
    identity: 'https://formation-identite.dantel.example',
    video: 'https://visio.example',
  },
  // The training environment uses the storage names of production on purpose: both open the same pairing.
  envLocalStorageKey: {
    certificateDataKey: 'prodHestinCertificateData',
    idTechPsKey: 'prodHestinIdTechPs',
    keyChainPin: 'prodHestinKeyChainPin',
  },
});
