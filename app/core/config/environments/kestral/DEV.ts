/*
 * Development settings of KESTRAL, with application folders of their own and one replaced path.
 * The other three paths keep the edition's defaults.
 */
import { withoutScheme } from '../hosts';
import { VORNE_CHARTER } from '../vorne/vorne';
import { kestralEnvironment } from './kestral';

export const kestralDEV = kestralEnvironment({
  hosts: {
    secured: 'https://dev-mobile.kestral.example',
    public: 'https://dev-portail.kestral.example',
    identity: 'https://dev-identite.kestral.example',
    legal: 'https://portail.vorne.example',
    hospital: 'https://preprod-patients.tulvo.example',
  },
  // The development environment uses the storage names of integration on purpose: both open the same pairing.
  envLocalStorageKey: {
    certificateDataKey: 'inteFerrowCertificateData',
    idTechPsKey: 'inteFerrowIdTechPs',
    keyChainPin: 'inteFerrowKeyChainPin',
  },
  paths: { publicServices: '/ferrow-public/kalyra-api' },
  apps: { coordination: '/ferrow-coordination', messagerie: '/ferrow-messagerie', connect: '/ferrow-connect' },
  // Receives the opened origins, with fallbacks and build replacements applied. `VORNE_CGU`
  // replaces a default link and the other five are new, so 14 links become 19. `IDENTIFIANTS`
  // loses its scheme: `dev-portail.kestral.example/identifiants`.
  liens: ({ site, legal, hospital }) => ({
    IDENTIFIANTS: `${withoutScheme(site)}/identifiants`,
    MON_PORTAIL: `${site}/leportail`,
    CARTOGRAPHIE_PS_LIST: `${site}/Kelpra/Public/cartographiePsList.json`,
    TULVO_INSCRIPTIONPATIENT_IPPR: `${hospital}/inscription/inscriptionpatient.aspx?idPatient={0}`,
    PORTAIL_WIDGETS: `${site}/AutoConnectSSO/Widgets/Applications`,
    VORNE_CGU: legal + VORNE_CHARTER,
  }),
});
