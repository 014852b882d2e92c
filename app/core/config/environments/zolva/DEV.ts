import { zolvaEnvironment } from './zolva';

export const zolvaDEV = zolvaEnvironment({
  hosts: {
    secured: 'https://dev-mobile.zolva.example',
    public: 'https://dev-portail.zolva.example',
    identity: 'https://dev-identite.zolva.example',
    legal: 'https://www.zolva.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'devZOLVACertificateData',
    idTechPsKey: 'devZOLVAIdTechPs',
    keyChainPin: 'devZOLVAKeyChainPin',
  },
  publicServices: '/quorel-public/kalyra-api/',
});
