import { regionHosts } from '../hosts';
import { mirvoEnvironment } from './mirvo';

export const mirvoINT = mirvoEnvironment({
  hosts: regionHosts(),
  envLocalStorageKey: {
    certificateDataKey: 'inteMirvoCertificateData',
    idTechPsKey: 'inteMirvoIdTechPs',
    keyChainPin: 'inteMirvoKeyChainPin',
  },
  featureToggle: { isCourrier: true, isSollicitationEquipe: true },
});
