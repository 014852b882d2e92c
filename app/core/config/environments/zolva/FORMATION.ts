import { zolvaEnvironment } from './zolva';

export const zolvaFORMATION = zolvaEnvironment({
  hosts: {
    secured: 'https://formation-mobile.zolva.example',
    public: 'https://formation-portail.zolva.example',
    identity: 'https://formation-identite.zolva.example',
    legal: 'https://www.zolva.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'formationZOLVACertificateData',
    idTechPsKey: 'formationZOLVAIdTechPs',
    keyChainPin: 'formationZOLVAKeyChainPin',
  },
  liens: ({ site }) => ({ WEBSOCKETSERVER_HUBS: `${site}/messagerie-ws/chatHub` }),
});
