/*
 * Describes the GET request that fetches the feature switches and gives its answer the type
 * `FeatureSwitches`.
 */
import type { FeatureSwitches } from './configurationTypes';
import { defineClient } from './engine/client';
import { operation } from './engine/operation';

export const ConfigurationClient = defineClient({
  getFeaturesConfigurationsMobile: operation<() => FeatureSwitches>(
    'GET',
    '/api/Configuration/GetFeaturesConfigurationsMobile',
  ),
});
