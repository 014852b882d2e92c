/*
 * Production settings of KESTRAL. Its two shortened paths are the same as in PREPROD but written
 * out separately, so a change has to be made in both.
 */
import { kestralEnvironment } from './kestral';

export const kestralPROD = kestralEnvironment({
  hosts: {
    secured: 'https://mobile.kestral.example',
    public: 'https://portail.kestral.example',
    identity: 'https://identite.kestral.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'prodFerrowCertificateData',
    idTechPsKey: 'prodFerrowIdTechPs',
    keyChainPin: 'prodFerrowKeyChainPin',
  },
  paths: { securedServices: '/secured/kalyra-api/', publicServices: '/public/kalyra-api/' },
});
