import type { FeatureToggle } from '../types';

/** Base addresses of an environment's back ends; a consumer appends its path unchanged. */
export interface BaseAddress {
  securedServices: string;
  publicServices: string;
  /** VORNE only. */
  tokenAccessService?: string;
  /** Like `endpointVantor`, only in editions with a coordination area. */
  ssoServices?: string;
  endpointVantor?: string;
}

/** Names of the device's storage entries that hold its pairing: to change one is to unpair every device. */
export interface EnvLocalStorageKey {
  certificateDataKey: string;
  idTechPsKey: string;
  /** An entry of the keychain. */
  keyChainPin: string;
  /** Entries of earlier versions, moved to the new names at the start. */
  oldCertificateDataKey?: string;
  oldIdTechPsKey?: string;
  oldIdTechPsIdentifieKey?: string;
}

/** Identifiers of the back end's reference data. */
export interface EnvConstant {
  ID_TYPE_PIECE_IMAGE: number;
  ID_TYPE_PIECE_AUTRE_DOCUMENT: number;
  ID_TYPE_PIECE_SYNTHESE: number;
  ID_ETABLISSEMENT_FONCTIONNEL_UPLOAD: number;
}

/** Web pages, and the live-event server. "{0}" stands for a patient's identifier. */
export interface Liens {
  WEBSOCKET_SERVER: string;
  CREATION_DOSSIER_PATIENT: string;
  DOSSIER_PATIENT: string;
  MON_PROFIL_VORNE: string;
  URL_VISIO_WEB: string;
  BASE_ADDRESS?: string;
  /** Written without a scheme in some environments: shown as it is, opened with "http://" in front. */
  IDENTIFIANTS?: string;
  MON_PORTAIL?: string;
  CARTOGRAPHIE_PS_LIST?: string;
  TULVO_INSCRIPTIONPATIENT_IPPR?: string;
  PORTAIL_WIDGETS?: string;
  /** Without a final "/". */
  BASE_AUTHENT_URL?: string;
  MOBILE_AUTHENTICATION?: string;
  CGU_PDF?: string;
  RGPD_PDF?: string;
  MentionsLegales_PDF?: string;
  DISCONNECT_QORB?: string;
  VORNE_CGU?: string;
  CGU_LINK?: string;
  WEBSOCKETSERVER_HUBS?: string;
}

/** What differs between the environments of an edition. */
export interface EnvironmentConfig {
  baseAddress: BaseAddress;
  envLocalStorageKey: EnvLocalStorageKey;
  envConstant: EnvConstant;
  /** Addresses that begin like this open with a one-time web token. Like the three texts below, VORNE only. */
  envAPPS_TO_ARTEFACT?: string[];
  liens: Liens;
  /** The password that a development build types by itself; an empty text types nothing. */
  autoLogin?: string;
  autoAppairage1?: string;
  autoAppairage2?: string;
  activeWebSocketLog: boolean;
  /** These switches replace the edition's own. */
  featureToggle: FeatureToggle;
}
