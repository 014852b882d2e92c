import { type Hosts, type HostSettings, openHosts } from '../hosts';
import type { EnvConstant, EnvironmentConfig, EnvLocalStorageKey, Liens } from '../types';

interface VorneSettings {
  hosts: HostSettings;
  envLocalStorageKey: EnvLocalStorageKey;
  securedServices: string;
  publicServices: string;
  /** Path of the service that gives web tokens; by default that of the secured services. */
  tokenAccessService?: string;
  envConstant?: Partial<EnvConstant>;
  /** Beginnings of the addresses that open with a web token. */
  tokenApps: (hosts: Hosts) => string[];
  liens: (hosts: Hosts) => Partial<Liens>;
  autoLogin?: string;
  activeWebSocketLog: boolean;
}

export const VORNE_CHARTER = '/AutoConnectSSO/Content/StaticPages/Charte.html';

const TOKEN_APPS = [
  ...['/rcp', '/rcpirc', '/rcpcancero', '/rcpendo', '/rcpmaladiesrares', '/imagerie', '/document/', '/dossier/'],
  ...['/leportail', '/teleexpertise', '/telemedecine', '/teleconsultation', '/artifacttranslator'],
];

/** The region's applications that take a web token on every server; `others` are written differently on each. */
export function siteTokenApps({ site }: Hosts, others: string[]): string[] {
  return [...TOKEN_APPS, ...others].map((path) => site + path);
}

/** Links that exist on every environment except a developer's own machine. */
export function serverLinks({ site, identity }: Hosts) {
  return { BASE_ADDRESS: `${site}/`, PORTAIL_WIDGETS: `${identity}/AutoConnectSSO/Widgets/Applications` };
}

export function vorneEnvironment(settings: VorneSettings): EnvironmentConfig {
  const hosts = openHosts('VORNE', settings.hosts);
  const { secured, site } = hosts;
  return {
    baseAddress: {
      securedServices: secured + settings.securedServices,
      publicServices: hosts.public + settings.publicServices,
      tokenAccessService: secured + (settings.tokenAccessService ?? settings.securedServices),
    },
    envLocalStorageKey: settings.envLocalStorageKey,
    envConstant: {
      ID_TYPE_PIECE_IMAGE: 68,
      ID_TYPE_PIECE_AUTRE_DOCUMENT: 61,
      ID_TYPE_PIECE_SYNTHESE: 76,
      ID_ETABLISSEMENT_FONCTIONNEL_UPLOAD: 48,
      ...settings.envConstant,
    },
    envAPPS_TO_ARTEFACT: settings.tokenApps(hosts),
    liens: {
      IDENTIFIANTS: `${site}/identifiants`,
      WEBSOCKET_SERVER: `${hosts.events}/WebSocket/socket.io`,
      CREATION_DOSSIER_PATIENT: `${site}/dossier/creer`,
      MON_PORTAIL: `${site}/leportail`,
      DOSSIER_PATIENT: `${site}/dossier/{0}`,
      CARTOGRAPHIE_PS_LIST: `${site}/cartographie/Content/Json/List.json`,
      TULVO_INSCRIPTIONPATIENT_IPPR: `${hosts.hospital}/inscription/inscriptionpatient.aspx?idPatient={0}`,
      MON_PROFIL_VORNE: `${hosts.identity}/AutoConnectSSO/Module/Preferences/Main.aspx#tab-1`,
      VORNE_CGU: hosts.legal + VORNE_CHARTER,
      URL_VISIO_WEB: `${hosts.video}/messagerie/visio`,
      ...settings.liens(hosts),
    },
    autoLogin: settings.autoLogin ?? '',
    autoAppairage1: '',
    autoAppairage2: '',
    activeWebSocketLog: settings.activeWebSocketLog,
    featureToggle: {},
  };
}
