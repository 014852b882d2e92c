import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { createGuid } from '@/platform/guid';

const { baseAddress, version } = getAppConfig();

/** Names this run of the app to the servers; never stored. */
export const guid = createGuid();

/** The headers by which the servers tell the app's requests apart; each request has its own "x-logs-idFlux". */
export function identifyingHeaders(): Record<string, string> {
  return {
    'client-type': 'Mobile',
    'client-version': version,
    'client-id': `kalyra:${guid}`,
    'x-logs-idFlux': createGuid(),
  };
}

/** Where accounts are paired and signed on, before the device holds a certificate. */
export const ssoAddress = isVorne ? baseAddress.publicServices : (baseAddress.ssoServices ?? '');
