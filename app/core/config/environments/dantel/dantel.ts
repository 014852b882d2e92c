/*
 * Turns the settings of one DANTEL environment into its full configuration. The origins are opened
 * first, because the base addresses, the document links and the common links are all built on
 * them.
 */
import {
  coordinationBases,
  coordinationLinks,
  ENV_CONSTANT,
  type EnvironmentSettings,
  WEB_APPS,
} from '../coordination';
import { openHosts } from '../hosts';
import type { EnvironmentConfig } from '../types';

export function dantelEnvironment(settings: EnvironmentSettings): EnvironmentConfig {
  // From here on only `hosts` may be used for addresses: `settings.hosts` lacks the build's
  // replacements and the fallbacks to the web site.
  const hosts = openHosts('DANTEL', settings.hosts);
  const documents = `${hosts.site}/vantor/Content/static`;
  // The common links are spread first, so that the edition's own `URL_VISIO_WEB` replaces the
  // shared one.
  return {
    baseAddress: coordinationBases(hosts, {
      securedServices: '/hestin-secured/kalyra-api/',
      publicServices: '/hestin-public/kalyra-api/',
      ssoServices: '/hestin-api/sso-api/api/',
      endpointVantor: '/hestin-secured/vantor-api/api/',
    }),
    envLocalStorageKey: settings.envLocalStorageKey,
    envConstant: ENV_CONSTANT,
    liens: {
      ...coordinationLinks(hosts, WEB_APPS),
      // The video service is an outside one, whose rooms stand right under its root.
      URL_VISIO_WEB: `${hosts.video}/`,
      CGU_PDF: `${documents}/HESTIN_CGU.pdf`,
      RGPD_PDF: `${documents}/HESTIN_RGPD.pdf`,
      MentionsLegales_PDF: `${documents}/HESTIN_MentionsLegales.pdf`,
      CGU_LINK: `${hosts.site}/vantor/Account/LegalDoc/CGU`,
    },
    activeWebSocketLog: true,
    featureToggle: settings.featureToggle ?? {},
  };
}
