import { regionHosts, withoutScheme } from '../hosts';
import { serverLinks, siteTokenApps, vorneEnvironment } from './vorne';

export const vorneINT = vorneEnvironment({
  hosts: regionHosts(),
  envLocalStorageKey: {
    certificateDataKey: 'inteVorneCertificateData',
    idTechPsKey: 'inteVorneIdTechPs',
    keyChainPin: 'inteVorneKeyChainPin',
  },
  securedServices: '/passerelle/rest/secured/release-2.0/',
  publicServices: '/messagerie-public/',
  tokenAccessService: '/passerelle/rest/v4/kalyrafixe/',
  tokenApps: (hosts) => [
    ...siteTokenApps(hosts, ['/AutoConnectsso/Artefact', '/kelpra', '/fileactive']),
    'https://inte-agenda.partenaires.example/',
    'https://inte-biologie.partenaires.example/',
    'https://inte-imagerie.partenaires.example/',
    'https://inte-vaccins.partenaires.example/brevane/',
    'https://192.0.2.17/',
  ],
  liens: (hosts) => ({
    ...serverLinks(hosts),
    IDENTIFIANTS: `${withoutScheme(hosts.site)}/identifiants`,
    CARTOGRAPHIE_PS_LIST: `${hosts.site}/Kelpra/Public/cartographiePsList.json`,
  }),
  activeWebSocketLog: true,
});
