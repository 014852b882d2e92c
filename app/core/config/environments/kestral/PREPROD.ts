/*
 * Preproduction settings of KESTRAL. Only two paths are shortened; `ssoServices` and
 * `endpointVantor` are not named, so they keep their defaults beginning with `/ferrow-`.
 */
import { kestralEnvironment } from './kestral';

export const kestralPREPROD = kestralEnvironment({
  hosts: {
    secured: 'https://preprod-mobile.kestral.example',
    public: 'https://preprod-portail.kestral.example',
    identity: 'https://preprod-identite.kestral.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'preprodFerrowCertificateData',
    idTechPsKey: 'preprodFerrowIdTechPs',
    keyChainPin: 'preprodFerrowKeyChainPin',
  },
  paths: { securedServices: '/secured/kalyra-api/', publicServices: '/public/kalyra-api/' },
});
