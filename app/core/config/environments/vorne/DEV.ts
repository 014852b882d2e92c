import { build } from '@/platform/build';
import { withoutScheme } from '../hosts';
import { vorneEnvironment } from './vorne';

export const vorneDEV = vorneEnvironment({
  hosts: {
    secured: 'https://dev-mobile.vorne.example',
    public: 'http://dev-mobile.vorne.example:8080',
    site: 'http://dev-portail.vorne.example',
    identity: 'https://dev-portail.vorne.example',
    events: 'http://127.0.0.1:60000',
    video: 'https://visio.localhost',
    legal: 'https://portail.vorne.example',
    hospital: 'https://preprod-patients.tulvo.example',
  },
  envLocalStorageKey: {
    certificateDataKey: 'devVorneCertificateData',
    idTechPsKey: 'devVorneIdTechPs',
    keyChainPin: 'devVorneDevKeyChainPin',
  },
  securedServices: '/api/rest/vmobile/kalyrafixe/',
  publicServices: '/rest/v1/kalyrapublic/',
  tokenApps: ({ site }) => [`${site}/leportail`],
  liens: ({ site, events }) => ({
    IDENTIFIANTS: `${withoutScheme(site)}/identifiants`,
    WEBSOCKET_SERVER: `${events}/WebSocket/signalr/hubs`,
    CREATION_DOSSIER_PATIENT: `${site}/Kelpra/CreationPatient.aspx`,
    MON_PORTAIL: `${site}/leportail/`,
    CARTOGRAPHIE_PS_LIST: `${site}/Kelpra/Public/cartographiePsList.json`,
  }),
  autoLogin: build.autoLogin,
  activeWebSocketLog: true,
});
