import { coordinationBases, coordinationLinks, ENV_CONSTANT, type EnvironmentSettings } from '../coordination';
import { type Hosts, openHosts } from '../hosts';
import type { EnvironmentConfig, Liens } from '../types';

interface ZolvaSettings extends EnvironmentSettings {
  publicServices?: string;
  liens?: (hosts: Hosts) => Partial<Liens>;
}

const WEB_APPS = { coordination: '/coordination', messagerie: '/messagerie', connect: '/coordination/connect' };

export function zolvaEnvironment(settings: ZolvaSettings): EnvironmentConfig {
  const hosts = openHosts('ZOLVA', settings.hosts);
  return {
    baseAddress: coordinationBases(hosts, {
      securedServices: '/messagerie-api/',
      publicServices: settings.publicServices ?? '/messagerie-api-public/',
      ssoServices: '/sso-api/api/',
      endpointVantor: '/coordination-api/api/',
    }),
    envLocalStorageKey: settings.envLocalStorageKey,
    envConstant: ENV_CONSTANT,
    liens: {
      ...coordinationLinks(hosts, WEB_APPS),
      // ZOLVA shows its terms of use as web pages; the other editions show documents.
      VORNE_CGU: `${hosts.legal}/cgu-mobile`,
      CGU_PDF: `${hosts.legal}/cgu-mobile`,
      CGU_LINK: `${hosts.legal}/cgu-mobile`,
      RGPD_PDF: `${hosts.legal}/politique-de-confidentialite-mobile`,
      MentionsLegales_PDF: `${hosts.legal}/mentions-legales`,
      ...settings.liens?.(hosts),
    },
    activeWebSocketLog: true,
    featureToggle: { isCourrier: true, isSollicitationEquipe: false, ...settings.featureToggle },
  };
}
