/*
 * Training settings of MIRVO. No feature is switched on here, and the web site shares the public
 * origin unless the build names another.
 */
import { mirvoEnvironment } from './mirvo';

export const mirvoFORMATION = mirvoEnvironment({
  hosts: {
    secured: 'https://formation-mobile.mirvo.example',
    public: 'https://formation-portail.mirvo.example',
    identity: 'https://formation-identite.mirvo.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'formationMirvoCertificateData',
    idTechPsKey: 'formationMirvoIdTechPs',
    keyChainPin: 'formationMirvoKeyChainPin',
  },
});
