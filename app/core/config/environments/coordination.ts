/*
 * Joins server origins to paths by plain string concatenation, which gives an edition its four
 * base addresses and its common links. An edition's own function opens the hosts first, passes
 * them in here, then spreads the links into its `liens`, where a later key of the same name
 * replaces the common one.
 */
import type { FeatureToggle } from '../types';
import type { Hosts, HostSettings } from './hosts';
import type { BaseAddress, EnvConstant, EnvLocalStorageKey, Liens } from './types';

// The environment settings that the four editions with a coordination area have in common.

export interface EnvironmentSettings {
  hosts: HostSettings;
  envLocalStorageKey: EnvLocalStorageKey;
  featureToggle?: FeatureToggle;
}

export const ENV_CONSTANT: EnvConstant = {
  ID_TYPE_PIECE_IMAGE: 30,
  ID_TYPE_PIECE_AUTRE_DOCUMENT: 57,
  ID_TYPE_PIECE_SYNTHESE: 65,
  ID_ETABLISSEMENT_FONCTIONNEL_UPLOAD: 48,
};

export type BasePaths = Record<'securedServices' | 'publicServices' | 'ssoServices' | 'endpointVantor', string>;

export function coordinationBases(hosts: Hosts, paths: BasePaths): BaseAddress {
  return {
    securedServices: hosts.secured + paths.securedServices,
    publicServices: hosts.public + paths.publicServices,
    ssoServices: hosts.public + paths.ssoServices,
    endpointVantor: hosts.secured + paths.endpointVantor,
  };
}

/** Where the edition's web site keeps its applications. */
export interface WebApps {
  coordination: string;
  messagerie: string;
  connect: string;
}

export const WEB_APPS: WebApps = { coordination: '/vantor', messagerie: '/messagerie', connect: '/connect' };

/**
 * `{0}` is literal text and not an interpolation, so it reaches the reader of the link unfilled.
 */
export function coordinationLinks({ site, identity, events, video }: Hosts, apps: WebApps) {
  return {
    WEBSOCKET_SERVER: `${events}/websocket/ws/socket.io`,
    CREATION_DOSSIER_PATIENT: `${site}${apps.coordination}/Patients#/Patients/Creation`,
    DOSSIER_PATIENT: `${site}${apps.coordination}/Patients#/Patients/{0}`,
    MON_PROFIL_VORNE: `${site}${apps.coordination}/User#/Profile`,
    URL_VISIO_WEB: `${video}${apps.messagerie}/visio`,
    BASE_ADDRESS: `${site}/`,
    BASE_AUTHENT_URL: identity,
    MOBILE_AUTHENTICATION: `${site}${apps.messagerie}/mobile/authentication/#`,
    DISCONNECT_QORB: `${site}${apps.connect}/connect/endsession`,
  } satisfies Liens;
}
