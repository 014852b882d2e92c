import { mirvoEnvironment } from './mirvo';

export const mirvoPREPROD = mirvoEnvironment({
  hosts: {
    secured: 'https://preprod-mobile.mirvo.example',
    public: 'https://preprod-portail.mirvo.example',
    identity: 'https://preprod-identite.mirvo.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'preprodMirvoCertificateData',
    idTechPsKey: 'preprodMirvoIdTechPs',
    keyChainPin: 'preprodMirvoKeyChainPin',
  },
});
