/*
 * Builds the configuration of a KESTRAL environment from the edition's defaults and what the
 * environment replaces. Origins and application folders are settled first, since the links are
 * made from both.
 */
import {
  type BasePaths,
  coordinationBases,
  coordinationLinks,
  ENV_CONSTANT,
  type EnvironmentSettings,
  WEB_APPS,
  type WebApps,
} from '../coordination';
import { type Hosts, openHosts } from '../hosts';
import type { EnvironmentConfig, Liens } from '../types';

interface KestralSettings extends EnvironmentSettings {
  /**
   * Merged key by key over `PATHS`, so an environment names only the paths that differ.
   */
  paths?: Partial<BasePaths>;
  /**
   * Replaces `WEB_APPS` as a whole, so all three folders must be given.
   */
  apps?: WebApps;
  /**
   * Its result is spread last, so a key it returns wins over the default link of that name.
   */
  liens?: (hosts: Hosts) => Partial<Liens>;
}

const PATHS: BasePaths = {
  securedServices: '/ferrow-secured/kalyra-api/',
  publicServices: '/ferrow-public/kalyra-api/',
  ssoServices: '/ferrow-api/sso-api/api/',
  endpointVantor: '/ferrow-secured/vantor-api/api/',
};

export function kestralEnvironment(settings: KestralSettings): EnvironmentConfig {
  const hosts = openHosts('KESTRAL', settings.hosts);
  const apps = settings.apps ?? WEB_APPS;
  const documents = `${hosts.site}${apps.coordination}/Content/static`;
  return {
    baseAddress: coordinationBases(hosts, { ...PATHS, ...settings.paths }),
    envLocalStorageKey: settings.envLocalStorageKey,
    envConstant: ENV_CONSTANT,
    liens: {
      ...coordinationLinks(hosts, apps),
      VORNE_CGU: `${documents}/Ferrow_CGU.pdf`,
      CGU_PDF: `${documents}/Ferrow_CGU.pdf`,
      RGPD_PDF: `${documents}/Ferrow_RGPD.pdf`,
      MentionsLegales_PDF: `${documents}/Ferrow_MentionsLegales.pdf`,
      CGU_LINK: `${hosts.site}${apps.coordination}/Account/LegalDoc/CGU`,
      ...settings.liens?.(hosts),
    },
    activeWebSocketLog: true,
    featureToggle: settings.featureToggle ?? {},
  };
}
