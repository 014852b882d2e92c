import type { FeatureToggle } from '@/core/config/types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const ConfigurationClient = defineClient({
  getFeaturesConfigurations: operation<() => unknown>('GET', '/api/Configuration/GetFeaturesConfigurations'),
  getFeaturesConfigurationsMobile: operation<() => FeatureToggle | null>(
    'GET',
    '/api/Configuration/GetFeaturesConfigurationsMobile',
  ),
});
