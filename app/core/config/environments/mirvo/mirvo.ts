import {
  coordinationBases,
  coordinationLinks,
  ENV_CONSTANT,
  type EnvironmentSettings,
  WEB_APPS,
} from '../coordination';
import { openHosts } from '../hosts';
import type { EnvironmentConfig } from '../types';

export function mirvoEnvironment(settings: EnvironmentSettings): EnvironmentConfig {
  const hosts = openHosts('MIRVO', settings.hosts);
  const documents = `${hosts.site}/vantor/Content/static`;
  return {
    baseAddress: coordinationBases(hosts, {
      securedServices: '/mirvo-secured/kalyra-api/',
      publicServices: '/mirvo-public/kalyra-api/',
      ssoServices: '/mirvo-api/sso-api/api/',
      endpointVantor: '/mirvo-secured/vantor-api/api/',
    }),
    envLocalStorageKey: settings.envLocalStorageKey,
    envConstant: ENV_CONSTANT,
    liens: {
      ...coordinationLinks(hosts, WEB_APPS),
      VORNE_CGU: `${documents}/LUMBRAK_CPU.pdf`,
      CGU_PDF: `${documents}/LUMBRAK_CPU.pdf`,
      RGPD_PDF: `${documents}/LUMBRAK_RGPD.pdf`,
      MentionsLegales_PDF: `${documents}/LUMBRAK_MentionsLegales.pdf`,
    },
    activeWebSocketLog: true,
    featureToggle: settings.featureToggle ?? {},
  };
}
