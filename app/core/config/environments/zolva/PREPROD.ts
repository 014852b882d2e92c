import { zolvaEnvironment } from './zolva';

export const zolvaPREPROD = zolvaEnvironment({
  hosts: {
    secured: 'https://preprod-mobile.zolva.example',
    public: 'https://preprod-portail.zolva.example',
    identity: 'https://preprod-identite.zolva.example',
    legal: 'https://www.zolva.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'preprodZOLVACertificateData',
    idTechPsKey: 'preprodZOLVAIdTechPs',
    keyChainPin: 'preprodZOLVAKeyChainPin',
  },
});
