import { zolvaEnvironment } from './zolva';

export const zolvaPROD = zolvaEnvironment({
  hosts: {
    secured: 'https://mobile.zolva.example',
    public: 'https://portail.zolva.example',
    identity: 'https://identite.zolva.example',
    legal: 'https://www.zolva.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'prodZOLVACertificateData',
    idTechPsKey: 'prodZOLVAIdTechPs',
    keyChainPin: 'prodZOLVAKeyChainPin',
  },
});
