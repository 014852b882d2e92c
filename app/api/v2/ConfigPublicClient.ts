import type { FeatureToggle } from '@/core/config/types';
import type { ConfigurationFront } from '@/core/store/configurationFront';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

// The servers want this "Accept" header, although they answer in JSON.
const PLAIN = { accept: 'text/plain' };

export const ConfigPublicClient = defineClient({
  getConfigurationFront: operation<() => ConfigurationFront>('GET', '/api/v2/configs/front', '', PLAIN),
  getConfigurationMobile: operation<() => unknown>('GET', '/api/v2/configs/mobile', '', PLAIN),
  getConfigurationBureau: operation<() => unknown>('GET', '/api/v2/configs/bureau', '', PLAIN),
  getFeaturesConfigurationsMobile: operation<() => FeatureToggle>(
    'GET',
    '/api/v2/configs/GetFeaturesConfigurationsMobile',
    '',
    PLAIN,
  ),
});
