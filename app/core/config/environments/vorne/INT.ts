import type { EnvironmentConfig } from '../../types';
import { regionHost } from '../hosts';

const secured = regionHost('secured');
const open = regionHost('public');

export const vorneINT: EnvironmentConfig = {
  baseAddress: {
    securedServices: `${secured}/passerelle/rest/secured/release-2.0/`,
    publicServices: `${open}/messagerie-public/`,
    tokenAccessService: `${secured}/passerelle/rest/v4/kalyrafixe/`,
  },
  featureToggle: {},
};
