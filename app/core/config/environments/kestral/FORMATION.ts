/*
 * Training settings of KESTRAL. With no `paths`, `apps` or `liens`, it takes the edition's default
 * paths, folders and links as they are.
 */
import { kestralEnvironment } from './kestral';

export const kestralFORMATION = kestralEnvironment({
  hosts: {
    secured: 'https://formation-mobile.kestral.example',
    public: 'https://formation-portail.kestral.example',
    identity: 'https://formation-identite.kestral.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'formationFerrowCertificateData',
    idTechPsKey: 'formationFerrowIdTechPs',
    keyChainPin: 'formationFerrowKeyChainPin',
  },
});
