import { regionHosts } from '../hosts';
import { zolvaEnvironment } from './zolva';

export const zolvaINT = zolvaEnvironment({
  hosts: regionHosts(),
  envLocalStorageKey: {
    certificateDataKey: 'inteZOLVACertificateData',
    idTechPsKey: 'inteZOLVAIdTechPs',
    keyChainPin: 'inteZOLVAKeyChainPin',
  },
  publicServices: '/messagerie-api-public',
});
