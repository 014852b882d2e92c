import type { FeatureToggle } from '@/core/config/types';
import type { ConfigurationFront } from '@/core/store/configurationFront';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

// These answers are JSON all the same.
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
