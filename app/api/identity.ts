import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { createGuid } from '@/platform/guid';

const { baseAddress, version } = getAppConfig();

/** Identifies this run of the app to the servers. It is never stored. */
export const guid = createGuid();

/** The headers that identify the app to the servers. Each request gets an "x-logs-idFlux" of its own. */
export function identifyingHeaders(): Record<string, string> {
  return {
    'client-type': 'Mobile',
    'client-version': version,
    'client-id': `kalyra:${guid}`,
    'x-logs-idFlux': createGuid(),
  };
}

/** The base address for pairing and signing in, which the device uses before it holds a certificate. */
export const ssoAddress = isVorne ? baseAddress.publicServices : (baseAddress.ssoServices ?? '');
