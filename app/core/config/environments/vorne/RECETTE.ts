import { serverLinks, siteTokenApps, vorneEnvironment } from './vorne';

export const vorneRECETTE = vorneEnvironment({
  hosts: {
    secured: 'https://recette-mobile.vorne.example',
    public: 'https://recette-portail.vorne.example',
    events: 'https://recette-evenements.vorne.example',
    legal: 'https://portail.vorne.example',
    hospital: 'https://preprod-patients.tulvo.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'recetteVorneCertificateData',
    idTechPsKey: 'recetteVorneIdTechPs',
    keyChainPin: 'recetteVorneKeyChainPin',
  },
  securedServices: '/rest/kalyra-secured/release-2.0/',
  publicServices: '/rest/kalyra-public/release-2.0/',
  envConstant: { ID_TYPE_PIECE_SYNTHESE: 130 },
  tokenApps: (hosts) => [
    ...siteTokenApps(hosts, ['/autoconnectsso/', '/kelpra', '/messagerie', '/fileactive']),
    'https://preprod-agenda.partenaires.example/',
    'https://preprod-biologie.partenaires.example/',
    'https://preprod-imagerie.partenaires.example/',
    'https://preprod-pharmacie.partenaires.example/',
    'https://preprod-dialyse.partenaires.example/',
    'https://preprod-cancerologie.partenaires.example/',
    'https://preprod-perinatalite.partenaires.example/',
    'https://preprod-geriatrie.partenaires.example/',
    'https://preprod-urgences.partenaires.example/',
    'https://preprod-transport.partenaires.example/',
    'https://preprod-formation.partenaires.example/',
    'https://preprod-nutrition.partenaires.example/',
    'https://preprod-readaptation.partenaires.example/',
    'https://preprod-soins-palliatifs.partenaires.example/',
    'https://preprod-vaccins.partenaires.example/brevane/',
  ],
  liens: serverLinks,
  activeWebSocketLog: false,
});
