import type { BaseConfig } from './baseConfig';

export type EditionCode = 'VORNE' | 'KESTRAL' | 'MIRVO' | 'DANTEL' | 'ZOLVA';

/** Switches by name. The server may send names and values that this build doesn't know. */
export type FeatureToggle = Record<string, unknown>;

/** Base addresses of an environment's back ends; a consumer appends its path unchanged. */
export interface BaseAddress {
  securedServices: string;
  publicServices: string;
  tokenAccessService?: string;
  ssoServices?: string;
  endpointVantor?: string;
}

export interface EnvironmentConfig {
  baseAddress: BaseAddress;
  featureToggle: FeatureToggle;
}

export interface EditionConfig {
  featureToggle: FeatureToggle;
}

export type AppConfig = typeof BaseConfig &
  EditionConfig &
  EnvironmentConfig & { __CLIENT__: EditionCode; __ENV__: string };
